import type { Dice } from './dice.ts'
import { zodiacs } from './numberAttributes.ts'

const openings = [
  '图中{A}的位置很明显，这期跟一注{A}',
  '细看右上角，{A}和{B}都有影子',
  '上期就是看这张图中的，继续支持',
  '个人看好{W}，这期重点留意',
  '感谢分享，收藏了慢慢研究',
  '这期字面看像{A}，反过来想其实是{B}',
  '我算出来也是{H}头，和图纸对上了',
  '有没有高手解一下中间那句诗？',
  '{A}、{B}二选一，纠结中……',
  '画得真精致，每天都来看一看',
  '我偏向大数，{N}尾值得防一手',
  '看了十年图纸，这一张最有意思',
  '五行看金水，个人倾向{A}',
  '新手报到，请各位老师多指教',
  '{W}加{A}，简单直接',
  '图里一共藏了几只{A}？我数到三只',
]

const answers = [
  '我也是这么看的',
  '有道理，学习了',
  '我觉得更像{B}',
  '讲得真细，又学到一招',
  '理性参考，开心就好',
  '同问，坐等高手',
  '{W}我也看好',
  '再看看左下角，还有一处提示',
  '谢谢解答！',
  '不一定，{A}我就不太看好',
]

const solutionStarts = [
  '本期图中主角手指<b>{A}</b>的方向，配合标题四字，首选{A}、{B}两肖。',
  '先看画面：一老一少，一静一动，静者为{A}，动者为{B}。',
  '诗句末字拆开来看，左边是{A}的偏旁，右边暗合{H}头。',
]

const solutionLines = [
  '波色方面个人更看好{W}，可以作为主攻方向。',
  '图中一共出现了{N}盏灯笼，对应{N}尾，这是编者常用的暗示手法。',
  '五行方面金生水旺，与{A}的属性相合，{B}作为防守。',
  '综合以上几点，还是{A}、{B}两肖，尾数重点看{N}。',
  '以上只是个人看图心得，仅供参考，祝各位彩友好运。',
]

/** Puts animals, a colour, a head and a tail into a text, the same ones all through. */
function fill(text: string, { sample, pick, whole }: Dice): string {
  const [first = '', second = ''] = sample(zodiacs, 2)
  const words: Record<string, string> = {
    A: first,
    B: second,
    W: pick(['红波', '蓝波', '绿波']),
    N: String(whole(1, 9)),
    H: String(whole(0, 4)),
  }
  return text.replace(/\{(\w)\}/g, (_, name: string) => words[name] ?? '')
}

export const commentText = (dice: Dice): string => fill(dice.pick(openings), dice)

export const answerText = (dice: Dice): string => fill(dice.pick(answers), dice)

/** HTML; some explain at length, some in a sentence. */
export function solutionText(dice: Dice): string {
  const lines = [dice.pick(solutionStarts), ...solutionLines.slice(0, dice.pick([0, 3, 5]))]
  return fill(lines.map((line) => `<p>${line}</p>`).join(''), dice)
}
