import {useId} from 'react'
import {useTranslation} from 'react-i18next'
import type {StyleProp, TextStyle} from 'react-native'
import {messageOf} from '@/core/foundation/errors'
import {LoadFailure} from '@/ui/components/LoadFailure'
import {SpokenText} from '@/ui/components/SpokenText'
import {useShowFormEnd} from '@/ui/layout/ShowFormEnd'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'

interface TradeNoticeProps {
  hasFailedRead: boolean
  /** The read has shown that the token cannot be traded. */
  isMiscounted?: boolean
  /** A failure with a message of its own. */
  error: Error | null
  /** Quotes are being asked for. To begin again by itself would only delay them. */
  isReading: boolean
  onRetry: () => void
  /** Given when quotes were asked for and there is none. */
  noQuoteText: string | undefined
}

/** Under the amounts of a swap or bridge: why there is nothing to sign. */
export function TradeNotice(props: TradeNoticeProps) {
  return props.hasFailedRead || props.error || props.noQuoteText ? <Notice {...props} /> : null
}

function Notice({hasFailedRead, isMiscounted, error, isReading, onRetry, noQuoteText}: TradeNoticeProps) {
  const {styles} = useTheme2024({getStyle})
  // One that appears again, as for another amount, has an id of its own.
  useShowFormEnd(useId())
  const {t} = useTranslation()
  const retry = {onRetry, waitsForPress: isReading}
  if (isMiscounted) return <LoadFailure message={t('background.error.wrongDecimals')} {...retry} />
  if (hasFailedRead) return <LoadFailure {...retry} />
  if (error) return <LoadFailure message={messageOf(error)} {...retry} />
  return noQuoteText ? <NoticeText style={styles.noQuote}>{noQuoteText}</NoticeText> : null
}

export function NoticeText({children, style}: {children: string; style?: StyleProp<TextStyle>}) {
  const {styles} = useTheme2024({getStyle})
  return <SpokenText style={[styles.notice, style]}>{children}</SpokenText>
}

const getStyle = createGetStyles2024(({colors2024, isLight}) => ({
  notice: {
    ...roundedFont(14, '500', 18),
    marginBottom: 8,
    textAlign: 'center',
    color: colors2024[isLight ? 'red-dark' : 'red-default'],
  },
  noQuote: {color: colors2024['red-default']},
}))
