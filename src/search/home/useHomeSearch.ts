import { useState } from 'react'
import { Keyboard } from 'react-native'
import { thisYear } from '@/lottery/drawYears'
import type { Search } from '@/search/results/useResults'
import type { ColourKind } from '@/search/TkDataStore'

const isBlank = (text: string): boolean => text.trim() === ''

/** The text in the box, and what the page below it is about. */
export function useHomeSearch() {
  const [text, setText] = useState('')
  const [search, setSearch] = useState<Pick<Search, 'text' | 'turn'> | null>(null)
  const [year, setYear] = useState(() => String(thisYear()))
  const [colour, setColour] = useState<ColourKind>('color')
  // A choice looks for what the box says, sent or not.
  const searchAnew = () => setSearch(search && { ...search, text })
  return {
    text,
    /** Null while the index shows. */
    search,
    year,
    colour,
    type(next: string) {
      setText(next)
      if (!isBlank(next)) return
      Keyboard.dismiss()
      setSearch(null)
    },
    submit() {
      if (!isBlank(text)) setSearch({ text, turn: (search?.turn ?? 0) + 1 })
    },
    chooseYear(next: string) {
      setYear(next)
      searchAnew()
    },
    chooseColour(next: ColourKind) {
      setColour(next)
      searchAnew()
    },
  }
}
