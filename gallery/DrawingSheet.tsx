import type { ComponentType } from 'react'
import type { DrawingProps } from '@/components/drawing/createDrawing'
import { choice } from './example'
import { InputPanel } from './InputPanel'
import { colours } from './look'
import { NamedGrid } from './NamedGrid'
import { PictureBackground, background, PICTURE_SIZE } from './PictureBackground'
import { useInputs } from './useInputs'

const modules = require.context('../src/components/drawing', false, /^\.\/(?!LayerShape)[A-Z]\w*\.tsx?$/)
const nameOf = (file: string): string => file.replace(/^\.\/|\.tsx?$/g, '')

const drawings = new Map(
  modules.keys().map((file) => [nameOf(file), modules<Record<string, ComponentType<DrawingProps>>>(file)[nameOf(file)]!]),
)

export const drawingNames = [...drawings.keys()]

const widths = { '20': 20, '32': 32, picture: PICTURE_SIZE }
const tints = { own: undefined, green: colours.accent, white: '#fff' }

export function DrawingSheet({ names }: { names: readonly string[] }) {
  const inputState = useInputs({
    width: choice('picture', '32', '20'),
    color: choice('own', 'green', 'white'),
    background,
  })
  const { values } = inputState
  return (
    <>
      <InputPanel {...inputState} />
      <NamedGrid
        names={names}
        render={(name) => {
          const Drawing = drawings.get(name)!
          return (
            <PictureBackground kind={values.background}>
              <Drawing width={widths[values.width]} color={tints[values.color]} />
            </PictureBackground>
          )
        }}
      />
    </>
  )
}
