import {type ComponentType, useState} from 'react'
import {NextInput, type NextInputProps} from '@/ui/components/NextInput'

/** The words have no valid checksum. Two blanks follow the fourth. */
const SAMPLE_PHRASE = 'apple river stone cloud  table green horse paper light music ocean bread'

export const SampleInput = wrapSampleInput(NextInput)
export const SamplePassword = wrapSampleInput(NextInput.Password)
export const SampleTextArea = wrapSampleInput(NextInput.TextArea, {initialSampleValue: SAMPLE_PHRASE})

/** A field that keeps its own text. A value among its `inputProps` is only the first one. */
function wrapSampleInput<Props extends NextInputProps>(
  Component: ComponentType<Props>,
  {initialSampleValue = 'zozaruzazav'} = {},
) {
  return function SampleInput(props: Props) {
    const [value, onChangeText] = useState(props.inputProps?.value ?? initialSampleValue)
    return <Component {...props} inputProps={{...props.inputProps, value, onChangeText}} />
  }
}
