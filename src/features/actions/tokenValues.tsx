/** Tokens and their amounts as every approval shows them. */

import {BigNumber} from 'bignumber.js'
import {useTranslation} from 'react-i18next'
import {type StyleProp, type TextStyle, useWindowDimensions, View} from 'react-native'
import {formatAmount} from '@/core/foundation/format/amounts'
import {shortSymbolOf} from '@/core/foundation/tokens/getTokenSymbol'
import {isUnlimited} from '@/core/revoke/approvals/approvalTexts'
import {Text} from '@/ui/components/Text'
import {TouchableView} from '@/ui/components/TouchableView'
import {glyphIcon} from '@/ui/icons/glyphIcon'
import {createGetStyles} from '@/ui/theme/createGetStyles'
import {useThemeStyles} from '@/ui/theme/useThemeStyles'
import {useCommonStyle} from './useCommonStyle'
import {LogoWithText} from './values'

const FakeIcon = glyphIcon('ban', {size: 12, strokeWidth: 3})
const ScamIcon = glyphIcon('triangleExclamationPoint', {size: 14, strokeWidth: 2.5})
const EditIcon = glyphIcon('pencil', {size: 16})

type Token = Parameters<typeof shortSymbolOf>[0]

export function TokenSymbol({token, style}: {token: Token; style?: StyleProp<TextStyle>}) {
  return (
    <Text numberOfLines={1} style={[useCommonStyle().primaryText, style]}>
      {shortSymbolOf(token)}
    </Text>
  )
}

const LONGEST_ONE_LINE = 20

/** Cut after one line, a trillion would read as a smaller amount. What overflows two is beyond any balance. */
export function TokenAmount({value, style}: {value: number | string; style?: StyleProp<TextStyle>}) {
  const text = formatAmount(value)
  return (
    <Text numberOfLines={2} style={style}>
      {text.length > LONGEST_ONE_LINE ? breakAfterCommas(text) : text}
    </Text>
  )
}

/** With a space of no width behind each comma, no line ends within a group of digits. */
const breakAfterCommas = (amount: string) => amount.replaceAll(',', ',\u200b')

/** The warning marks behind the name of a token or an NFT. */
export function TokenLabel({isFake, isScam}: {isFake?: boolean; isScam?: boolean}) {
  const {t} = useTranslation()
  const {styles, colors} = useThemeStyles(getStyles)
  return (
    <>
      {isFake && (
        <View accessible role="img" aria-label={t('page.signTx.tokenLabel.fake')} style={styles.mark}>
          <FakeIcon color={colors['red-default']} />
        </View>
      )}
      {isScam && (
        <View accessible role="img" aria-label={t('page.signTx.tokenLabel.scam')} style={styles.mark}>
          <ScamIcon color={colors['orange-default']} />
        </View>
      )}
    </>
  )
}

interface TokenAmountItemProps {
  token: Token & {logo_url?: string | null}
  /** In token units, like `balance`. */
  amount: number | string
  balance?: string
  onEdit?: () => void
}

/** The amount of an allowance. It is red when it is more than the person holds. */
export function TokenAmountItem({token, amount, balance, onEdit}: TokenAmountItemProps) {
  const {t} = useTranslation()
  const {styles, colors} = useThemeStyles(getStyles)
  const {subRowText} = useCommonStyle()
  const maxWidth = (useWindowDimensions().width - 60) / 2
  const isOverBalance = balance !== undefined && new BigNumber(amount).gt(balance)
  const unlimited = isUnlimited(Number(amount))
    ? `${t('page.transactions.detail.Unlimited')} ${shortSymbolOf(token)}`
    : undefined
  const style = [subRowText, isOverBalance && styles.overBalance]
  return (
    <TouchableView
      aria-label={onEdit && `${t('global.Edit')} ${unlimited ?? formatAmount(amount)}`}
      hitSlop={9}
      onPress={onEdit}
      style={styles.chip}
    >
      <LogoWithText
        logo={token.logo_url}
        logoRadius={8}
        text={unlimited ? <Text style={style}>{unlimited}</Text> : <TokenAmount value={amount} style={style} />}
        textStyle={{maxWidth}}
        icon={
          onEdit && (
            <View style={styles.mark}>
              <EditIcon color={colors['blue-default']} />
            </View>
          )
        }
      />
    </TouchableView>
  )
}

const getStyles = createGetStyles(colors => ({
  mark: {marginLeft: 4},
  chip: {
    maxWidth: '100%',
    paddingVertical: 4,
    paddingHorizontal: 7,
    borderWidth: 0.5,
    borderRadius: 4,
    borderColor: colors['neutral-line'],
  },
  overBalance: {color: colors['red-default']},
}))
