/** Heights: points, or a share of the available height such as "80%". A sheet opens at the first. */
export type SnapPoints = readonly (number | string)[]

/** Options for the sheet component. Those that are not named here reach it unchanged. */
export interface GlobalSheetOptions {
  snapPoints?: SnapPoints
  enablePanDownToClose?: boolean
  enableContentPanningGesture?: boolean
  enableDismissOnClose?: boolean
  /** The sheet takes the height of its content. */
  enableDynamicSizing?: boolean
  maxDynamicContentSize?: number
  /** The view scrolls inside the sheet. */
  useBottomSheetScrollView?: boolean
  linearGradientType?: string
  style?: object
  handleStyle?: object
  handleIndicatorStyle?: object
  /** Runs after the host has handled a dismissal by the person, not after a removal. */
  onDismiss?: () => void
  [option: string]: unknown
}

export interface GlobalSheetCreateParams {
  /** Sheet name; "APPROVAL" when absent. */
  name?: string
  bottomSheetModalProps?: GlobalSheetOptions
  /** Screen capture is blocked while the sheet is open. */
  preventScreenshotOnModalOpen?: boolean
  /** The sheet does not hold the Android back button. */
  allowAndroidHarewareBack?: boolean
  /** Everything else is a property of the view. */
  [viewProperty: string]: unknown
}
