import {messageOf} from '@/core/foundation/errors'
import {t} from '@/i18n'

/** `sysMessage` is the system's own text, if it gave one. */
export function parseKeychainError(error: unknown): {isCancelledByUser: boolean; sysMessage: string} {
  const message = messageOf(error)
  const cancelMarkers = ['code: 10', 'code: 13', `msg: ${t('native.authentication.auth_prompt_cancel')}`]
  return {
    isCancelledByUser: cancelMarkers.some(marker => message.includes(marker)),
    sysMessage: message.split('msg:')[1]?.trim() ?? '',
  }
}
