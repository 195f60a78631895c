import { readLevel } from './memberLevel'

it.each([
  [{ userCurrentVip: 3, maxVip: 9, userCurrentScore: 1200, theScoreOfNextVipLevel: 3000 }, 0.4, '升级进度：1200/3000'],
  [{ userCurrentVip: '9', maxVip: 9, userCurrentScore: '1', theScoreOfNextVipLevel: '50' }, 1, '升级进度：1/50'],
  [{ userCurrentVip: 3, maxVip: 9, userCurrentScore: 80, theScoreOfNextVipLevel: 50 }, 1, '升级进度：80/50'],
  [{ userCurrentVip: 3, maxVip: 9, userCurrentScore: 80, theScoreOfNextVipLevel: 0 }, 0, '升级进度：80/0'],
])('reads the progress towards the next level from %j', (record, progress, label) =>
  expect(readLevel(record)).toMatchObject({ progress, label }),
)
