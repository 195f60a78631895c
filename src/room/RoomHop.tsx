import { useFocusEffect } from '@react-navigation/native'
import { useCallback, useEffect, useRef } from 'react'
import { StyleSheet, View } from 'react-native'
import { goBack, returnTo } from '@/app/navigation'
import { addEventListener, overlayControl } from '@/base/events'
import { DVToast } from '@/components/widget/DVToast'

type RoomHopProps = {
  /** The route to which the return area leads back. */
  backView: string
  returnEvent: 'closeChat' | 'closeVChat'
  /** Opens the screen that is wanted. False when what was given can't be read. */
  open: () => boolean
}

/**
 * Lies blank between a room and what was opened from it. While something lies over it, one press on the return area
 * leads back to the room, however many screens were opened since.
 */
export function RoomHop({ backView, returnEvent, open }: RoomHopProps) {
  const hasOpened = useRef(false)
  useFocusEffect(
    useCallback(() => {
      // Whoever steps back to this screen is on the way to the room.
      if (hasOpened.current) return goBack()
      hasOpened.current = true
      if (open()) return overlayControl.showOverlayButton()
      DVToast.toast('数据异常')
      goBack()
      // eslint-disable-next-line react-hooks/exhaustive-deps -- what it opens is the same for good
    }, []),
  )

  useEffect(() => {
    const subscription = addEventListener(returnEvent, () => returnTo(backView))
    return () => {
      subscription.remove()
      // Also when the browser steps over this screen.
      overlayControl.hideOverlayButton()
    }
  }, [backView, returnEvent])

  return <View style={styles.page} />
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: '#fff' } })
