import { type ReactElement } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { BackButton } from '@/components/widget/BackButton'
import { findColor } from '@/components/widget/ColorTheme'
import { unit, DVUseInsets } from '@/components/widget/layout'
import { canGoBack, goBack } from './navigation'

/** A screen that is still to be built: its title, and the way back. */
export function TitleOnlyScreen({ title, hasHeader = false }: { title: string; hasHeader?: boolean }): ReactElement {
  const { top } = DVUseInsets()
  return (
    <View style={[styles.screen, !hasHeader && { paddingTop: top }]}>
      {!hasHeader && canGoBack() && <BackButton onPress={goBack} />}
      <View style={styles.middle}>
        <Text style={styles.title}>{title}</Text>
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: '#fff' },
  middle: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  title: { fontSize: unit(36), color: findColor('home_string_2') },
})
