/*
 * Turns one value of a view into the component that draws it, for main lines and details alike.
 * Plain strings and words are translated and drawn at once; the rest are told apart by `type` and
 * go to a shared component or to one of the small ones below, which combine several parts. The
 * caller's text style is passed on where the component takes one, while addresses, parties and
 * allowances are drawn without it.
 */
import {useTranslation} from 'react-i18next'
import {type StyleProp, StyleSheet, type TextStyle, View} from 'react-native'
import {assetFacts} from '@/core/actions/context/tradeFacts'
import {formatAmount, formatUsdValue} from '@/core/foundation/format/amounts'
import {isolateDirection} from '@/core/foundation/format/isolateDirection'
import {shortSymbolOf} from '@/core/foundation/tokens/getTokenSymbol'
import {KEYRING_TYPE} from '@/core/keyring/keyringTypes'
import {Text} from '@/ui/components/Text'
import {getWalletIcon} from '@/ui/icons/walletIcons'
import {AddressMemo} from '../AddressMemo'
import {AccountAlias, Address, AddressWithCopy, KnownAddress} from '../addressValues'
import {InfoTip} from '../InfoTip'
import {NFTWithName} from '../NFTWithName'
import {TokenLabel} from '../tokenValues'
import {useCommonStyle} from '../useCommonStyle'
import {ViewMore} from '../ViewMore'
import {
  BooleanValue,
  DisplayChain,
  LogoWithText,
  Percentage,
  ProtocolListItem,
  TimeSpanFuture,
  UnknownValue,
} from '../values'
import type {Value} from '../views/Line'
import {AllowanceAmount, AllowanceBalance} from './allowanceValues'
import {useWords} from './useWords'

/**
 * Looked up once when the module loads, so the component stays the same between draws.
 */
const SafeIcon = getWalletIcon(KEYRING_TYPE.GnosisKeyring)

/**
 * The parameter narrows `value` for components that draw a single type. Without it the whole union
 * is accepted, as LineValue needs.
 */
interface ValueProps<Type = Value> {
  value: Type
  /** Of its text. It differs between main lines and details. */
  style: StyleProp<TextStyle>
}

/**
 * Picks the members of the union with the given `type`: PropsOf<'percentage'> has a `value` with
 * `fraction` and `usd`, which a component can read without checking the type again.
 */
type PropsOf<Type> = ValueProps<Extract<Value, {type: Type}>>

/** Draws one value of a view. */
export function LineValue({value, style}: ValueProps) {
  // Called before the early return because hooks must run in the same order on every draw, even
  // for values that need no translation.
  const say = useWords()
  if (typeof value === 'string' || value.type === 'words')
    return <Text style={[style, styles.prose]}>{say(value)}</Text>

  // Strings and words have already returned, so only the other types get here. There is no default
  // case: a type added to the union without a case would fall through and return undefined.
  switch (value.type) {
    case 'text':
      return <PlainText value={value} style={style} />
    case 'unknown':
      return <UnknownValue />
    case 'yesOrNo':
      return <BooleanValue value={value.isSo} style={style} />
    case 'percentage':
      return <Change value={value} style={style} />
    case 'timeLeft':
      return <TimeSpanFuture to={value.until} style={style} />
    case 'logo':
      return <LogoWithText logo={value.logo} logoSize={value.size} logoRadius={8} text={value.text} textStyle={style} />
    case 'safeLogo':
      return <SafeLogo style={style} />
    case 'protocol':
      return <ProtocolListItem protocol={value.protocol} style={style} />
    case 'chain':
      return <DisplayChain chainServerId={value.serverId} textStyle={style} />
    case 'token':
      return <Token value={value} style={style} />
    case 'allowance':
      return <AllowanceAmount {...value.allowance} />
    // Draws from the same record as `allowance`, but shows the balance that the amount is compared
    // with.
    case 'allowanceBalance':
      return <AllowanceBalance {...value.allowance} />
    case 'nft':
      return <NFT value={value} style={style} />
    case 'collection':
      return <Collection value={value} style={style} />
    case 'party':
      return <Party {...value} />
    // Stands alone with its details turned off, whereas `party` wraps the address in a ViewMore
    // with a popup.
    case 'address':
      return <Address address={value.address} hasDetails={false} />
    case 'addressWithCopy':
      return <AddressWithCopy address={value.address} />
    case 'addressNote':
      return <AddressMemo address={value.address} textStyle={style} />
    case 'alias':
      return <AccountAlias address={value.address} />
    case 'knownAddress':
      return <KnownAddress address={value.address} textStyle={style} />
  }
}

