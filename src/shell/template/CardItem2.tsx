import { Button, Text, View } from 'react-native'
import { TemplateConfig } from '@/base/templateConfig'
import type { SampleItem } from './CardItem'
import { StyleRegistry } from './StyleRegistry'

const { template, templateStyle } = TemplateConfig.uat
const { style } = StyleRegistry.findPathComponent(template, templateStyle, 'masonryListItem')

export function CardItem2({ data: { id = 'Unknown ID', height = 100 } }: { data: SampleItem }) {
  return (
    <View style={[style, { height }]}>
      <Text>{id}</Text>
      <Button title="CardItem2" />
    </View>
  )
}
