import { StyleSheet, Text, View } from 'react-native'

export type SampleItem = { id?: string; height?: number }

export function CardItem({ data: { id = 'Unknown ID', height = 100 } }: { data: SampleItem }) {
  const backgroundColor = height < 100 ? 'lightblue' : height < 200 ? 'lightgreen' : 'lightcoral'
  return (
    <View style={[styles.card, { height, backgroundColor }]}>
      <Text>{id}</Text>
    </View>
  )
}

const styles = StyleSheet.create({ card: { margin: 5, borderRadius: 8, alignItems: 'center', justifyContent: 'center' } })