/**
 * `text` is shown as given and only has its direction isolated, while `tip` is a translation key.
 */
function PlainText({value: {text, tip}, style}: PropsOf<'text'>) {
  const {t} = useTranslation()
  return (
    <View style={useCommonStyle().rowFlexCenterItem}>
      <Text style={[style, styles.prose]}>{isolateDirection(text)}</Text>
      {tip && <InfoTip tip={t(tip)} />}
    </View>
  )
}

/**
 * The percentage is nested in the outer text so that the dollar value follows it in the same
 * paragraph and wraps with it. A missing `usd` leaves out the brackets, and so does the number 0.
 */
function Change({value: {fraction, usd}, style}: PropsOf<'percentage'>) {
  return (
    <Text style={[style, styles.prose]}>
      <Percentage value={fraction} style={style} />
      {usd ? ` (${formatUsdValue(usd)})` : null}
    </Text>
  )
}

function SafeLogo({style}: Pick<ValueProps, 'style'>) {
  return (
    <View style={[useCommonStyle().rowFlexCenterItem, styles.brand]}>
      <SafeIcon width={14} height={14} />
      <Text style={style}>Safe</Text>
    </View>
  )
}

/** A long amount wraps: cut short, it would read as a smaller one. */
function Token({value: {token, amount, isLabelled}, style}: PropsOf<'token'>) {
  const {t} = useTranslation()
  const {isFake, isSuspicious} = assetFacts(token)
  // `amount` has three cases: undefined draws the symbol alone, null draws the message that
  // loading failed in place of the symbol, and anything else draws the amount, a space and the
  // symbol. The comparisons are strict, so an amount of 0 is still drawn. The fake and scam label
  // appears only when the view asks for it through `isLabelled`.
  return (
    <LogoWithText
      logo={token.logo_url}
      logoRadius={8}
      text={
        <Text style={[style, styles.prose]}>
          {amount === undefined || amount === null ? null : `${formatAmount(amount)} `}
          {amount === null ? t('page.signTx.swap.failLoadReceiveToken') : shortSymbolOf(token)}
        </Text>
      }
      icon={isLabelled && <TokenLabel isFake={isFake} isScam={isSuspicious} />}
    />
  )
}

/**
 * `chain` is needed only by the popup; the row itself draws from the NFT alone.
 */
function NFT({value: {nft, chain, isLabelled}, style}: PropsOf<'nft'>) {
  return (
    <ViewMore type="nft" data={{nft, chain}}>
      <NFTWithName nft={nft} showTokenLabel={isLabelled} textStyle={style} />
    </ViewMore>
  )
}

/**
 * `||` also replaces an empty name with a dash, so there is still something to press.
 */
function Collection({value: {collection, chain}, style}: PropsOf<'collection'>) {
  return (
    <ViewMore type="collection" data={{collection, chain}}>
      <Text numberOfLines={2} style={[style, styles.prose, styles.pressable]}>
        {isolateDirection(collection.name || '-')}
      </Text>
    </ViewMore>
  )
}

/**
 * The title is spread in last and therefore replaces any `title` in the popup's data, even with
 * undefined when there is no `popupTitle`.
 */
function Party({address, popup, popupTitle}: PropsOf<'party'>['value']) {
  const {t} = useTranslation()
  return (
    <ViewMore type={popup.type} data={{...popup.data, title: popupTitle && t(popupTitle)}}>
      <Address address={address} />
    </ViewMore>
  )
}

const styles = StyleSheet.create({
  prose: {flexShrink: 1, maxWidth: '100%', textAlign: 'right'},
  pressable: {textDecorationLine: 'underline'},
  brand: {gap: 6},
})
