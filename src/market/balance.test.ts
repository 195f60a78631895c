import { userStore } from '@/app/UserStore'
import { request } from '@/net/client'
import { amountText, knownBalance, loadBalance } from './balance'

jest.mock('@/net/client', () => ({ request: jest.fn() }))

/** Holds every answer until the test gives it. */
function holdAnswers() {
  const answers: ((data: unknown) => void)[] = []
  jest.mocked(request).mockImplementation(() => new Promise((resolve) => answers.push((data) => resolve({ success: true, data }))))
  return answers
}

const shown = () => Object.values(knownBalance()).map(amountText)

beforeEach(() => {
  userStore.logOut()
  userStore.logIn()
})

test('the newest answer holds, in every field in which a profile has it', async () => {
  const answers = holdAnswers()
  expect(shown()).toEqual(['--', '--'])
  const [early, late] = [loadBalance(), loadBalance()]
  answers[1]!({ score: 0, starBalance: '12' })
  await late
  answers[0]!({ score: 5200, starBalance: 66 })
  await early
  expect([shown(), userStore.userInfo.stars]).toEqual([['0', '12'], 12])
})

test("after a change of account nobody sees the other one's balance", async () => {
  const answers = holdAnswers()
  const load = loadBalance()
  userStore.logOut()
  userStore.logIn()
  answers[0]!({ score: 5200, starBalance: 66 })
  await load
  expect(shown()).toEqual(['--', '--'])
})

test('what does not come, or can not be read, leaves the last known balance', async () => {
  userStore.setUserInfo({ score: 1234, stars: '5' })
  const answers = holdAnswers()
  const loads = [loadBalance(), loadBalance()]
  answers[0]!({ score: {}, starBalance: null })
  answers[1]!({ score: '1,5', starBalance: 7 })
  await expect(loads[0]).rejects.toThrow('数据异常')
  await loads[1]
  expect(shown()).toEqual(['1,234', '7'])
})
