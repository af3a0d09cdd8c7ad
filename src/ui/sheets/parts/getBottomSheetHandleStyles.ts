import {createGetStyles} from '../../theme/createGetStyles'

/** The standard look of a sheet's top. */
export const getBottomSheetHandleStyles = createGetStyles(colors => ({
  handle: {
    height: 20,
    backgroundColor: colors['neutral-bg-1'],
    borderTopLeftRadius: 20,
    borderTopRightRadius: 20,
  },
  handleIndicator: {backgroundColor: colors['neutral-line'], height: 5, width: 44},
  title: {
    fontSize: 20,
    lineHeight: 23,
    fontWeight: '500',
    color: colors['neutral-title-1'],
    marginBottom: 16,
    paddingTop: 24,
    paddingHorizontal: 20,
    textAlign: 'center',
  },
}))
