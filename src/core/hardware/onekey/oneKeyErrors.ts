import {messageOf} from '@/core/foundation/errors'
import {type TextIn, t, translateMessage} from '@/i18n'
import type {SdkResult} from '@/platform/onekey/OneKeySdk'

/** Only its message reaches a waiting screen, so a failure has the SDK's code in there. */
export function payloadOf<Payload>(result: SdkResult<Payload>): Payload {
  if (result.success) return result.payload
  const {error, code} = result.payload
  throw new Error(code === undefined ? `OneKey: ${error}` : `OneKey: ${error} (code ${code})`)
}

const CODE = /^OneKey: [\s\S]* \(code (\d+)\)$/

/** By the SDK's codes. The first line that matches counts. Those from 700 to 799 are failures of Bluetooth. */
const HINTS: readonly [codes: RegExp, hint: TextIn<'page.newAddress.onekey.error'>][] = [
  [/^(109|802|803|822)$/, 'cancelled'],
  [/^801$/, 'wrongPin'],
  [/^(112|113)$/, 'otherPassphrase'],
  [/^(701|702|712|721)$/, 'noBluetooth'],
  [/^(105|809|7\d\d)$/, 'connectionLost'],
]

/** What a person can do about a failure with this text. Nothing when that is not known. */
export function hintForOneKeyFailure(text: string): string | undefined {
  const code = CODE.exec(text)?.[1] ?? ''
  const hint = HINTS.find(([codes]) => codes.test(code))?.[1]
  return hint && t(`page.newAddress.onekey.error.${hint}`)
}

export function describeOneKeyFailure(error: unknown): string {
  return hintForOneKeyFailure(messageOf(error)) ?? translateMessage(messageOf(error))
}
