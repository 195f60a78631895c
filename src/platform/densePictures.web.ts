const density = Math.min(3, Math.ceil(devicePixelRatio))

/** The bundler leads browsers to the coarsest file of a picture; those for denser screens lie beside it. */
export function densePictures<Pictures extends Record<string, number>>(pictures: Pictures): Pictures {
  if (density === 1) return pictures
  const records = Object.entries(pictures as unknown as Record<string, { uri: string }>)
  const dense = records.map(([name, picture]) => [name, { ...picture, uri: picture.uri.replace(/\.\w+$/, `@${density}x$&`) }])
  return Object.fromEntries(dense)
}
