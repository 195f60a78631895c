import { CHART_HEIGHT } from './chartOf'

/** Only scripts that bear it run. */
const nonce = Math.random().toString(36).slice(2)

/**
 * A page that hears the chart script first, and then what to draw: {width, option} as JSON. So it can get ready
 * before its data are there, and nothing that a service sent stands in its text. It may load nothing.
 */
export const chartPage = `<!doctype html>
<html lang="zh">
<head>
<meta charset="utf-8">
<meta http-equiv="Content-Security-Policy" content="default-src 'none'; script-src 'nonce-${nonce}'; style-src 'unsafe-inline'">
<meta name="viewport" content="width=device-width, initial-scale=1.0, maximum-scale=1.0, minimum-scale=1.0, user-scalable=no">
<style>
body { margin: 0; background: #fff; overflow-x: auto; overflow-y: hidden; scrollbar-width: none }
#main { height: ${CHART_HEIGHT}px }
</style>
</head>
<body>
<div id="main"></div>
<script nonce="${nonce}">
const main = document.getElementById('main')
let chart

function start(chartScript) {
  document.head.append(Object.assign(document.createElement('script'), { nonce: '${nonce}', textContent: chartScript }))
  // More pixels can't be told apart, and a wide chart would take a phone's memory.
  chart = echarts.init(main, null, { devicePixelRatio: Math.min(2, devicePixelRatio) })
  addEventListener('resize', () => chart.resize())
}

function draw({ width, option }) {
  main.style.width = width + 'px'
  chart.resize()
  chart.setOption(option, true)
  scrollTo(0, 0)
}

addEventListener('message', ({ data }) => (chart ? draw(JSON.parse(data)) : start(data)))
</script>
</body>
</html>`
