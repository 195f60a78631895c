import { observer } from 'mobx-react-lite'
import { ActivityIndicator, StyleSheet, Text, TouchableOpacity, View } from 'react-native'
import { FieldInput } from '@/account/form/FieldInput'
import { ClearCross } from '@/components/drawing/ClearCross'
import { findColor } from '@/components/widget/ColorTheme'
import { IconButton } from '@/components/widget/IconButton'
import { unit } from '@/components/widget/layout'
import type { InviterBinding } from './InviterBinding'

const CROSS = unit(36)

export const CodeSearch = observer(function CodeSearch({ binding }: { binding: InviterBinding }) {
  const { code, isSearching, handleSearchByPromotionCode: search } = binding
  const cross = code.text !== '' && !isSearching && (
    <IconButton size={CROSS} label="清空邀请码" onPress={code.empty} style={styles.cross}>
      <ClearCross width={CROSS} height={CROSS} />
    </IconButton>
  )
  return (
    <View style={styles.card}>
      <Text style={styles.label}>邀请码:</Text>
      <View style={styles.row}>
        <View style={styles.field}>
          <FieldInput
            field={code}
            end={cross}
            editable={!isSearching}
            placeholder="请输入邀请码"
            keyboardType="number-pad"
            onSubmitEditing={search}
          />
        </View>
        <TouchableOpacity accessibilityRole="button" activeOpacity={0.8} disabled={isSearching} onPress={search} style={styles.button}>
          {isSearching ? <ActivityIndicator size="small" color="#fff" /> : <Text style={styles.title}>搜索</Text>}
        </TouchableOpacity>
      </View>
    </View>
  )
})

const styles = StyleSheet.create({
  card: {
    marginTop: unit(32),
    padding: unit(32),
    paddingBottom: unit(4),
    borderRadius: unit(24),
    backgroundColor: '#fff',
  },
  label: {
    marginBottom: unit(20),
    fontSize: unit(30),
    fontWeight: '600',
    color: findColor('home_string_0'),
  },
  row: { flexDirection: 'row', gap: unit(20) },
  field: { flex: 1 },
  cross: { marginRight: unit(28) },
  button: {
    width: unit(150),
    height: unit(100),
    borderRadius: unit(24),
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: findColor('btn_border_chose'),
  },
  title: { fontSize: unit(32), fontWeight: '600', color: '#fff' },
})
