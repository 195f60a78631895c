import { readFile } from 'node:fs/promises'
import { join } from 'node:path'
import { consultationPage } from './pages/consultation.ts'
import { corpusPage } from './pages/corpus.ts'
import { customerServicePage, customerServiceTables, linesOf, takeLine } from './pages/customerService.ts'
import { formulaPage } from './pages/formulas.ts'
import { html } from './pages/html.ts'
import { invitationPage } from './pages/invitation.ts'
import { page } from './pages/page.ts'
import { roomPage } from './pages/room.ts'
import { statisticsPage } from './pages/statistics.ts'
import { toolboxPage } from './pages/toolbox.ts'
import { endpoints, FileAnswer, type Subsystem } from './router.ts'

/** The web front end: pages that the app opens inside itself, and those that links lead to. */
export const webPages: Subsystem = {
  name: 'web pages',
  tables: customerServiceTables,

  web: endpoints({
    'GET /style.css': async () =>
      new FileAnswer(await readFile(join(import.meta.dirname, 'pages', 'style.css')), 'text/css; charset=utf-8'),
    'GET /statistic/sio': statisticsPage,
    'GET /statistic/formula': formulaPage,
    'GET /consultation': consultationPage,
    'GET /toolbox': toolboxPage,
    'GET /corpus': corpusPage,
    'GET /service/': customerServicePage,
    'GET /service/lines': (call) => linesOf(call, call.query.text('visitor')),
    'POST /service/lines': takeLine,
    'GET /login': invitationPage,
    'GET /VChatRoomMainView': roomPage,
    // The app has a screen for it and never stays here.
    'GET /beauty': () => page({ title: '美女图库', body: html`<p class="note">请在 Mirevo 中打开图库</p>` }),
  }),
}
