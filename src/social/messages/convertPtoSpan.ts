/** Paragraphs become runs of one line, so that a preview shows more than the first. */
export const convertPtoSpan = (value: unknown): string =>
  typeof value === 'string' ? value.replace(/<p>/gi, '<span>').replace(/<\/p>/gi, '</span>') : ''
