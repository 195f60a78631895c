import type { ReactNode } from 'react'

export type Choice<Option extends string = string> = { options: readonly Option[] }

/** An input with a few fixed values; the first one holds at the start. */
export const choice = <Option extends string>(...options: Option[]): Choice<Option> => ({ options })

/** What can be switched, each with its value at the start. */
export type Inputs = Record<string, string | number | boolean | Choice>

export type Values<Wanted extends Inputs> = {
  [Name in keyof Wanted]: Wanted[Name] extends Choice<infer Option>
    ? Option
    : Wanted[Name] extends string
      ? string
      : Wanted[Name] extends number
        ? number
        : boolean
}

export type Example = {
  name: string
  inputs: Inputs
  draw: (values: Values<Inputs>) => ReactNode
}

export const example = <Wanted extends Inputs>(name: string, inputs: Wanted, draw: (values: Values<Wanted>) => ReactNode): Example => ({
  name,
  inputs,
  draw: draw as Example['draw'],
})
