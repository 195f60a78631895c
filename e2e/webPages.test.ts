import assert from 'node:assert/strict'
import { test } from 'node:test'
import { openWorld, type Visit } from './harness.ts'

const world = await openWorld()

/** A tool page as the app's menus open it. */
async function openPage(path: string, parameters = ''): Promise<Visit> {
  const requestUrl = encodeURIComponent(`${world.services.urls.web}${path}`)
  return world.visit(`/DORVWebView?requestUrl=${requestUrl}${parameters}`)
}

const pageIn = (visit: Visit) => visit.screen('DORVWebView').locator('iframe').contentFrame()
const heading = (visit: Visit, name: string) => pageIn(visit).getByRole('heading', { name, exact: true })
const isHome = (visit: Visit) => visit.screen('MainTab').getByRole('tab', { name: '首页' }).waitFor()

test('a link of a tool page opens a native screen, and both ways lead back', async () => {
  const visit = await openPage('/toolbox?lt=a6')
  await pageIn(visit).getByRole('link', { name: '美女图库' }).click()
  await visit.screen('BeautyGallery').waitFor()

  await visit.page.goBack()
  await heading(visit, '工具宝箱').waitFor()
  await visit.screen('BeautyGallery').waitFor({ state: 'detached' })

  await pageIn(visit).getByRole('button', { name: '返回' }).click()
  await visit.screen('DORVWebView').waitFor({ state: 'detached' })
  await isHome(visit)
  assert.deepEqual(visit.errors, [])
})

test('a page that changes its route by itself is taken back before the native screen opens', async () => {
  const visit = await openPage('/statistic/sio?lt=hk6')
  await heading(visit, '资讯统计').waitFor()
  const place = () =>
    pageIn(visit)
      .locator('body')
      .evaluate(() => location.pathname)
  await pageIn(visit)
    .locator('body')
    .evaluate(() => history.pushState(null, '', '/beauty/'))
  await visit.screen('BeautyGallery').waitFor()
  assert.equal(await place(), '/statistic/sio')
})

test("the phone's back button leaves the page, however far the user went in it", async () => {
  const visit = await openPage('/toolbox?lt=a6')
  await pageIn(visit).getByRole('link', { name: '资讯统计' }).click()
  await pageIn(visit).getByRole('link', { name: '港彩' }).click()
  await pageIn(visit)
    .getByRole('heading', { name: /^香港彩/ })
    .waitFor()
  await visit.page.goBack()
  await visit.screen('DORVWebView').waitFor({ state: 'detached' })
  await isHome(visit)
})

test('customer service answers under the title bar of the app', async () => {
  const visit = await openPage('/service/', '&showTopNaviBar=~true')
  await pageIn(visit).getByRole('textbox').fill('请问几点开奖')
  await pageIn(visit).getByRole('button', { name: '发送' }).click()
  await pageIn(visit).getByText('澳彩每晚 21:32').waitFor()
  await visit.screen('DORVWebView').getByRole('button', { name: '返回' }).first().click()
  await isHome(visit)
})
