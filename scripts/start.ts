import { spawn } from 'node:child_process'
import { join } from 'node:path'
import { buildWeb, root, webFolder } from './webBuild.ts'

buildWeb()
const options = ['--app', webFolder, '--data', join(root, '.data'), '--port', process.env.PORT ?? '0', ...process.argv.slice(2)]
spawn('node', [join(root, 'services', 'main.ts'), ...options], { stdio: 'inherit' })
