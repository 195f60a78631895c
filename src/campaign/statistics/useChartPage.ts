import { useEffect, useState } from 'react'
import { orElse } from '@/net/diagnostics'
import { chartPage } from './chartPage'

/** One text for all charts; empty until the chart script has been read. */
let page = ''

/** The bundler makes a text of the script: see scripts/textModules.cjs. Never fails. */
export async function loadChartPage(): Promise<void> {
  // @ts-expect-error The package has no types for its finished builds.
  const script = await orElse('Chart script', null, (): Promise<{ default: string }> => import('echarts/dist/echarts.simple.min.js'))
  if (script) page ||= chartPage(script.default)
}

/** The text of a chart's page; empty until it is there. */
export function useChartPage(): string {
  const [shown, setShown] = useState(page)
  useEffect(() => {
    void loadChartPage().then(() => setShown(page))
  }, [])
  return shown
}
