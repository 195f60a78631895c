import { userStore } from '@/app/UserStore'
import { IssueDetail } from './IssueDetail'
import { favourite, like } from './issueReactions'

jest.mock('expo-image', () => ({ Image: { prefetch: jest.fn() } }))

test('two quick presses end where they began, as they do for the service', () => {
  const answers: ((ok: boolean, data: object) => void)[] = []
  jest.spyOn(userStore, 'likeToggleRequest').mockImplementation(async (...call) => void answers.push(call[4]))
  jest.spyOn(userStore, 'favoriteToggleRequest').mockImplementation(async (...call) => void answers.push((ok) => call[3](ok)))
  const detail = new IssueDetail('1')
  detail.issue = { issueId: '1', newspaperCode: 'n1', likeStatus: 'n', totalLikeCount: 4, favoriteStatus: 'y', favoriteCount: 2 }
  for (const press of [like, favourite, like, favourite]) press(detail)
  answers.forEach((answer) => answer(true, {}))
  expect(detail.issue).toMatchObject({ likeStatus: 'n', totalLikeCount: 4, favoriteStatus: 'y', favoriteCount: 2 })
})
