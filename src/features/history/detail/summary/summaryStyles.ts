/*
 * Holds the styles for the large card, the swap boxes and the list of AssetSummary. `gain` and
 * `plain` change only a colour, so they must come after the text style they adjust.
 */
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'

/**
 * Used for both token logos and NFT thumbnails, which keeps the texts of all rows aligned.
 */
export const LIST_PICTURE_SIZE = 33
/**
 * Half of it, 22.5, is the negative margin that centres the mark on the gap between the boxes, and
 * also the radius that makes it round. With `top` at 19 its middle lies at 41.5, about level with
 * the 42-point pictures that start after a padding of 20. It lets touches through to the boxes
 * beneath.
 */
const SWAP_MARK_SIZE = 45

export const getSummaryStyles = createGetStyles2024(({colors2024, isLight}) => ({
  large: {
    minHeight: 92,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 14,
    paddingHorizontal: 16,
    paddingVertical: 12,
  },
  walletMark: {right: -4, bottom: -4},
  texts: {flex: 1, gap: 2},
  largeText: {...roundedFont(22, '800', 28), color: colors2024['neutral-title-1']},
  text: {...roundedFont(16, '700', 20), flexShrink: 1, color: colors2024['neutral-title-1']},
  note: {...roundedFont(14, '500', 18), textAlign: 'left', color: colors2024['neutral-foot']},
  plain: {color: colors2024['neutral-title-1']},
  gain: {color: colors2024['green-default']},
  faded: {opacity: 0.3},

  swap: {flexDirection: 'row', gap: 8},
  box: {flex: 1, alignItems: 'center', gap: 12, paddingHorizontal: 12, paddingTop: 20, paddingBottom: 16},
  centred: {textAlign: 'center'},
  swapMark: {
    position: 'absolute',
    top: 19,
    left: '50%',
    marginLeft: -SWAP_MARK_SIZE / 2,
    width: SWAP_MARK_SIZE,
    height: SWAP_MARK_SIZE,
    borderRadius: SWAP_MARK_SIZE / 2,
    alignItems: 'center',
    justifyContent: 'center',
    pointerEvents: 'none',
    backgroundColor: colors2024[isLight ? 'neutral-bg-2' : 'neutral-bg-1'],
  },

  list: {paddingVertical: 8},
  listTitle: {paddingHorizontal: 16, paddingTop: 8, paddingBottom: 4},
  listRow: {flexDirection: 'row', alignItems: 'center', gap: 10, paddingHorizontal: 16, paddingVertical: 8},
  listTexts: {
    flex: 1,
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'space-between',
    columnGap: 8,
  },
  thumbnail: {width: LIST_PICTURE_SIZE, height: LIST_PICTURE_SIZE, borderRadius: 6},
}))
