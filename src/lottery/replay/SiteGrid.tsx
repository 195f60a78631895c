import { observer } from 'mobx-react-lite'
import { useEffect, useMemo, useState } from 'react'
import { Pressable, StyleSheet, Text } from 'react-native'
import type { SiteRecord } from '@/app/base/records'
import { findColor } from '@/components/widget/ColorTheme'
import { EmptyTipsView } from '@/components/widget/EmptyTipsView'
import { generalIcons } from '@/components/widget/icons'
import { unit } from '@/components/widget/layout'
import { MasonryColumns } from '@/components/widget/MasonryColumns'
import { DVAsyncImage } from '@/net/DVAsyncImage'
import { rirIviStore } from '@/treasure/RirIviStore'
import { ListFooter } from './ListFooter'

type SiteGridProps = { gameType: number; onSitePress: (site: SiteRecord) => void }

/** The partner websites about one lottery. */
export const SiteGrid = observer(function SiteGrid({ gameType, onSitePress }: SiteGridProps) {
  const { websiteList } = rirIviStore
  const [isLoading, setLoading] = useState(websiteList.length === 0)
  useEffect(() => {
    if (rirIviStore.websiteList.length === 0) void rirIviStore.requestWebsiteList(() => setLoading(false))
  }, [])
  const sites = useMemo(() => websiteList.filter(({ focusGameType }) => focusGameType?.includes(String(gameType))), [websiteList, gameType])

  if (sites.length === 0 && !isLoading) return <EmptyTipsView icon={generalIcons('mine_staremptyt')} tips="暂无数据～" />
  return (
    <>
      <MasonryColumns
        data={sites}
        keyExtractor={siteKey}
        renderItem={({ item }) => <SiteCell site={item} onPress={onSitePress} />}
        numColumns={4}
        scrollEnabled={false}
        style={styles.grid}
      />
      <ListFooter isLoadingMore={isLoading} isComplete />
    </>
  )
})

const siteKey = ({ siteId }: SiteRecord) => String(siteId)

function SiteCell({ site, onPress }: { site: SiteRecord; onPress: (site: SiteRecord) => void }) {
  return (
    <Pressable accessibilityRole="link" onPress={() => onPress(site)} style={styles.cell}>
      <DVAsyncImage imagePath={site.siteLogo} defaultImage={generalIcons('icon_Nopicture_3')} style={styles.logo} />
      <Text numberOfLines={1} style={styles.name}>
        {site.siteName}
      </Text>
    </Pressable>
  )
}

const styles = StyleSheet.create({
  grid: { paddingHorizontal: unit(20) },
  cell: { alignItems: 'center', paddingTop: unit(24) },
  logo: {
    width: unit(135),
    height: unit(85),
    borderRadius: unit(10),
  },
  name: {
    maxWidth: unit(160),
    marginTop: unit(6),
    color: findColor('home_string_0'),
    fontSize: unit(28),
    fontWeight: '600',
    textAlign: 'center',
  },
})
