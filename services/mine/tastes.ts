import { dice, type Dice } from '../base/dice.ts'
import type { Environment, Subsystem } from '../base/router.ts'
import { creditAuthor } from '../forum/posts.ts'
import { DEMO_ACCOUNT } from '../people/users.ts'

/** Something that can be liked, collected and read, and when it came out. */
type Thing = { id: string; ref: string; from: number }

type Kind = 'p' | 'discover' | 't'
type Tables = { likes: number; favourites: number; views?: number }

/** Of the account that has some of everything. */
const ownTastes: Record<Kind, Tables> = {
  p: { likes: 23, favourites: 14, views: 31 },
  discover: { likes: 16, favourites: 9, views: 22 },
  t: { likes: 38, favourites: 21, views: 46 },
}

/** The newest things of each kind; there are far more than anybody looks at. */
function findThings({ db, clock }: Environment): Record<Kind, Thing[]> {
  const postsOf = (forumId: string) =>
    db.all<Thing>(
      'SELECT post_id AS id, forum_id AS ref, posted_at AS "from" FROM posts WHERE forum_id = ? ORDER BY posted_at DESC LIMIT 300',
      forumId,
    )
  return {
    p: postsOf('userPublic'),
    discover: postsOf('myForum'),
    t: db.all<Thing>(
      `SELECT CAST(issue_id AS TEXT) AS id, newspaper_code AS ref, opens_at - 86400000 AS "from" FROM newspaper_issues
       WHERE opens_at < ? ORDER BY opens_at DESC, heat DESC LIMIT 1500`,
      clock.now(),
    ),
  }
}

/** What somebody likes, collects and reads of each kind, at some time since it came out. */
function react(
  { db, clock }: Environment,
  userId: string,
  things: ReturnType<typeof findThings>,
  choose: (kind: Kind) => Tables,
  throws: Dice,
): void {
  for (const [kind, all] of Object.entries(things) as [Kind, Thing[]][]) {
    const flag = kind === 't' ? 't' : 'p'
    for (const [table, count] of Object.entries(choose(kind))) {
      const mark = table === 'views' && flag === 't' ? 'tk' : flag
      for (const { id, ref, from } of throws.sample(all, count)) {
        const at = throws.whole(from, clock.now())
        db.run(`INSERT OR IGNORE INTO ${table} VALUES (?, ?, ?, ?, ?)`, userId, mark, id, ref, at)
      }
    }
  }
}

/** What the first people of the app like and collect. The last ones to come have not found anything yet. */
export const tastes: Subsystem = {
  name: 'tastes',
  tables: 'CREATE TABLE tastes (since INTEGER)',

  mendUsers: ({ db }) => creditAuthor(db, DEMO_ACCOUNT.userId),

  // Posts and newspapers come out with time.
  keepUp(environment) {
    const { db, clock } = environment
    if (db.get('SELECT 1 FROM tastes')) return
    const things = findThings(environment)
    const people = db.all<{ user_id: string }>("SELECT user_id FROM users WHERE password = '' AND fans > 0 ORDER BY user_id LIMIT 150")
    for (const { user_id } of people) {
      const throws = dice(`tastes ${user_id}`)
      react(environment, user_id, things, () => ({ likes: throws.whole(2, 14), favourites: throws.whole(1, 9) }), throws)
    }
    react(environment, DEMO_ACCOUNT.userId, things, (kind) => ownTastes[kind], dice('tastes'))
    creditAuthor(db, DEMO_ACCOUNT.userId)
    db.run('INSERT INTO tastes VALUES (?)', clock.now())
  },
}
