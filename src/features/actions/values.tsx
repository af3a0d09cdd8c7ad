/** Plain facts as every approval shows them. */

import type {ReactNode} from 'react'
import {useTranslation} from 'react-i18next'
import {type ImageSourcePropType, type StyleProp, StyleSheet, type TextStyle, View} from 'react-native'
import type {Protocol as ProtocolRecord} from '@/core/actions/ActionRequireData'
import {timeSpanText} from '@/core/actions/timeSpanText'
import {useFindChain} from '@/core/foundation/chains/useFindChain'
import {formatUsdValue} from '@/core/foundation/format/amounts'
import {isolateDirection} from '@/core/foundation/format/isolateDirection'
import {unixNow} from '@/core/foundation/unixNow'
import {Picture} from '@/platform/picture'
import {Text} from '@/ui/components/Text'
import {useGetBinaryMode} from '@/ui/theme/useGetBinaryMode'
import {DefaultToken} from '@/ui/tokens/AssetAvatar'
import {ChainIconImage} from '@/ui/tokens/ChainIconImage'
import {useCommonStyle} from './useCommonStyle'

interface Styled {
  style?: StyleProp<TextStyle>
}

/** Seconds since the epoch. The remote API sends some as text. */
type Moment = number | string | null

/** How long ago `value` was at the time `to`, which is in milliseconds. */
export function TimeSpan({value, to, style}: Styled & {value?: Moment; to?: number}) {
  const {t} = useTranslation()
  // `to` is divided down to whole seconds because `value` is in seconds: 1700000000999 becomes
  // 1700000000. A `to` of 0 is kept as a time, since only undefined falls back to the present.
  const now = to === undefined ? unixNow() : Math.floor(to / 1000)
  // This runs before the check for a value, because the check stands in the returned element. With
  // null the span would be counted from the epoch, and with undefined it would be NaN, so this
  // text must not be shown unless `isSet` agrees.
  const time = timeSpanText(now - Number(value), t)
  return <Text style={style}>{isSet(value) ? t('page.signTx.timeSpan.ago', {time}) : '-'}</Text>
}

/**
 * How long it is from `from` until `to`. Both are in seconds here, unlike the `to` of TimeSpan,
 * which is in milliseconds. With `to` at 1000 and `from` at 400, 600 seconds are put into words. A
 * moment that has passed gives a negative span.
 */
export function TimeSpanFuture({to, from, style}: Styled & {to?: Moment; from?: number}) {
  const {t} = useTranslation()
  return <Text style={style}>{isSet(to) ? timeSpanText(Number(to) - (from ?? unixNow()), t) : '-'}</Text>
}

/**
 * Undefined becomes NaN, while null, an empty text, 0 and "0" become 0, and all of these count as
 * no moment. A text such as "1700000000" counts as one. The epoch itself therefore cannot be shown
 * as a time.
 */
function isSet(moment?: Moment): boolean {
  return Boolean(Number(moment))
}

/** Stands for a fact whose look-up failed. "No", zero or "-" would claim to know it. */
export function UnknownValue({style}: Styled) {
  const {t} = useTranslation()
  return <Text style={[useCommonStyle().subRowTitleText, style]}>{t('global.Unknown')}</Text>
}

/** "Yes" or "No". Without a value it is neither. */
export function BooleanValue({value, style}: Styled & {value?: boolean}) {
  const {t} = useTranslation()
  const {subRowText} = useCommonStyle()
  // Undefined has to leave here: in the next line it would be falsy and read as "No". False goes
  // on, as it is an answer.
  if (value === undefined) return <UnknownValue />
  return <Text style={[subRowText, style]}>{t(value ? 'page.signTx.yes' : 'page.signTx.no')}</Text>
}

/** `value` is a fraction: 1 is 100 percent. */
export function Percentage({value, style}: Styled & {value: number}) {
  // 0.1234 gives "12.34%" and -1 gives "-100.00%". There are two decimals even for whole numbers,
  // and a tiny fraction such as 0.00001 reads "0.00%".
  return <Text style={style}>{`${(value * 100).toFixed(2)}%`}</Text>
}

