import type { ReactElement } from 'react'
import { StyleSheet, View } from 'react-native'
import { userStore } from '@/app/UserStore'
import type { PagedList } from '@/base/usePagedList'
import { findColor } from '@/components/widget/ColorTheme'
import { unit } from '@/components/widget/layout'
import { PagedListView } from '@/components/widget/PagedListView'
import type { RelationshipRecord } from '@/people/FollowFansStore'
import { FollowPill } from '@/people/FollowPill'
import { PersonCard } from '@/people/PersonCard'
import { useFollowing } from '@/people/useFollowing'
import type { Relations } from './useRelations'

type RelationListProps = Omit<Relations, 'list'> & {
  /** Those of the people that show. */
  list: PagedList<RelationshipRecord>
  ageOf: (time: RelationshipRecord['fanTime']) => string
  /** Stands above the rows and does not scroll. */
  children: ReactElement
}

/** People with how the viewer stands with each. */
export function RelationList({ list, standingOf, turn, ageOf, children }: RelationListProps) {
  const { pressFollow, unfollowDialog } = useFollowing(turn)
  return (
    <View style={styles.page}>
      {children}
      <PagedListView
        list={list}
        keyExtractor={({ targetUserId }) => String(targetUserId)}
        renderItem={({ item }) => {
          const userId = String(item.targetUserId)
          const standing = userId === userStore.userId ? undefined : standingOf(item)
          return (
            <PersonCard
              person={{ userId, nickname: item.targetUserNickname, avatar: item.targetUserAvatar, vipLevel: item.targetUserVipLevel }}
              text={[item.targetUserMemo, ageOf(item.fanTime)].filter(Boolean).join(' ')}
            >
              {standing && <FollowPill {...standing} onPress={() => pressFollow({ userId, isFollowed: standing.isFollowed })} />}
            </PersonCard>
          )
        }}
        contentContainerStyle={{ paddingTop: unit(10), paddingBottom: unit(20) }}
        endsAtScreenEdge
      />
      {unfollowDialog}
    </View>
  )
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: findColor('home_bg') } })
