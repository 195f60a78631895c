import { ImageHOST } from '@/net/serviceUrls'

/** The plain address of a stored picture path. Pictures of the device's temporary folder have none, nor has anything but a text. */
export function getFullImageUrl(path?: string | null): string {
  if (!path || typeof path !== 'string' || (path.startsWith('file://') && path.includes('/tmp/'))) return ''
  return ImageHOST + path
}
