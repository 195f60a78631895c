import { ColourMark } from '@/components/drawing/ColourMark'
import { Diamond } from '@/components/drawing/Diamond'
import { Featured } from '@/components/drawing/Featured'
import { HotFlame } from '@/components/drawing/HotFlame'
import { LikeOn } from '@/components/drawing/LikeOn'
import { MonochromeMark } from '@/components/drawing/MonochromeMark'
import { Recommend } from '@/components/drawing/Recommend'
import { TopPin } from '@/components/drawing/TopPin'

export const colours = [{ text: '全部' }, { text: '彩色', Icon: ColourMark }, { text: '黑白', Icon: MonochromeMark }]

export const tags = [
  { text: '心水', Icon: LikeOn },
  { text: '爆款', Icon: HotFlame },
  { text: '推荐', Icon: Recommend },
  { text: '精选', Icon: Diamond },
  { text: '置顶', Icon: TopPin },
  { text: '热门', Icon: Featured },
]
