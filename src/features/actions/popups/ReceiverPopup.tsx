/*
 * Gathers the facts about the address that receives a transfer into rows for `PopupFrame`. Each
 * row that depends on a look-up names it in `from`, so the frame can mark it unknown.
 * `AddressType` and `Exchange` draw the two cells that may need notes under their value, and both
 * get the whole data.
 */
import {useTranslation} from 'react-i18next'
import {StyleSheet} from 'react-native'
import type {SendRequireData} from '@/core/actions/ActionRequireData'
import {ownLabelOf, shortContractName} from '@/core/actions/receiverName'
import type {TokenItem} from '@/core/foundation/api/TokenItem'
import type {Chain} from '@/core/foundation/chains/Chain'
import {INTERNAL_REQUEST_SESSION} from '@/core/foundation/config/constants'
import {isolateDirection} from '@/core/foundation/format/isolateDirection'
import {shortSymbolOf} from '@/core/foundation/tokens/getTokenSymbol'
import {Text} from '@/ui/components/Text'
import {AddressMemo} from '../AddressMemo'
import {AddressWithCopy} from '../addressValues'
import {DescItem} from '../tables'
import {useCommonStyle} from '../useCommonStyle'
import {BooleanValue, LogoWithText, TimeSpan, USDValue} from '../values'
import {PopupFrame, type PopupRow} from './PopupFrame'

/**
 * A radius of half the size makes the logo round.
 */
const OWN_LOGO = {logo: INTERNAL_REQUEST_SESSION.icon, logoSize: 14, logoRadius: 7}

/**
 * Partial, because any look-up may be without an answer. Each row has to cope with its field being
 * undefined.
 */
export interface ReceiverPopupData extends Partial<SendRequireData> {
  address: string
  chain: Chain
  title?: string
  /** What is sent, unless it is an NFT. */
  token?: TokenItem
}

export function ReceiverPopup({data}: {data: ReceiverPopupData}) {
  const {t} = useTranslation()
  const {detailPrimaryText: style, secondaryText} = useCommonStyle()
  const {address, contract, cex, usd_value: balance, hasReceiverMnemonicInWallet: isOfSeed} = data
  const label = ownLabelOf(address)
  // A contract's date is the one on the chain of this transfer, and is undefined if it exists only
  // on others. For other addresses the exchange's record goes before `eoa`, even when it holds no
  // date.
  const firstSeen = contract ? contract[data.chain.serverId]?.create_at : (cex ?? data.eoa)?.bornAt

  // Shown in this order. The source row appears only for an address whose key is in the wallet,
  // and the seed phrase wins if both flags are set. A balance of 0 is shown as an amount, while an
  // undefined one gives a dash.
  const rows: PopupRow[] = [
    {title: t('page.signTx.addressNote'), value: <AddressMemo address={address} textStyle={style} />},
    {title: t('page.signTx.addressTypeTitle'), value: <AddressType {...data} />, from: 'description'},
    {
      title: t('page.signTx.addressSource'),
      value: t(isOfSeed ? 'page.signTx.send.fromMySeedPhrase' : 'page.signTx.send.fromMyPrivateKey'),
      hidden: !isOfSeed && !data.hasReceiverPrivateKeyInWallet,
    },
    {
      title: t('page.signTx.label'),
      value: <LogoWithText {...OWN_LOGO} text={label} textStyle={secondaryText} />,
      hidden: !label,
    },
    {title: t('page.signTx.send.cexAddress'), value: <Exchange {...data} />, hidden: !cex},
    {
      title: t('page.signTx.send.receiverIsTokenAddress'),
      value: <BooleanValue value />,
      from: 'isTokenContract',
      hidden: !data.isTokenContract,
    },
    {
      title: t(contract ? 'page.signTx.deployTimeTitle' : 'page.signTx.firstOnChain'),
      value: <TimeSpan value={firstSeen} style={style} />,
      from: 'description',
    },
    {
      title: t('page.signTx.send.addressBalanceTitle'),
      value: balance === undefined ? '-' : <USDValue value={balance} style={style} />,
      from: 'description',
    },
    {title: t('page.signTx.transacted'), value: <BooleanValue value={data.hasTransfer} />, from: 'hasTransfer'},
    {
      title: t('page.signTx.send.whitelistTitle'),
      value: t(data.onTransferWhitelist ? 'page.signTx.send.onMyWhitelist' : 'page.signTx.send.notOnWhitelist'),
    },
  ]

  // An empty title falls back to the default one too, as `||` is used.
  return (
    <PopupFrame
      label={data.title || t('page.signTx.send.sendTo')}
      subject={<AddressWithCopy address={address} iconWidth={14} />}
      rows={rows}
      unanswered={data.unanswered}
    />
  )
}

function AddressType({address, contract, eoa, cex, name, chain}: ReceiverPopupData) {
  const {t} = useTranslation()
  const {detailPrimaryText} = useCommonStyle()
  // `contract` is keyed by the chains' `serverId`. An address with an entry for another chain only
  // is still called a contract, but gets the note that it is not on this one.
  const onThisChain = contract?.[chain.serverId]
  return (
    <>
      {(contract || eoa || cex) && (
        <Text style={detailPrimaryText}>
          {t(contract ? 'page.signTx.contract' : 'page.signTx.tokenApprove.eoaAddress')}
        </Text>
      )}
      {onThisChain?.multisig && (
        <Note text={t('page.signTx.multisigNamed', {name: isolateDirection(onThisChain.multisig.name)})} />
      )}
      {contract && !onThisChain && <Note text={t('page.signTx.send.notOnThisChain')} />}
      {name && !ownLabelOf(address) ? (
        <Note text={t('page.signTx.contractNamed', {name: shortContractName(name)})} />
      ) : null}
    </>
  )
}

/**
 * Names the exchange and warns about deposits. The look-up of deposit support is checked before
 * `supportToken`, because a missing answer is falsy as well and would otherwise read as a token
 * that is not supported.
 */
function Exchange({cex, token, unanswered}: ReceiverPopupData) {
  const {t} = useTranslation()
  const {detailPrimaryText} = useCommonStyle()
  if (!cex) return null
  // Without a token the transfer is of an NFT, so the notes name that instead of a symbol.
  const sent = token ? shortSymbolOf(token) : 'NFT'
  return (
    <>
      <LogoWithText logo={cex.logo} logoRadius={8} text={cex.name} textStyle={detailPrimaryText} />
      {!cex.isDeposit && <Note text={t('page.signTx.send.notTopupAddress')} />}
      {unanswered?.includes('depositSupport') ? (
        <Note text={t('page.signTx.send.tokenSupportUnknown', {0: sent})} />
      ) : (
        !cex.supportToken && <Note text={t('page.signTx.send.tokenNotSupport', {0: sent})} />
      )}
    </>
  )
}

function Note({text}: {text: string}) {
  const {secondaryText} = useCommonStyle()
  return (
    <DescItem>
      <Text numberOfLines={3} style={[secondaryText, styles.note]}>
        {text}
      </Text>
    </DescItem>
  )
}

/**
 * Makes a long note wrap beside its dot, up to three lines, instead of running out of the cell.
 */
const styles = StyleSheet.create({note: {flexShrink: 1}})
