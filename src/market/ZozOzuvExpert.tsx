import type { ReactElement } from 'react'
import { TitleOnlyScreen } from '@/app/TitleOnlyScreen'

export default function ZozOzuvExpert(): ReactElement {
  return <TitleOnlyScreen title="淘料" />
}
