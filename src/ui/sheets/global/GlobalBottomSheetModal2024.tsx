/*
 * Joins the 2024 host, its views and the 2024 look into one set of sheets. Here dragging the
 * content does not move a sheet unless the caller's options turn that on, as defaults are spread
 * before them.
 */
import {useTheme2024} from '../../theme/useTheme2024'
import {makeBottomSheetProps} from '../makeBottomSheetProps'
import {GlobalSheets} from './GlobalSheets'
import {sheetHost2024} from './sheetHosts'
import type {SheetViews} from './sheetViews'

/** Draws the global sheets of the 2024 design. Mounted once at the root. */
export function GlobalBottomSheetModal2024({views}: {views?: SheetViews}) {
  const {colors2024} = useTheme2024()
  return (
    <GlobalSheets
      host={sheetHost2024}
      views={views}
      design="2024"
      defaults={{enableContentPanningGesture: false, enableDismissOnClose: true}}
      getLook={createParams => makeBottomSheetProps({colors: colors2024, createParams})}
    />
  )
}
