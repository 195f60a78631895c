import { makeAutoObservable } from 'mobx'
import { createRef } from 'react'
import type { TextInputInstance } from 'react-native'

type FieldRules = {
  /** What stands in the field until the user types. */
  start?: () => string
  /** Rewrites what was typed, at every key press. */
  keep?: (typed: string) => string
  onChange?: () => void
}

/** One input of a form. It is observed by its own view alone, so a key press redraws nothing else. */
export class FormField {
  /** Shown in the colour of a mistake. */
  isMarked = false
  readonly input = createRef<TextInputInstance>()
  private typed: string | undefined = undefined
  private readonly rules: FieldRules

  constructor(rules: FieldRules = {}) {
    this.rules = rules
    makeAutoObservable<this, 'rules'>(this, { input: false, rules: false }, { autoBind: true })
  }

  get text(): string {
    return this.typed ?? this.rules.start?.() ?? ''
  }

  change(typed: string): void {
    this.typed = this.rules.keep?.(typed) ?? typed
    this.rules.onChange?.()
  }

  empty(): void {
    this.typed = ''
    this.isMarked = false
  }

  mark(isMarked = true): void {
    this.isMarked = isMarked
  }

  focus(): void {
    this.input.current?.focus()
  }

  isFocused(): boolean {
    return this.input.current?.isFocused() ?? false
  }
}
