import { useEffect, useState } from 'react'
import { FlatList, StyleSheet, Text, TouchableOpacity } from 'react-native'
import type { GalleryItem } from '@/app/base/records'
import { domainSimpleStore } from '@/app/DomainSimpleStore'
import { push } from '@/app/navigation'
import { singletonStore } from '@/app/SingletonStore'
import { getImage } from '@/components/widget/icons'
import { calculateResponsiveWidth } from '@/components/widget/layout'
import { lotteryStore } from '@/lottery/LotteryStore'
import { DVAsyncImage } from '@/net/DVAsyncImage'

/** The newspapers recommended for a lottery; for the chosen one when the code is empty. */
export function RecommendedPapersStrip({ dataLotteryType = 'a6' }: { dataLotteryType?: string }) {
  const papers = useRecommendedPapers(dataLotteryType)
  return (
    <FlatList
      horizontal
      data={papers}
      keyExtractor={(paper, index) => paper.targetId ?? String(index)}
      initialNumToRender={5}
      showsHorizontalScrollIndicator={false}
      style={styles.strip}
      contentContainerStyle={styles.papers}
      renderItem={({ item }) => <PaperCard paper={item} />}
    />
  )
}

/** Asked for once: a strip stays with the lottery that it opened with. */
function useRecommendedPapers(code: string): GalleryItem[] {
  const [papers, setPapers] = useState<GalleryItem[]>([])
  const [firstCode] = useState(() => code || lotteryStore.choseLotteryType || '')
  useEffect(() => {
    void singletonStore.requestKvTkRecommend(domainSimpleStore.manageSiteId, firstCode, (_ok, list) => setPapers(list))
  }, [firstCode])
  return papers
}

function PaperCard({ paper }: { paper: GalleryItem }) {
  const [cover] = paper.img ?? []
  return (
    <TouchableOpacity
      accessibilityRole="button"
      activeOpacity={0.8}
      onPress={() => push('NewspaperDetail', { targetId: String(paper.targetId) })}
      style={styles.card}
    >
      <DVAsyncImage
        imagePath={typeof cover === 'object' ? cover.url : cover}
        defaultImage={getImage('common/icon_Nopicture_3.png')}
        style={styles.cover}
      />
      <Text numberOfLines={1} style={styles.title}>
        {paper.title}{' '}
      </Text>
    </TouchableOpacity>
  )
}

const styles = StyleSheet.create({
  strip: { minHeight: calculateResponsiveWidth(210) },
  papers: { paddingLeft: calculateResponsiveWidth(20), paddingRight: 10 },
  card: {
    width: calculateResponsiveWidth(180),
    height: calculateResponsiveWidth(210),
    marginRight: calculateResponsiveWidth(20),
    borderRadius: 5,
    backgroundColor: '#fff',
    overflow: 'hidden',
  },
  cover: { width: '100%', height: calculateResponsiveWidth(162), backgroundColor: '#D9D9D9' },
  title: {
    paddingHorizontal: calculateResponsiveWidth(10),
    paddingVertical: calculateResponsiveWidth(10),
    color: '#434343',
    fontSize: 12,
    lineHeight: 16,
  },
})
