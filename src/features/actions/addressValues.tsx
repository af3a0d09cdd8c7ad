/** Addresses as every approval shows them. */

import {useQuery} from '@tanstack/react-query'
import {useTranslation} from 'react-i18next'
import {type StyleProp, type TextStyle, View, type ViewStyle} from 'react-native'
import {useAlias} from '@/core/accounts/contacts/useAlias'
import {keyringService, whitelistService} from '@/core/container'
import {ellipsisAddress} from '@/core/foundation/format/address'
import {CopyAddressIcon} from '@/ui/accounts/CopyAddressIcon'
import {toast} from '@/ui/classic/toast'
import {Text} from '@/ui/components/Text'
import {RcIconCopyCC} from '@/ui/icons/commonIcons'
import {glyphIcon} from '@/ui/icons/glyphIcon'
import {createGetStyles} from '@/ui/theme/createGetStyles'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useThemeStyles} from '@/ui/theme/useThemeStyles'
import {useCommonStyle} from './useCommonStyle'

/**
 * Has no colour of its own, as the theme's is only known at render.
 */
const MoreIcon = glyphIcon('chevronRight', {size: 12, strokeWidth: 2.5})

interface AddressProps {
  address: string
  style?: StyleProp<ViewStyle>
}

/** It takes no press itself: `ViewMore` around it does. */
export function Address({address, hasDetails = true, style}: AddressProps & {hasDetails?: boolean}) {
  const {styles, colors} = useThemeStyles(getStyles)
  // The chevron hints that a press opens more, so pass `hasDetails` as false where nothing around
  // the pill reacts.
  return (
    <View style={[styles.pill, style]}>
      <Text style={styles.address}>{ellipsisAddress(address)}</Text>
      {hasDetails && <MoreIcon color={colors['neutral-foot']} />}
    </View>
  )
}

export function AddressWithCopy({address, iconWidth = 12, style}: AddressProps & {iconWidth?: number}) {
  const {t} = useTranslation()
  const {styles} = useThemeStyles(getStyles)
  // The text is shortened, but the copy control gets the full address. `iconWidth` changes the
  // icon and not its 16 by 16 box: the default 12 leaves 4 points free, and more than 16 would
  // overflow.
  return (
    <View style={[styles.line, style]}>
      <Text style={styles.address}>{ellipsisAddress(address)}</Text>
      <CopyAddressIcon
        address={address}
        onToastSucess={() => toast.success(t('global.copied'))}
        style={styles.copy}
        icon={({iconColor}) => <RcIconCopyCC width={iconWidth} height={iconWidth} color={iconColor} />}
      />
    </View>
  )
}

/** Says that an address is one of the wallet's own. Of any other it says nothing. */
export function KnownAddress({address, textStyle}: {address: string; textStyle?: StyleProp<TextStyle>}) {
  const {t} = useTranslation()
  // Keyed by address, so a new address starts its own lookup and views of the same one share the
  // result.
  const {data: known} = useQuery({
    queryKey: ['knownAddress', address],
    // Both answers are returned as one object, so the text below is never chosen from half of
    // them.
    queryFn: async () => ({
      isInWallet: await keyringService.hasAddress(address),
      isOnWhitelist: whitelistService.isInWhiteList(address),
    }),
  })
  // Covers three cases: the lookup is still running, it failed, or the wallet does not hold the
  // address. An address that is on the whitelist but not in the wallet therefore shows nothing;
  // the whitelist only picks the wording for the wallet's own.
  if (!known?.isInWallet) return null
  return (
    <Text style={textStyle}>
      {t(known.isOnWhitelist ? 'page.connect.onYourWhitelist' : 'page.signTx.importedAddress')}
    </Text>
  )
}

export function AccountAlias({address}: {address?: string}) {
  const {secondaryText} = useCommonStyle()
  // Runs before the check for a missing address, because hooks must be called in the same order on
  // every render. It therefore has to accept undefined.
  const [alias] = useAlias(address)
  if (!address) return null
  return (
    <Text numberOfLines={1} style={secondaryText}>
      {alias}
    </Text>
  )
}

/**
 * The pill's radius is far larger than half its height, which gives it fully round ends whatever
 * the text size.
 */
const getStyles = createGetStyles(colors => ({
  line: {flexDirection: 'row', alignItems: 'center', gap: 4},
  pill: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 2,
    paddingHorizontal: 6,
    paddingVertical: 3,
    borderWidth: 0.5,
    borderRadius: 100,
    borderColor: colors['neutral-line'],
  },
  address: {...roundedFont(14, '500', 17), color: colors['neutral-title1']},
  copy: {width: 16, height: 16, alignItems: 'flex-end', justifyContent: 'center'},
}))