export function USDValue({value, style}: Styled & {value: number | string}) {
  return <Text style={style}>{formatUsdValue(value)}</Text>
}

interface LogoWithTextProps {
  /** A link, or a picture of the app. */
  logo?: string | ImageSourcePropType | null
  logoSize?: number
  logoRadius?: number
  /**
   * Drawn as it is between the logo and `text`, without the style that lets a text shrink.
   */
  textNode?: ReactNode
  /**
   * A string is held to one line and isolated in its writing direction. Any other node is put in a
   * View that takes `textStyle`. A View hands no font or colour down to the texts inside it, so
   * such a node must bring its own.
   */
  text?: ReactNode
  textStyle?: StyleProp<TextStyle>
  icon?: ReactNode
}

/** A text that is too long is cut, so that the icon behind it, often a warning, stays in view. */
export function LogoWithText({logo, logoSize = 16, logoRadius, textNode, text, textStyle, icon}: LogoWithTextProps) {
  const {rowFlexCenterItem} = useCommonStyle()
  const isLight = useGetBinaryMode() === 'light'
  // The picture and the default logo share this box, so a missing logo does not move the text.
  const logoStyle = [styles.logo, {width: logoSize, height: logoSize, borderRadius: logoRadius}]
  return (
    <View style={rowFlexCenterItem}>
      {logo ? (
        <Picture source={typeof logo === 'string' ? {uri: logo} : logo} style={logoStyle} />
      ) : (
        <DefaultToken isLight={isLight} style={logoStyle} />
      )}
      {textNode}
      {typeof text === 'string' ? (
        <Text numberOfLines={1} style={[styles.yielding, textStyle]}>
          {isolateDirection(text)}
        </Text>
      ) : (
        <View style={[styles.yielding, textStyle]}>{text}</View>
      )}
      {icon}
    </View>
  )
}

interface ProtocolProps extends Pick<LogoWithTextProps, 'logoSize' | 'textStyle'> {
  value?: ProtocolRecord | null
}

/**
 * The logo becomes a circle because its radius equals its size: 16 on a box of 16 is more than the
 * half that a circle needs.
 */
export function Protocol({value, logoSize = 16, textStyle}: ProtocolProps) {
  if (!value) return <Text>-</Text>
  const {logo_url: logo, name} = value
  return <LogoWithText logo={logo} logoSize={logoSize} logoRadius={logoSize} text={name} textStyle={textStyle} />
}

/** A protocol in a sub-table. */
export function ProtocolListItem({protocol, style}: Styled & {protocol?: ProtocolRecord | null}) {
  // The style is made before the choice below, so that the hook runs on every render and the dash
  // looks like the name it replaces.
  const textStyle = [useCommonStyle().subRowText, style]
  return protocol ? <Protocol value={protocol} textStyle={textStyle} /> : <Text style={textStyle}>-</Text>
}

export function DisplayChain({chainServerId, textStyle}: {chainServerId: string; textStyle?: StyleProp<TextStyle>}) {
  const {rowFlexCenterItem} = useCommonStyle()
  const chain = useFindChain({serverId: chainServerId})
  // An id that resolves to no chain draws nothing at all, not even the "on". The return stands
  // after both hooks, since their order must be the same on every render.
  if (!chain) return null
  return (
    <View style={[rowFlexCenterItem, styles.chain]}>
      <Text numberOfLines={1} style={[styles.yielding, textStyle]}>{`on ${chain.name} `}</Text>
      <ChainIconImage chainServerId={chainServerId} size={14} />
    </View>
  )
}

/**
 * In a narrow row only the `yielding` children give up width. React Native views do not shrink by
 * default, so an icon behind the text keeps its size without a style of its own.
 */
const styles = StyleSheet.create({
  logo: {flexShrink: 0, marginRight: 6},
  yielding: {flexShrink: 1},
  chain: {gap: 4},
})
