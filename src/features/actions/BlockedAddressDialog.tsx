import {NoticeDialog} from './NoticeDialog'

/** Says that an address of a transaction is under sanctions. Its button is the only way out. */
export function BlockedAddressDialog(props: {visible: boolean; onConfirm: () => void}) {
  return <NoticeDialog {...props} texts="common.dialogs.blockedTransaction" />
}
