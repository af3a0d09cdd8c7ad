import type {ModalName2024} from './modalNames2024'
import type {SheetProps} from './SheetProps'

/** Heights: points, or a share of the available height such as "80%". A sheet opens at the first. */
export type SnapPoints = readonly (number | string)[]

/** Options for the sheet component. */
interface GlobalSheetOptions {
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
}

/** What every sheet takes besides the properties of its view. */
interface HostParams {
  bottomSheetModalProps?: GlobalSheetOptions
  /** Screen capture is blocked while the sheet is open. */
  preventScreenshotOnModalOpen?: boolean
  /** The sheet does not hold the Android back button. */
  allowAndroidHarewareBack?: boolean
}

type ParamsByName = {
  [Name in ModalName2024]: {name: Name} & HostParams & (Name extends keyof SheetProps ? SheetProps[Name] : unknown)
}

export type GlobalSheetCreateParams<Name extends ModalName2024 = ModalName2024> = ParamsByName[Name]

/** A sheet without a name shows the current approval. */
export type UnnamedSheetParams = {name?: undefined} & HostParams & SheetProps['APPROVAL']
