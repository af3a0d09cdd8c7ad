import type {TextProps} from 'react-native'

/** Gives the properties with which a `Text` of one plain string tells into which lines it was broken. */
export type ReportLines = (onLines: (lines: string[]) => void) => Pick<TextProps, 'onLayout' | 'onTextLayout'>
