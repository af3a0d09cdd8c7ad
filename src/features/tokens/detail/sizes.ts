export const TOKEN_DETAIL_HISTORY_SIZES = {
  /** The sheet's share of the window's height. */
  sheetModalHorizontalPercentage: 0.8,
  horizontalPadding: 20,
  buttonGap: 12,
  containerPt: 8,
  headerHeight: 100,
  headerTokenLogo: 24,
  opButtonHeight: 40,
} as const
