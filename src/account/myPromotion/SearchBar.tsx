import { useState } from 'react'
import { StyleSheet, Text, TextInput, TouchableOpacity, View } from 'react-native'
import { SearchGlass } from '@/components/drawing/SearchGlass'
import { findColor } from '@/components/widget/ColorTheme'
import { unit } from '@/components/widget/layout'

const GLASS = unit(36)

type SearchBarProps = { placeholder?: string; onSearch: (text: string) => void }

export function SearchBar({ placeholder = '搜索邀请客户', onSearch }: SearchBarProps) {
  const [text, setText] = useState('')
  return (
    <View style={styles.bar}>
      <View style={styles.field}>
        <SearchGlass width={GLASS} color={findColor('home_string_1')} />
        <TextInput
          value={text}
          onChangeText={setText}
          placeholder={placeholder}
          placeholderTextColor={findColor('search_small_text')}
          style={styles.input}
        />
      </View>
      <TouchableOpacity accessibilityRole="button" activeOpacity={0.8} onPress={() => onSearch(text)} style={styles.button}>
        <Text style={styles.title}>搜索</Text>
      </TouchableOpacity>
    </View>
  )
}

const HEIGHT = unit(80)

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', gap: unit(16), marginBottom: unit(24) },
  field: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    height: HEIGHT,
    paddingHorizontal: unit(24),
    borderRadius: HEIGHT / 2,
    backgroundColor: '#fff',
  },
  input: {
    flex: 1,
    minWidth: 0,
    height: '100%',
    paddingVertical: 0,
    marginLeft: unit(14),
    fontSize: unit(28),
    color: findColor('home_string_0'),
    outlineStyle: 'solid',
    outlineWidth: 0,
  },
  button: {
    width: unit(130),
    height: HEIGHT,
    borderRadius: HEIGHT / 2,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: findColor('btn_border_chose'),
  },
  title: { fontSize: unit(28), fontWeight: '600', color: '#fff' },
})
