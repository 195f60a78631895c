import { Button, Text, View } from 'react-native'
import { TemplateConfig } from '@/base/templateConfig'
import { StyleRegistry } from '@/components/widget/StyleRegistry'
import type { SampleItem } from './CardItem'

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
