/*
 * Draws the two parts of an address confirmation: the full address in a bubble, and a card with
 * the recipient's icon, its name and, where one applies, a coloured tag. Both keep their frame
 * while `loading` is set and only swap the content. The card takes its tag from useTag, which
 * prefers a deposit exchange to the kind of account, and getBrandColors turns the tag's brand into
 * colours. One themed style sheet at the end serves both.
 */
import {useTranslation} from 'react-i18next'
import {View} from 'react-native'
import type {Account} from '@/core/accounts/Account'
import type {AddrDescription} from '@/core/foundation/api/records/addresses'
import {ellipsisAddress, spellAddress} from '@/core/foundation/format/address'
import {accountKind} from '@/core/keyring/accountKinds'
import {KEYRING_CLASS} from '@/core/keyring/keyringTypes'
import {getBrandColors} from '@/core/recipients/brandColors'
import {useWhitelist} from '@/core/recipients/useWhitelist'
import {translateMessage} from '@/i18n'
import {Skeleton} from '@/ui/components/Skeleton'
import {Text} from '@/ui/components/Text'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {RecipientIcon} from '../rows/RecipientSummary'

/** The whole address in a speech bubble, with its two ends standing out. */
export function AddressPopover({address: entered, loading}: {address: string; loading: boolean}) {
  const {styles} = useTheme2024({getStyle})
  // The slices below need at least 14 characters, or the two bold ends would overlap. A string of
  // 42 is split into 8, 28 and 6.
  const address = spellAddress(entered)
  return (
    <View style={styles.bubble}>
      {!loading && (
        <Text style={styles.address}>
          <Text style={styles.end}>{address.slice(0, 8)}</Text>
          {address.slice(8, -6)}
          <Text style={styles.end}>{address.slice(-6)}</Text>
        </Text>
      )}
      <View style={styles.arrow} />
    </View>
  )
}

interface AddressSourceProps {
  account: Account
  addressDesc?: AddrDescription
  loading: boolean
}

/** Whose address it is, as far as the wallet knows. */
export function AddressSource({account, addressDesc, loading}: AddressSourceProps) {
  const {styles, isLight} = useTheme2024({getStyle})
  const {isAddrOnWhitelist} = useWhitelist()
  // useTag calls a hook, so it has to run above the early return for loading. Below it, the number
  // of hooks would change between renders.
  const tag = useTag(account, addressDesc?.cex)
  if (loading) {
    return (
      <View style={styles.card}>
        <Skeleton width={46} height={46} borderRadius={12} />
        <View style={styles.texts}>
          <Skeleton width={150} height={20} />
          <Skeleton width={90} height={18} />
        </View>
      </View>
    )
  }
  // Without a tag the colours are looked up but go unused, because the tag's Text is left out.
  const {brandColor, brandBg} = getBrandColors(tag?.brand ?? '', isLight)
  return (
    <View style={styles.card}>
      <RecipientIcon account={account} cex={addressDesc?.cex} inWhiteList={isAddrOnWhitelist(account.address)} />
      <View style={styles.texts}>
        <Text numberOfLines={1} style={styles.name}>
          {account.aliasName || ellipsisAddress(account.address)}
        </Text>
        {tag ? <Text style={[styles.tag, {color: brandColor, backgroundColor: brandBg}]}>{tag.text}</Text> : null}
      </View>
    </View>
  )
}

/**
 * The exchange is checked first, so even a watched account gets a tag if its address takes
 * deposits for an exchange. Without such an exchange a watched account has no tag. `brand` is the
 * key for the colours, `text` is what the person reads.
 */
function useTag({type, brandName}: Account, cex: AddrDescription['cex']) {
  const {t} = useTranslation()
  if (cex?.id && cex.is_deposit) {
    return {brand: cex.id, text: `${cex.name || cex.id} ${t('page.confirmAddress.dexNameTail')}`}
  }
  if (type === KEYRING_CLASS.WATCH) return undefined
  // A type that accountKind has no name for falls back to the account's own brandName.
  return {
    brand: type,
    text: `${translateMessage(accountKind(type)?.name ?? brandName)} ${t('page.confirmAddress.brandNameTail')}`,
  }
}

/**
 * The bubble's minimum of 72 is two lines of 22 plus a padding of 14 above and below, so at the
 * normal font size it is as high while loading as with two lines of address. In the card the icon
 * needs 46, and with padding and border that makes 76, which is under its minimum of 78. Skeleton
 * and content therefore come out equally high.
 */
const getStyle = createGetStyles2024(({colors2024}) => ({
  bubble: {
    minHeight: 72,
    alignItems: 'center',
    justifyContent: 'center',
    paddingVertical: 14,
    borderRadius: 16,
    backgroundColor: colors2024['neutral-bg-2'],
  },
  // On any phone its two lines are about as long.
  address: {...roundedFont(17, '500', 22), maxWidth: 230, textAlign: 'center', color: colors2024['neutral-body']},
  end: {...roundedFont(17, '800', 22), color: colors2024['neutral-title-1']},
  arrow: {
    position: 'absolute',
    bottom: -6,
    left: '20%',
    width: 14,
    height: 14,
    borderRadius: 2,
    transform: [{rotate: '45deg'}],
    backgroundColor: colors2024['neutral-bg-2'],
  },
  card: {
    minHeight: 78,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    padding: 14,
    borderWidth: 1,
    borderRadius: 16,
    borderColor: colors2024['neutral-line'],
  },
  texts: {flex: 1, gap: 4},
  name: {...roundedFont(17, '700', 22), color: colors2024['neutral-title-1']},
  tag: {
    ...roundedFont(12, '700', 16),
    alignSelf: 'flex-start',
    overflow: 'hidden',
    paddingVertical: 2,
    paddingHorizontal: 6,
    borderRadius: 6,
  },
}))
