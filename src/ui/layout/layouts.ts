import {Dimensions} from 'react-native'

/** Fixed sizes in points that screens, sheets and lists share. */
export const ScreenLayouts = {
  headerAreaHeight: 56,
  bottomBarHeight: 60,
  dappWebViewControlHeaderHeight: 44,
  defaultWebViewNavBottomSheetHeight: 92,
}

export const ModalLayouts = {
  /** Where tall bottom sheets open. */
  defaultHeightPercentText: '80%',
  titleTopOffset: 8,
}

export const ScreenWithAccountSwitcherLayouts = {
  /** What a switcher sheet leaves free of the window. */
  modalBottomSpace: 200,
}

/** Size of the header's title. */
export const DEFAULT_NAVBAR_FONT_SIZE = 18

/** Height of a token row. */
export const ASSETS_ITEM_HEIGHT_NEW = 74

/** Height of the row of a DeFi position. */
export const DEFI_ITEM_HEIGHT = 120
export const ASSETS_SECTION_HEADER = 36
/** Between the rows of asset lists. */
export const ASSETS_SEPARATOR_HEIGHT = 8
/** What stands in place of an empty token list. */
export const TOKEN_EMPTY_ROW_HIGHT = 434
export const ASSETS_EMPTY_ROW_HIGHT = 186

export const HEADER_TOP_AREA_HEIGHT = 250
export const HEADER_CHART_HEIGHT = 205
/** The home header grows by it while there is no connection. */
export const ALERT_HEIGHT = 65
export const SWITCH_HEADER_HEIGHT = 58

/** Two of them stand side by side. */
export const DEFI_CARD_WIDTH = (Dimensions.get('window').width - 32 - 12) / 2
