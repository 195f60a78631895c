import { spawn } from 'node:child_process'
import { join } from 'node:path'
import { startServices } from '../services/startServices.ts'
import { root } from './webBuild.ts'

const services = await startServices({ port: 0, data: join(root, '.data') })
const bundler = spawn('expo', ['start', '--web', ...process.argv.slice(2)], {
  cwd: root,
  stdio: 'inherit',
  env: { ...process.env, EXPO_PUBLIC_SETTINGS: JSON.stringify(services.settings) },
})
bundler.on('exit', (code) => process.exit(code ?? 0))
process.on('SIGTERM', () => bundler.kill())
