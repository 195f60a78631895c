import { brotliDecompressSync } from 'node:zlib'
import sharp from 'sharp'
import { digest } from '../base/proofs.ts'
import { DEMO_ACCOUNT } from '../people/users.ts'
import { startServices, type RunningServices } from '../shell/startServices.ts'
import { ask } from '../shell/testRequests.ts'

let services: RunningServices
beforeAll(async () => {
  services = await startServices()
})
afterAll(() => services.close())

async function logIn(): Promise<string> {
  const { mobile, password } = DEMO_ACCOUNT
  const proof = { mobileCountryCode: '86', mobile, salt: 's', secret: digest(`s+86${mobile}${digest(password)}`) }
  return (await ask(`${services.settings.prod?.BIZ_CLIENT_URL}/biz/login/mobileLogin`, {}, proof)).json.data.accessToken
}

function upload(content: string, type: string, token = '') {
  const form = `--x\r\ncontent-disposition: form-data; name="file"; filename="a"\r\ncontent-type: ${type}\r\n\r\n${content}\r\n--x--\r\n`
  const headers = { 'content-type': 'multipart/form-data; boundary=x', token }
  return ask(`${services.urls.upload}/upload/single`, headers, Buffer.from(form, 'latin1'))
}

test('the control port answers tools of this machine, whatever they ask, and no web page', async () => {
  const { control, business } = services.urls
  const fault = { kind: 'error' }
  expect((await ask(`${control}//`)).status).toBe(404)
  expect((await ask(`${control}/faults`, { origin: 'https://a.example' }, fault)).status).toBe(403)
  expect((await ask(`${control}/requests`, { host: 'a.example' })).status).toBe(403)
  expect((await ask(`${business}/biz-client/tk-check`)).status).toBe(200)
})

test('a body that nobody needs is not read', async () => {
  const { business, upload, control } = services.urls
  const long = Buffer.alloc(13_000_000)
  const answer = (url: string) => ask(url, { 'transfer-encoding': 'chunked' }, long).catch(() => ({ status: 413 }))
  for (const url of [`${business}/biz-client/biz/like/toggle`, `${upload}/upload/single`]) expect((await answer(url)).status).toBe(413)
  expect((await ask(`${control}/requests`)).status).toBe(200)
})

test('uploads take a login and a true picture, and both picture services show it', async () => {
  const token = await logIn()
  const svg = '<svg xmlns="http://www.w3.org/2000/svg"><script>alert(1)</script></svg>'
  const gif = 'GIF89a\x01\x00\x01\x00\x00\x00\x00;'
  expect((await upload(gif, 'image/gif')).json).toMatchObject({ success: false, errMessage: '请先登录' })
  for (const type of ['image/svg+xml', 'image/png']) expect((await upload(svg, type, token)).json.success).toBe(false)

  const { path } = (await upload(gif, 'text/html', token)).json.data
  const { urls } = services
  expect(await ask(`${urls.picture}/${path}`)).toMatchObject({ text: gif, headers: { 'content-type': 'image/gif' } })
  expect((await ask(`${urls.secretPicture}//msecret-0-60x0-${path}`)).text).toMatch(/^data:image\/gif;base64,R0lGOD/)
})

test('no picture is drawn larger than a screen, and every one may be kept', async () => {
  const { headers, text } = await ask(`${services.urls.secretPicture}//msecret-0-99999x0-avatar/1.png`)
  expect(headers['cache-control']).toContain('immutable')
  expect((await sharp(Buffer.from(text.split(',')[1] ?? '', 'base64')).metadata()).width).toBe(1500)
})

test('long answers are compressed for those who can read them', async () => {
  const year = `${services.settings.prod?.KV_URL}/gr/a6/history/2025`
  const [plain, short] = [await ask(year), await ask(year, { 'accept-encoding': 'gzip, br' })]
  expect(short.headers['content-encoding']).toBe('br')
  expect(String(brotliDecompressSync(short.bytes))).toBe(plain.text)
  expect(short.bytes.length).toBeLessThan(plain.bytes.length / 5)
})
