import type { ReactElement } from 'react'
import { TitleOnlyScreen } from '@/app/TitleOnlyScreen'

export default function Home3(): ReactElement {
  return <TitleOnlyScreen title="Mirevo" />
}
