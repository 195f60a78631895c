import { createContext, useContext } from 'react'
import type { Distance } from './pictureTurns'

const CardDistance = createContext<Distance | undefined>(undefined)

export const CardDistanceProvider = CardDistance.Provider

const inView = () => 0

/** How far the card that a component stands in is from the visible part. */
export const useCardDistance = (): Distance => useContext(CardDistance) ?? inView

/** Whether a component stands in a card of a list. Those are drawn only when they show, or soon will. */
export const useIsOnCard = (): boolean => useContext(CardDistance) !== undefined
