type TypeNames = { predictionTypeName?: string; playTypeName?: string; playTypeSubName?: string }

/** "杀肖-杀一肖". Lists and details name the type differently, and only some types have narrower ones. */
export const guessType = ({ predictionTypeName, playTypeName, playTypeSubName }: TypeNames): string =>
  [predictionTypeName || playTypeName, playTypeSubName].filter(Boolean).join('-')
