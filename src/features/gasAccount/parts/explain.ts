/*
 * Opens a global sheet with a text, an optional title and one button that closes it.
 */
import {
  createGlobalBottomSheetModal2024,
  removeGlobalBottomSheetModal2024,
} from '@/core/foundation/sheets/globalSheets2024'

interface Explanation {
  title?: string
  text: string
  buttonTitle: string
}

/** Opens a short sheet that gives a reason. */
export function explain({title, text, buttonTitle}: Explanation) {
  // The button's handler may use `id` although it is still being assigned here, because it runs on
  // a later press. A title makes the sheet 40 higher.
  const id: string = createGlobalBottomSheetModal2024({
    name: 'DESCRIPTION',
    title,
    sections: [{description: text}],
    sectionStyle: {marginTop: 16},
    nextButtonProps: {title: buttonTitle, onPress: () => removeGlobalBottomSheetModal2024(id)},
    bottomSheetModalProps: {
      snapPoints: [title ? 300 : 260],
      enableContentPanningGesture: true,
      enablePanDownToClose: true,
    },
  })
}
