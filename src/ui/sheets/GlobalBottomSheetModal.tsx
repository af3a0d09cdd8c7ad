import {useTheme2024} from '../theme/useTheme2024'
import {GlobalSheets} from './GlobalSheets'
import {makeClassicalBottomSheetProps} from './makeClassicalBottomSheetProps'
import {classicSheetHost} from './sheetHosts'

/** Draws the classic global sheets. Mounted once at the root, before the 2024 ones. */
export function GlobalBottomSheetModal() {
  const {colors, colors2024, isLight} = useTheme2024()
  return (
    <GlobalSheets
      host={classicSheetHost}
      design="classic"
      defaults={{enableContentPanningGesture: true}}
      getLook={params => makeClassicalBottomSheetProps({params, colors, colors2024, isLight})}
    />
  )
}
