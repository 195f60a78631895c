import { StyleSheet, Text, View } from 'react-native'
import { Copy } from '@/components/drawing/Copy'
import { findColor } from '@/components/widget/ColorTheme'
import { IconButton } from '@/components/widget/IconButton'
import { unit } from '@/components/widget/layout'

type AddressBoxProps = { title: string; addresses: string[]; onCopy: (address: string) => void }

export function AddressBox({ title, addresses, onCopy }: AddressBoxProps) {
  if (addresses.length === 0) return null
  return (
    <View style={styles.box}>
      <Text style={styles.title}>{title}</Text>
      {addresses.map((address) => (
        <View key={address} style={styles.row}>
          <Text selectable style={styles.address}>
            {address}
          </Text>
          <IconButton size={SYMBOL} label={`复制${address}`} onPress={() => onCopy(address)}>
            <Copy width={SYMBOL * 0.7} />
          </IconButton>
        </View>
      ))}
    </View>
  )
}

const SYMBOL = unit(44)

const styles = StyleSheet.create({
  box: {
    width: unit(710),
    marginTop: unit(20),
    padding: unit(40),
    borderWidth: unit(2),
    borderColor: '#EEEEEE',
    borderRadius: unit(20),
    backgroundColor: findColor('home_topNavigation_bg'),
  },
  title: {
    marginBottom: unit(10),
    color: findColor('home_string_0'),
    fontSize: unit(36),
    fontWeight: '600',
  },
  row: { flexDirection: 'row', alignItems: 'center', minHeight: unit(69) },
  address: { flex: 1, minWidth: 0, color: findColor('home_string_2'), fontSize: unit(36) },
})
