import type { BannerItem, BannerParams } from '@/adverts/Banner'

export type BannerPageProps = { item: BannerItem; params: BannerParams; hasText: boolean }
