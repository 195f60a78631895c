import type { ReactNode } from 'react'
import { ActivityIndicator, StyleSheet, View } from 'react-native'
import type { LoadedRecord } from '@/base/useRecord'
import { findColor } from '@/components/widget/ColorTheme'
import { DVNavigationBar } from '@/components/widget/DVNavigationBar'
import { DVUseInsets } from '@/components/widget/layout'
import { LoadErrorView } from '@/components/widget/LoadErrorView'

type DetailScreenProps = {
  title: string
  loaded: Pick<LoadedRecord<object>, 'status' | 'errorText' | 'refresh'>
  /** Nothing while the record is on its way. */
  children: ReactNode
}

/** The frame of a detail: its title over the page, or what stands in for it. */
export function DetailScreen({ title, loaded, children }: DetailScreenProps) {
  const { top } = DVUseInsets()
  return (
    <View style={[styles.screen, { paddingTop: top }]}>
      <DVNavigationBar title={title} />
      {loaded.status === 'failed' ? (
        <LoadErrorView errorText={loaded.errorText} onRetry={loaded.refresh} />
      ) : (
        children || <ActivityIndicator size="large" color={findColor('home_string_1')} style={styles.loading} />
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  // In a browser the stack lets a screen grow with its content; this one keeps to the window.
  screen: { ...StyleSheet.absoluteFill, backgroundColor: '#FAFAFA' },
  loading: { flex: 1 },
})
