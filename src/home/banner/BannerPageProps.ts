import type { BannerItem, BannerParams } from '@/home/Banner'

export type BannerPageProps = { item: BannerItem; params: BannerParams; hasText: boolean }
