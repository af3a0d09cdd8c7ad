/*
 * Joins the classic host, its views and the classic look into one set of sheets. Until `views` is
 * given, no sheet is drawn. Dragging the content moves a sheet unless the caller's options say
 * otherwise.
 */
import {useTheme2024} from '../../theme/useTheme2024'
import {GlobalSheets} from './GlobalSheets'
import {makeClassicalBottomSheetProps} from './makeClassicalBottomSheetProps'
import {classicSheetHost} from './sheetHosts'
import type {SheetViews} from './sheetViews'

/** Draws the classic global sheets. Mounted once at the root, before the 2024 ones. */
export function GlobalBottomSheetModal({views}: {views?: SheetViews}) {
  const {colors, colors2024, isLight} = useTheme2024()
  return (
    <GlobalSheets
      host={classicSheetHost}
      views={views}
      design="classic"
      defaults={{enableContentPanningGesture: true}}
      getLook={params => makeClassicalBottomSheetProps({params, colors, colors2024, isLight})}
    />
  )
}
