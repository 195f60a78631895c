import { parseArgs } from 'node:util'
import { VERIFICATION_CODE } from './session.ts'
import { startServices } from './startServices.ts'
import { DEMO_ACCOUNT } from './users.ts'

const { values } = parseArgs({
  options: { port: { type: 'string' }, data: { type: 'string' }, app: { type: 'string' }, clock: { type: 'string' } },
})
const { urls } = await startServices({ ...values, port: Number(values.port ?? 0) })

console.info(`App      ${urls.app}
Control  ${urls.control}
Login    ${DEMO_ACCOUNT.mobile}, password ${DEMO_ACCOUNT.password}; every text message brings the code ${VERIFICATION_CODE}`)
