import type {BottomSheetBackgroundProps} from '@gorhom/bottom-sheet'
import type {FunctionComponent} from 'react'
import {StyleSheet, type ViewStyle} from 'react-native'
import type {GlobalSheetCreateParams} from '@/core/foundation/sheets/GlobalSheetCreateParams'
import type {ThemeStyleContext} from '../theme/ThemeStyleContext'
import {BackgroundComponent} from './parts/BackgroundComponent'
import {sheetShape} from './parts/sheetShape'

interface Options {
  colors: ThemeStyleContext['colors2024']
  /** Of a global sheet. */
  createParams?: GlobalSheetCreateParams
  /** "linear", "bg0", "bg1", "bg2" or "tx-page". */
  linearGradientType?: string
}

/** The look of a 2024 sheet, to be spread last onto it. */
export function makeBottomSheetProps({colors, createParams, linearGradientType}: Options) {
  const options = createParams?.bottomSheetModalProps ?? {}
  const type = linearGradientType ?? options.linearGradientType
  const showsCards =
    createParams?.name === 'SELECT_CHAIN_WITH_SUMMARY' || createParams?.name === 'SELECT_CHAIN_WITH_DISTRIBUTE'
  const backgroundColor = handleColor(showsCards ? 'bg0' : type, colors)
  return {
    style: StyleSheet.flatten<ViewStyle>([sheetShape, options.style]),
    handleStyle: StyleSheet.flatten<ViewStyle>([{backgroundColor, paddingTop: 10, height: 36}, options.handleStyle]),
    handleIndicatorStyle: StyleSheet.flatten<ViewStyle>([
      {backgroundColor: colors['neutral-line'], height: 6, width: 50},
      options.handleIndicatorStyle,
    ]),
    // Seen while the sheet opens: the gradient comes after that.
    backgroundStyle: {backgroundColor},
    backgroundComponent: backgroundOfType(type),
  }
}

function handleColor(type: string | undefined, colors: Options['colors']) {
  switch (type) {
    case undefined:
    case 'linear':
    case 'bg1':
      return colors['neutral-bg-1']
    case 'bg0':
      return colors['neutral-bg-0'] ?? colors['neutral-bg-1']
    default:
      return colors['neutral-bg-2']
  }
}

type Background = FunctionComponent<BottomSheetBackgroundProps>

const backgrounds = new Map<string | undefined, Background>()

/** One component for each type: a new one with every call would be drawn anew each time the sheet is. */
function backgroundOfType(type: string | undefined): Background {
  const known = backgrounds.get(type)
  if (known) return known
  const background: Background = props => <BackgroundComponent {...props} type={type} />
  backgrounds.set(type, background)
  return background
}
