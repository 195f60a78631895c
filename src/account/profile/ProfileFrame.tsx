import type { ReactNode } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { FormFrame } from '@/account/form/FormFrame'
import { findColor } from '@/components/widget/ColorTheme'
import { unit } from '@/components/widget/layout'

type ProfileFrameProps = {
  title: string
  children: ReactNode
  heading?: ReactNode
  /** The submit button, below the card. */
  button: ReactNode
}

/** The layout of the screens that change the nickname, the introduction or the phone number. */
export function ProfileFrame({ title, heading, button, children }: ProfileFrameProps) {
  return (
    <FormFrame style={styles.screen} contentStyle={styles.content}>
      {heading}
      <View style={styles.card}>
        <Text style={styles.title}>{title}</Text>
        {children}
      </View>
      {button}
    </FormFrame>
  )
}

const styles = StyleSheet.create({
  screen: { backgroundColor: findColor('home_bg') },
  content: { paddingHorizontal: unit(24), paddingTop: unit(24) },
  card: {
    marginBottom: unit(36),
    padding: unit(32),
    paddingBottom: unit(20),
    borderRadius: unit(24),
    backgroundColor: '#fff',
  },
  title: {
    marginBottom: unit(28),
    fontSize: unit(30),
    fontWeight: '600',
    color: findColor('home_string_0'),
  },
})
