/*
 * Shows where a token lives: the chain's icon with either the chain's name or a shortened contract
 * address. Two checks decide what is drawn, whether the token's id is a valid hex address and
 * whether its chain is found. An address can be copied in either mode; with a link there is a
 * second press target, which opens the explorer.
 */
import {useTranslation} from 'react-i18next'
import {View} from 'react-native'
import {openTxExternalUrl} from '@/core/browser/links/openTxExternalUrl'
import {useFindChain} from '@/core/foundation/chains/useFindChain'
import {ellipsisAddress, isValidHexAddress} from '@/core/foundation/format/address'
import type {DisplayedToken} from '@/core/foundation/tokens/DisplayedToken'
import {copyText} from '@/platform/clipboard'
import {toastCopyAddressSuccess} from '@/ui/accounts/CopyAddressIcon'
import {Text} from '@/ui/components/Text'
import {TouchableView} from '@/ui/components/TouchableView'
import {useAction} from '@/ui/hooks/useAction'
import {RcIconCopyCC} from '@/ui/icons/commonIcons'
import {glyphIcon} from '@/ui/icons/glyphIcon'
import {createGetStyles} from '@/ui/theme/createGetStyles'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useThemeStyles} from '@/ui/theme/useThemeStyles'
import {ChainIconFastImage} from '@/ui/tokens/ChainIconImage'

const JumpIcon = glyphIcon('arrowUpRight', {size: 16})

/** The chain of a coin, or the contract address of a token. A press on the address copies it, or opens its page. */
export function ChainBox({token, linksToExplorer}: {token: DisplayedToken; linksToExplorer: boolean}) {
  const {t} = useTranslation()
  const {styles, colors} = useThemeStyles(getStyles)
  const chain = useFindChain({serverId: token.chain})
  const address = token._tokenId
  // An id such as "eth" fails this check, and the chain's name is shown instead of an address.
  const isContract = isValidHexAddress(address)
  // The link needs an address to open, an owner that asks for it and a chain with an explorer. If
  // one of them is missing, the address can still be copied.
  const hasLink = isContract && linksToExplorer && Boolean(chain?.scanLink)
  // Goes into just one of the two press targets: the link if there is one, else the copy button.
  // That is why a press on the text copies it only when there is no link.
  const shortAddress = <Text style={styles.text}>{ellipsisAddress(address)}</Text>
  const {run: copy} = useAction(async () => {
    // Awaited, so that a copy that fails does not bring up the success toast.
    await copyText(address)
    toastCopyAddressSuccess(address)
  })
  // Without an address and without a chain there is nothing to name. An address on an unknown
  // chain still gets its box, only without the icon. The return stands below the hooks because
  // React needs the same hooks in every render.
  if (!isContract && !chain) return null

  return (
    <View style={[styles.line, styles.box]}>
      {chain && <ChainIconFastImage chainServerId={token.chain} size={14} />}
      {!isContract && <Text style={styles.text}>{chain?.name}</Text>}
      {hasLink && (
        <TouchableView
          aria-label={t('page.dashboard.tokenDetail.viewInExplorer', {address: ellipsisAddress(address)})}
          hitSlop={{top: 14, bottom: 14}}
          onPress={() => openTxExternalUrl({chain, address})}
          style={[styles.line, styles.link]}
        >
          {shortAddress}
          <JumpIcon color={colors['neutral-foot']} />
        </TouchableView>
      )}
      {isContract && (
        <TouchableView
          aria-label={`${t('page.receive.copyAddress')} ${ellipsisAddress(address)}`}
          hitSlop={14}
          onPress={copy}
          style={styles.line}
        >
          {!hasLink && shortAddress}
          <RcIconCopyCC width={14} height={14} color={colors['neutral-foot']} />
        </TouchableView>
      )}
    </View>
  )
}

const getStyles = createGetStyles(colors => ({
  line: {flexDirection: 'row', alignItems: 'center', gap: 6, minWidth: 16, minHeight: 16},
  box: {paddingHorizontal: 8, paddingVertical: 6, borderRadius: 4, backgroundColor: colors['neutral-card2']},
  // Keeps clear of the copy icon's reach.
  link: {gap: 2, marginRight: 8},
  text: {...roundedFont(12, '500', 16), color: colors['neutral-body']},
}))
