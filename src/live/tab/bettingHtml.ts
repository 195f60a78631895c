import { sanitizeHtml } from '@/components/widget/html'
import { unit } from '@/components/widget/layout'

const WINNING_MARK = /<span[^<>]*>中奖<\/span>/g
const PARAGRAPH = /<(\/?)p\b/gi

const badgeStyle = [
  'display: flex',
  'align-items: center',
  'justify-content: center',
  'height: 24px',
  'padding: 0 4px',
  'border-radius: 3.2px',
  'background-color: red',
  'color: #fff',
  'font-size: 16px',
  'line-height: 21px',
].join('; ')

/**
 * Fits a betting post to the HTML view: the editor that writes them escapes too much, and marks hits by plain text.
 * Paragraphs become rows, in which a hit's badge stands beside its line.
 */
export function bettingHtml(content: string): string {
  const fitted = content
    .replaceAll('\\', '')
    .replace('font-size: 1.0rem;', 'font-size: 16px;')
    .replace(PARAGRAPH, '<$1div')
    .replace(WINNING_MARK, `<div style="${badgeStyle}">中奖</div>`)
  return sanitizeHtml(fitted, unit(690))
}
