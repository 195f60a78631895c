export const replaceBlank = (text?: string | null): string => (text ?? '').replace(/\s/g, '')
