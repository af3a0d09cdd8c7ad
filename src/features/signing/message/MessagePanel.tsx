import {StyleSheet} from 'react-native'
import type {KeyringAccount} from '@/core/accounts/Account'
import type {JudgedAction} from '@/core/actions/JudgedAction'
import {dappService} from '@/core/container'
import type {ParsedTypedData} from '@/core/foundation/api/records/transactions'
import type {Message} from '@/core/signing/message/readMessage'
import {TestnetTag} from '@/features/actions/TestnetTag'
import {TextActions} from '@/features/actions/TextActions'
import {TypedDataActions} from '@/features/actions/TypedDataActions'

interface MessagePanelProps {
  message: Message
  judged: readonly JudgedAction[]
  /** Without one the message was not parsed, and `judged` holds only the findings about the site. */
  reply: ParsedTypedData | undefined
  account: KeyringAccount
  origin: string
  /** Given when it could not be parsed now. */
  onRetry?: (() => unknown) | undefined
}

/** Who asks, what the message would do, and the message itself. */
export function MessagePanel({message, judged, reply, account, origin, onRetry}: MessagePanelProps) {
  const actions = reply ? judged : []
  const shared = {
    account,
    origin,
    originLogo: dappService.getDapp(origin)?.icon,
    message: message.shown,
    engineResults: judged[0]?.engineResults ?? [],
  }
  if (message.type === 'text')
    return <TextActions {...shared} raw={message.raw} data={actions[0]?.actionData ?? null} />
  return (
    <>
      <TypedDataActions
        {...shared}
        raw={message.raw}
        actions={actions}
        chain={message.chain}
        typedDataActionData={reply}
        onRetry={onRetry}
      />
      {message.chain?.isTestnet && <TestnetTag style={styles.stamp} />}
    </>
  )
}

const styles = StyleSheet.create({
  stamp: {top: 320, right: 12},
})
