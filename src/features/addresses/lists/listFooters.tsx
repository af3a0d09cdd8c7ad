/*
 * Draws what follows the rows of an address list: a card that starts adding an address, and links
 * to further kinds of address. Which links appear depends on the flags from useAccountInfo, while
 * what a press does is left to the callbacks that the caller passes in.
 */
import {useTranslation} from 'react-i18next'
import {useAccountInfo} from '@/core/accounts/list/useAccountInfo'
import {OtherAddressNav} from '@/features/accounts/OtherAddressNav'
import {Card} from '@/ui/components/Card'
import {Text} from '@/ui/components/Text'
import {RcIconAddCircle} from '@/ui/icons/addressIcons'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'

/**
 * Without `onPress` the card looks the same and a press does nothing. The wrapper around the
 * callback also keeps the press event from reaching it.
 */
export function AddAddressCard({text, onPress}: {text: string; onPress?: () => void}) {
  const {styles, colors2024} = useTheme2024({getStyle})
  return (
    <Card style={styles.card} onPress={() => onPress?.()}>
      <RcIconAddCircle width={20} height={20} color={colors2024['neutral-body']} />
      <Text style={styles.text}>{text}</Text>
    </Card>
  )
}

interface OwnAddressesFooterProps {
  onAdd?: () => void
  onOpenSafes: () => void
  onOpenWatched: () => void
}

/** Below the own addresses: adds one, and leads to the other kinds that the wallet holds. */
export function OwnAddressesFooter({onAdd, onOpenSafes, onOpenWatched}: OwnAddressesFooterProps) {
  const {t} = useTranslation()
  // Each flag gates its own link, so one, both or neither can show below the card.
  const {hasSafeAddress, hasWatchAddress} = useAccountInfo()
  return (
    <>
      <AddAddressCard text={t('page.addressDetail.addressListScreen.addAddress')} onPress={onAdd} />
      {hasSafeAddress && (
        <OtherAddressNav text={t('page.addressDetail.addressListScreen.importSafeAddress')} onPress={onOpenSafes} />
      )}
      {hasWatchAddress && (
        <OtherAddressNav text={t('page.addressDetail.addressListScreen.importWatchAddress')} onPress={onOpenWatched} />
      )}
    </>
  )
}

/**
 * `minHeight` lets the card grow past 78 when the text wraps, and `flexShrink` makes a long text
 * wrap beside the icon.
 */
const getStyle = createGetStyles2024(({colors2024}) => ({
  card: {
    minHeight: 78,
    flexDirection: 'row',
    gap: 8,
    marginBottom: 22,
    padding: 16,
    borderRadius: 20,
    backgroundColor: colors2024['neutral-bg-2'],
  },
  text: {...roundedFont(16, '700', 20), flexShrink: 1, color: colors2024['neutral-body']},
}))
