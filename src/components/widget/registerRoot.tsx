import { registerRootComponent } from 'expo'
import type { ComponentType } from 'react'
import { TopView } from './root/TopView'

/** Registers a root component inside the overlay host. Every root of the app goes through here. */
export function registerRoot<Props extends object>(Root: ComponentType<Props>): void {
  registerRootComponent(function HostedRoot(props: Props) {
    return (
      <TopView>
        <Root {...props} />
      </TopView>
    )
  })
}
