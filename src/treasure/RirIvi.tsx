import type { ReactElement } from 'react'
import { TitleOnlyScreen } from '@/app/TitleOnlyScreen'

export default function RirIvi(): ReactElement {
  return <TitleOnlyScreen title="寻宝" />
}
