import type {GlobalSheetCreateParams} from '@/core/foundation/sheets/GlobalSheetCreateParams'
import type {SheetApi} from '@/core/foundation/sheets/SheetApi'
import {reportError} from '@/platform/crashReports'
import {osName} from '@/platform/os'

export type AuthenticationOptions = Omit<GlobalSheetCreateParams<'AUTHENTICATION'>, 'name'> & {
  /** Milliseconds of the closing animation. */
  closeDuration?: number
}

interface Sheets {
  create: (params: GlobalSheetCreateParams<'AUTHENTICATION'>) => string
  remove: SheetApi['removeGlobalBottomSheetModal']
}

/** Gives the function that opens the authentication sheet of one design. The answer comes through the callbacks. */
export function makeShowAuthentication({create, remove}: Sheets) {
  return async function show({
    onCancel,
    onFinished,
    closeDuration = osName() === 'ios' ? 0 : 300,
    ...options
  }: AuthenticationOptions) {
    const hideModal = () => remove(id, {duration: closeDuration})
    const id = create({
      name: 'AUTHENTICATION',
      bottomSheetModalProps: {enableDynamicSizing: true},
      ...options,
      onCancel() {
        try {
          onCancel?.()
        } catch (error) {
          reportError(error)
        }
        void hideModal()
      },
      onFinished(result) {
        void hideModal()
        onFinished?.(result)
      },
    })
    return {hideModal}
  }
}
