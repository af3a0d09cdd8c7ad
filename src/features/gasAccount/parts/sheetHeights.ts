import {useWindowDimensions} from 'react-native'
import {useSafeAreaInsets} from 'react-native-safe-area-context'
import {AddressItemSizes} from '@/features/accounts/AccountCard'

const LOWEST_LIST = 364
/** The handle, the title, the column heads and the room below the rows. */
const AROUND_ROWS = 132

/** Of the sheets that take most of the window. */
export const useTallSheetHeight = () => useWindowDimensions().height - 200

/** Of a sheet that fits a list of accounts. */
export function useAccountSheetHeight(rows: number, footerHeight = 0): number {
  const {bottom} = useSafeAreaInsets()
  const content = AROUND_ROWS + rows * (AddressItemSizes.itemH + AddressItemSizes.itemGap) + footerHeight + bottom
  return Math.max(LOWEST_LIST, Math.min(content, useTallSheetHeight()))
}
