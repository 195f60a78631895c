import type { Environment, Subsystem } from './router.ts'

/** Makes and fills the tables that are missing or have changed their shape. */
export function fillTables(subsystems: Subsystem[], environment: Environment): void {
  const { db } = environment
  db.execute('CREATE TABLE IF NOT EXISTS filled (name TEXT PRIMARY KEY, tables TEXT)')
  db.transaction(() => {
    let areUsersNew = false
    for (const { name, tables = '', seed, mendUsers } of subsystems) {
      if (db.get<{ tables: string }>('SELECT tables FROM filled WHERE name = ?', name)?.tables === tables) {
        if (areUsersNew) mendUsers?.(environment)
        continue
      }
      for (const [, kind, object] of tables.matchAll(/CREATE (TABLE|VIEW) (\w+)/g)) db.execute(`DROP ${kind} IF EXISTS ${object}`)
      db.execute(tables)
      seed?.(environment)
      areUsersNew ||= name === 'users'
      db.run('INSERT OR REPLACE INTO filled VALUES (?, ?)', name, tables)
    }
  })
  keepUp(subsystems, environment)
}

/** One transaction, since a second copy of the services may use the same data. */
export function keepUp(subsystems: Subsystem[], environment: Environment): void {
  environment.db.transaction(() => subsystems.forEach((subsystem) => subsystem.keepUp?.(environment)))
}
