/*
 * Puts the themed handle styles on SheetHandle. Order decides who wins: the caller's style comes
 * last and overrides the standard look, while the caller's indicatorStyle comes first and only
 * adds what the later two leave open.
 */
import type {ComponentProps} from 'react'
import {useThemeStyles} from '../theme/useThemeStyles'
import {getBottomSheetHandleStyles} from './getBottomSheetHandleStyles'
import {SheetHandle} from './sheetParts'

/** A handle in the standard look, for sheets that draw theirs themselves. */
export function AppBottomSheetHandle({style, indicatorStyle, ...props}: ComponentProps<typeof SheetHandle>) {
  const {styles} = useThemeStyles(getBottomSheetHandleStyles)
  return (
    <SheetHandle
      {...props}
      style={[styles.handle, {flexDirection: 'row', alignItems: 'flex-start', justifyContent: 'center'}, style]}
      indicatorStyle={[indicatorStyle, styles.handleIndicator, {top: -6}]}
    />
  )
}
