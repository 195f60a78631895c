import type { Flag } from '@/base/records'

export const flag = (holds: boolean): Flag => (holds ? 'y' : 'n')
