import { memo } from 'react'
import { Pressable, StyleSheet, Text } from 'react-native'
import { findColor } from '@/components/widget/ColorTheme'
import { unit } from '@/components/widget/layout'
import type { TalentRecord } from '@/people/LiveChatStore'
import { PersonCard } from '@/people/PersonCard'

type ExpertRowProps = { expert: TalentRecord; onOpen: (userId: string) => void }

export const ExpertRow = memo(function ExpertRow({ expert, onOpen }: ExpertRowProps) {
  const open = () => onOpen(expert.userId)
  return (
    <PersonCard person={expert} text={`粉丝${expert.fans || '0'}`} onPress={open}>
      <Pressable accessibilityRole="button" hitSlop={10} onPress={open} style={styles.button}>
        <Text style={styles.buttonText}>查看</Text>
      </Pressable>
    </PersonCard>
  )
})

const green = findColor('btn_border_chose')

const styles = StyleSheet.create({
  button: {
    paddingHorizontal: unit(28),
    paddingVertical: unit(12),
    borderWidth: 1,
    borderColor: green,
    borderRadius: unit(32),
    backgroundColor: findColor('btn_gradient_chose_end'),
  },
  buttonText: { color: green, fontSize: unit(28) },
})
