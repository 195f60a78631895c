import { push } from '@/app/navigation'
import type { GraphicSolutionRecord } from '@/base/records'

let opened: GraphicSolutionRecord | null = null

/** Opens a solution. Its page begins with what the list knew of it, while the rest is on its way. */
export function openSolution(solution: GraphicSolutionRecord): void {
  opened = solution
  push('GraphicSolutionDetail', { postId: String(solution.postId) })
}

export const findOpened = (postId: string): GraphicSolutionRecord | null => (opened?.postId === postId ? opened : null)
