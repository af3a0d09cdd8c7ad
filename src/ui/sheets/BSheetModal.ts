/** The name under which the component kit offers the app's sheet. */
export {AppBottomSheetModal as BSheetModal} from './AppBottomSheetModal'
