import type { ReactElement } from 'react'
import { TitleOnlyScreen } from '@/app/TitleOnlyScreen'

export default function ExpertForum(): ReactElement {
  return <TitleOnlyScreen title="高手论坛" />
}
