import { createContext, useContext } from 'react'

type Viewport = {
  /** How much of the form can be seen at once; little while the keyboard is up. */
  height: number
  scrollTo: (y: number) => void
}

export const Viewport = createContext<Viewport>({ height: Infinity, scrollTo: () => {} })

/** The part of the form between the title and the buttons. */
export const useViewport = (): Viewport => useContext(Viewport)
