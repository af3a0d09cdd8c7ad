/** A text input inside a bottom sheet, which keeps the sheet above the keyboard. */
export {BottomSheetTextInput as SheetTextInput} from '@gorhom/bottom-sheet'
