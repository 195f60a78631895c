import { createContext, useContext } from 'react'
import type { Distance } from '@/net/pictureTurns'

const CardDistance = createContext<Distance>(() => 0)

export const CardDistanceProvider = CardDistance.Provider

/** How far the card that a component stands in is from the visible part. */
export const useCardDistance = (): Distance => useContext(CardDistance)
