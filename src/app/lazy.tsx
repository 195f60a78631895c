import { type ComponentType, type ReactElement, useLayoutEffect, useState } from 'react'
import { orElse } from '@/net/diagnostics'
import { FailedScreen } from './FailedScreen'

/**
 * A screen whose code loads when it is first shown. React's own `lazy` would hold the loaded screen
 * back until 300 ms after the gap.
 */
export function lazy<Props extends object>(load: () => Promise<{ default: ComponentType<Props> }>): ComponentType<Props> {
  let Screen: ComponentType<Props> | undefined

  return function LazyScreen(props: Props): ReactElement | null {
    const [state, setState] = useState<'loading' | 'loaded' | 'failed'>(Screen ? 'loaded' : 'loading')
    useLayoutEffect(() => {
      if (state !== 'loading') return
      void orElse('Code of a screen', undefined, load).then((code) => {
        Screen ??= code?.default
        setState(Screen ? 'loaded' : 'failed')
      })
    }, [state])

    if (Screen) return <Screen {...props} />
    return state === 'failed' ? <FailedScreen errorText="网络连接失败" onRetry={() => setState('loading')} /> : null
  }
}
