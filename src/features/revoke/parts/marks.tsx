/** The small signs on cards and rows. */

import {useTranslation} from 'react-i18next'
import {View} from 'react-native'
import {Text} from '@/ui/components/Text'
import {RcIconHasCheckbox, RcIconNoCheck, RcIconWarningCC} from '@/ui/icons/commonIcons'
import {glyphIcon} from '@/ui/icons/glyphIcon'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'

const PartialCheckbox = glyphIcon('squareMinus')

/**
 * Draws the state it is given and handles no taps; the touchable around it does that.
 */
export function SelectionCheckbox({
  isSelectedAll,
  isSelectedPartial,
}: {
  isSelectedAll: boolean
  isSelectedPartial?: boolean
}) {
  const {colors2024} = useTheme2024()
  // `isSelectedAll` wins if both flags are set. With neither, the empty box is drawn in the
  // neutral colour; leaving out `isSelectedPartial` counts as not partial.
  const Box = isSelectedAll ? RcIconHasCheckbox : isSelectedPartial ? PartialCheckbox : RcIconNoCheck
  const color = colors2024[isSelectedAll || isSelectedPartial ? 'blue-default' : 'neutral-secondary']
  return <Box width={24} height={24} color={color} />
}

/**
 * Tells a single NFT from a whole collection. Callers derive the flag from whether the item has an
 * `nftToken`.
 */
export function ApprovalNFTBadge({isSingle}: {isSingle: boolean}) {
  const {t} = useTranslation()
  return <Tag text={isSingle ? 'NFT' : t('page.signTx.collectionTitle')} />
}

export function Permit2Badge() {
  const {t} = useTranslation()
  return <Tag text={t('page.approvals.viaPermit2')} />
}

/**
 * The common frame of both badges. Its text is held to one line, so a long translation is cut
 * instead of making the card taller.
 */
function Tag({text}: {text: string}) {
  const {styles} = useTheme2024({getStyle})
  return (
    <View style={styles.tag}>
      <Text numberOfLines={1} style={styles.tagText}>
        {text}
      </Text>
    </View>
  )
}

/** It points at the contract above it. */
export function RiskBubble({text}: {text: string | undefined}) {
  const {styles, colors2024} = useTheme2024({getStyle})
  // The arrow comes first and the bubble directly below it, with no gap, so in their shared colour
  // they look like one shape.
  return (
    <View>
      <View style={styles.arrow} />
      <View style={styles.bubble}>
        <RcIconWarningCC width={16} height={16} color={colors2024['red-default']} />
        <Text style={styles.warning}>{text}</Text>
      </View>
    </View>
  )
}

/**
 * `arrow` has no content, so its borders alone form it: none at the top, transparent ones at the
 * sides and a coloured one at the bottom leave a triangle 12 wide and 6 high that points up. Its
 * colour must stay that of the `bubble` background. `alignSelf` keeps `tag` as wide as its text,
 * up to the full width.
 */
const getStyle = createGetStyles2024(({colors2024}) => ({
  tag: {
    alignSelf: 'flex-start',
    maxWidth: '100%',
    paddingHorizontal: 6,
    borderRadius: 4,
    borderWidth: 1,
    borderColor: colors2024['neutral-info'],
  },
  tagText: {...roundedFont(12, '500', 16), color: colors2024['neutral-body']},
  arrow: {
    alignSelf: 'center',
    borderWidth: 6,
    borderTopWidth: 0,
    borderColor: 'transparent',
    borderBottomColor: colors2024['red-light-2'],
  },
  bubble: {flexDirection: 'row', gap: 6, padding: 8, borderRadius: 8, backgroundColor: colors2024['red-light-2']},
  warning: {...roundedFont(13, '500', 16), flex: 1, color: colors2024['neutral-title-1']},
}))
