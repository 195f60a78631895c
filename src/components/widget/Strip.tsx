import type { ComponentProps } from 'react'
import { ScrollView } from 'react-native'

/** A row that scrolls sideways. It hears the first tap, also while the keyboard is open. */
export const Strip = (props: ComponentProps<typeof ScrollView>) => (
  <ScrollView horizontal keyboardShouldPersistTaps="handled" showsHorizontalScrollIndicator={false} {...props} />
)
