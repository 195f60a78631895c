import { join } from 'node:path'
import { buildWeb, root, webFolder } from './webBuild.ts'

buildWeb()
process.argv.splice(2, 0, '--app', webFolder, '--data', join(root, '.data'), '--port', process.env.PORT ?? '0')
await import('../services/main.ts')
