import {NoticeDialog} from '@/features/actions/NoticeDialog'

/** Offers to switch off the person's own endpoint, which does not answer. */
export function CustomRPCErrorModal(props: {visible: boolean; onCancel: () => void; onConfirm: () => void}) {
  return <NoticeDialog {...props} texts="page.signTx.customRPCErrorModal" />
}
