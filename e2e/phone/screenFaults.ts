import { strayWords } from '../strayWords.ts'
import { findViews, textOf, type View } from './NativeViews.ts'

const lists = ['RCTScrollView', 'AndroidHorizontalScrollView']
const texts = ['RCTText', 'RCTVirtualText']

/** Tabs keep their screens beside each other, and the keyboard of one is no matter of the others. */
const hasField = (view: View): boolean =>
  view.name === 'AndroidTextInput' || view.children.some((child) => child.name !== 'RNSScreen' && hasField(child))

/** What a phone makes worse of a screen than a browser does, and whether it says that it has failed. */
export function faultsOf(view: View, hasKeyboard = hasField(view)): string[] {
  const { name, children, fiber } = view
  const isList = lists.includes(name)
  const has = (test: (inside: View) => boolean): boolean => findViews(test, children).length > 0
  const isStuck = ({ name: other, props }: View) => other === name && !props.nestedScrollEnabled && props.scrollEnabled !== false
  const taps = fiber.stateNode.canonical?.currentProps.keyboardShouldPersistTaps ?? 'never'

  const faults = {
    'it has failed': name === 'RCTText' && textOf(view).startsWith('加载失败'),
    'a word that no user should read': name === 'RCTText' && strayWords.test(textOf(view)),
    'a text outside of a text element': !texts.includes(name) && children.some((child) => child.name === 'RCTRawText'),
    'a list inside that no finger can scroll': isList && has(isStuck),
    'two taps needed while the keyboard is open':
      isList && hasKeyboard && taps === 'never' && has(({ props }) => props.accessible === true),
  }
  return [
    ...Object.entries(faults).flatMap(([fault, isThere]) => (isThere ? `${fault}: ${textOf(view).slice(0, 60)}` : [])),
    ...children.flatMap((child) => faultsOf(child, child.name === 'RNSScreen' ? hasField(child) : hasKeyboard)),
  ]
}
