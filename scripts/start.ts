import { join } from 'node:path'
import { buildWeb, root, webFolder } from './webBuild.ts'

buildWeb()
const ports = JSON.stringify({ app: Number(process.env.PORT ?? 0) })
process.argv.splice(2, 0, '--app', webFolder, '--data', join(root, '.data'), '--ports', ports)
await import('../services/shell/main.ts')
