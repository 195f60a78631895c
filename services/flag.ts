import type { Flag } from '@/app/base/records'

export const flag = (holds: boolean): Flag => (holds ? 'y' : 'n')
