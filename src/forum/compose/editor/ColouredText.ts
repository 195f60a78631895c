import { makeAutoObservable } from 'mobx'
import {
  applyEdit,
  colourSpan,
  DEFAULT_COLOR,
  findEdit,
  segmentsOf,
  toHtml,
  type ColorRange,
  type Segment,
  type Span,
} from './colourRanges'

const CARET_RESET_MS = 100

/** A text in the making, any stretch of which can have a colour. */
export class ColouredText {
  content: string
  typingColour = DEFAULT_COLOR
  ranges: ColorRange[] = []
  /** The input holds its cursor at the start meanwhile, and so shows the beginning. */
  isCaretReset = false
  private cursor: Span = { start: 0, end: 0 }
  /** What the next colour is for. */
  private selection: Span | null = null

  constructor(content = '') {
    this.content = content
    makeAutoObservable<this, 'cursor' | 'selection'>(this, { cursor: false, selection: false }, { deep: false, autoBind: true })
  }

  get segments(): Segment[] {
    return segmentsOf(this.content, this.ranges)
  }

  get html(): string {
    return toHtml(this.content, this.ranges)
  }

  type(text: string): void {
    const edit = findEdit(this.content, text, this.cursor)
    this.ranges = applyEdit(this.ranges, edit, this.typingColour)
    this.content = text
  }

  select(span: Span): void {
    this.cursor = span
    this.selection = span.start < span.end ? span : null
  }

  /** Colours what is selected, and what is typed from now on. */
  colour(color: string): void {
    const { start = 0, end = 0 } = this.selection ?? {}
    const span = { start, end: Math.min(end, this.content.length) }
    if (span.start < span.end) this.ranges = colourSpan(this.ranges, span, color)
    this.typingColour = color
    this.selection = null
  }

  load(text: string, ranges: ColorRange[] = []): void {
    this.content = text
    this.ranges = ranges
    this.typingColour = DEFAULT_COLOR
  }

  showBeginning(): void {
    this.holdCaret(true)
    setTimeout(() => this.holdCaret(false), CARET_RESET_MS)
  }

  clear(): void {
    this.load('')
    this.select({ start: 0, end: 0 })
  }

  private holdCaret(isHeld: boolean): void {
    this.isCaretReset = isHeld
  }
}
