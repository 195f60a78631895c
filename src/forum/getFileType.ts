export function getFileType(path: unknown): 'image' | 'video' | 'unknown' {
  if (typeof path !== 'string') return 'unknown'
  if (/\.(jpe?g|png|gif|webp|bmp)$/i.test(path)) return 'image'
  return /\.(mp4|mov|avi|wmv|flv|mkv|webm)$/i.test(path) ? 'video' : 'unknown'
}
