import { useEffect, useState } from 'react'
import { orElse } from '@/net/diagnostics'

/** The bundler makes a text of the script: see scripts/textModules.cjs. */
const load = () =>
  orElse('Chart script', '', async () => {
    // @ts-expect-error The package has no types for its finished builds.
    const module: { default: string } = await import('echarts/dist/echarts.simple.min.js')
    return module.default
  })

/** On its way before the screen is drawn for the first time. */
let loading = load()

/** The text of the chart script; empty until it has been read. */
export function useChartScript(): string {
  const [script, setScript] = useState('')
  useEffect(() => {
    void loading.then(async (text) => {
      if (!text) loading = load()
      setScript(await loading)
    })
  }, [])
  return script
}
