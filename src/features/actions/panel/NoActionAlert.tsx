/*
 * Shows that a request could not be decoded, with a button that asks for its support. A press runs
 * `requestSupport` through `useAction`. The count it resolves to goes into the state of
 * `NoActionBody` and replaces the button, while an error becomes a text under the button, which
 * stays for another try.
 */
import {useState} from 'react'
import {useTranslation} from 'react-i18next'
import {StyleSheet, View} from 'react-native'
import {openapi} from '@/core/foundation/api/openapi'
import {messageOf} from '@/core/foundation/errors'
import {translateMessage} from '@/i18n'
import {Text} from '@/ui/components/Text'
import {TouchableView} from '@/ui/components/TouchableView'
import {useAction} from '@/ui/hooks/useAction'
import {RcIconWarningCircleCC} from '@/ui/icons/commonIcons'
import {glyphIcon} from '@/ui/icons/glyphIcon'
import {createGetStyles} from '@/ui/theme/createGetStyles'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useThemeStyles} from '@/ui/theme/useThemeStyles'

const RequestIcon = glyphIcon('circlePlus', {size: 14})
/** "0x" and four bytes. */
const SELECTOR_LENGTH = 10

/** A message, or a transaction. Of its call data only the function's selector leaves the wallet. */
type Undecoded = {origin: string; text: string} | {chainId: string; contractAddress?: string; selector?: string}

export interface NoActionAlertProps {
  data: Undecoded
  account: {address: string}
}

/** Gives the number of people who have asked for the same. */
async function requestSupport({data, account}: NoActionAlertProps): Promise<number> {
  // The `origin` key alone tells the two kinds apart, so a transaction's data must not carry one.
  // The spread sends a message's fields whole, its text included. A selector is cut to ten
  // characters, so call data such as 0xa9059cbb0000… goes out as 0xa9059cbb, and an absent address
  // or selector as an empty text.
  const reply = await ('origin' in data
    ? openapi.walletSupportOrigin({...data, user_addr: account.address})
    : openapi.walletSupportSelector({
        chain_id: data.chainId,
        contract_id: data.contractAddress ?? '',
        selector: data.selector?.slice(0, SELECTOR_LENGTH) ?? '',
        user_addr: account.address,
      }))
  // A missing count or a 0 becomes 1. `NoActionBody` relies on this: it takes a falsy count as not
  // asked yet, so a 0 would leave the button standing after a request that succeeded.
  return reply.count || 1
}

/** Says that a request could not be decoded, and offers to ask for its support. */
export function NoActionAlert(props: NoActionAlertProps) {
  const {t} = useTranslation()
  const {styles, colors} = useThemeStyles(getStyles)
  return (
    <View style={styles.alert}>
      <View style={styles.line}>
        <RcIconWarningCircleCC width={16} height={16} color={colors['neutral-foot']} />
        <Text style={styles.text}>{t('page.signTx.sigCantDecode')}</Text>
      </View>
      <View style={styles.separator} />
      <NoActionBody {...props} />
    </View>
  )
}

function NoActionBody(props: NoActionAlertProps) {
  const {t} = useTranslation()
  const {styles, colors} = useThemeStyles(getStyles)
  const [count, setCount] = useState<number>()
  // A toast would lie under the bubble that holds this.
  const [failure, setFailure] = useState('')
  // A new press does not clear the last failure. The text is hidden while the request is busy, and
  // a further error replaces it.
  const request = useAction(async () => setCount(await requestSupport(props)), {
    onError: error => setFailure(translateMessage(messageOf(error))),
  })

  // Once a count is there, the button is gone for as long as this stays mounted, so the same
  // request is not sent twice from here. A count of 1 takes the singular text, 2 or more the
  // plural.
  if (count) {
    return (
      <View aria-live="polite" style={styles.line}>
        <Text style={styles.text}>
          {count > 1 ? t('page.switchChain.requestsReceivedPlural', {count}) : t('page.switchChain.requestsReceived')}
        </Text>
      </View>
    )
  }
  return (
    <>
      <TouchableView
        aria-busy={request.isBusy}
        onPress={request.run}
        style={[styles.line, request.isBusy && styles.busy]}
      >
        <RequestIcon color={colors['blue-default']} />
        <Text style={[styles.text, styles.link]}>{t('page.switchChain.requestFernoToSupport')}</Text>
      </TouchableView>
      {failure && !request.isBusy ? (
        <Text role="alert" style={[styles.text, styles.failure]}>
          {failure}
        </Text>
      ) : null}
    </>
  )
}

const getStyles = createGetStyles(colors => ({
  alert: {width: 280, paddingHorizontal: 12},
  line: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 6,
    minHeight: 44,
    paddingVertical: 8,
  },
  text: {...roundedFont(13, '500', 17), flexShrink: 1, color: colors['neutral-title-1']},
  separator: {height: StyleSheet.hairlineWidth, backgroundColor: colors['neutral-line']},
  link: {color: colors['blue-default']},
  busy: {opacity: 0.7},
  failure: {marginBottom: 12, textAlign: 'center', color: colors['red-default']},
}))
