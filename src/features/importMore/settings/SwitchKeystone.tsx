/*
 * Shows a row that opens a dialog and, once confirmed, removes each address of the Keystone and
 * then the device itself. The dialog's state lives here: whether it is open, and the last failure,
 * which takes the place of the question. What follows a removal is left to the parent through
 * onForgotten, unless the person has already gone.
 */
import {useState} from 'react'
import {useTranslation} from 'react-i18next'
import {View} from 'react-native'
import {useRemoveAccount} from '@/core/accounts/list/useRemoveAccount'
import {messageOf} from '@/core/foundation/errors'
import {apiKeystone} from '@/core/hardware/keystone/apiKeystone'
import {KEYSTONE} from '@/core/hardware/keystone/keystoneKind'
import {translateMessage} from '@/i18n'
import {CentredModal} from '@/ui/components/CentredModal'
import {FooterButtonGroup} from '@/ui/components/FooterButtonGroup'
import {ListItem} from '@/ui/components/ListItem'
import {Text} from '@/ui/components/Text'
import {useAction} from '@/ui/hooks/useAction'
import {useVisit} from '@/ui/hooks/useVisit'
import {HardwareSVG} from '@/ui/icons/addressIcons'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {toast} from '@/ui/toast/toast'

/** A row that offers to remove the synced Keystone with its addresses. The wallet knows one at a time. */
export function SwitchKeystone({onForgotten}: {onForgotten: () => void}) {
  const {t} = useTranslation()
  const {styles} = useTheme2024({getStyle})
  const [isAsking, setIsAsking] = useState(false)
  const [failure, setFailure] = useState('')
  const removeAccount = useRemoveAccount()
  // Yields the signal of the current visit, which tells after the long removal whether the person
  // is still here.
  const getVisit = useVisit()
  const {type, brandName, name} = KEYSTONE
  const title = t('page.newAddress.hd.qrCode.switch.title', {0: name})

  // The order matters: the addresses are read from the device's keyring, so it can be forgotten
  // only after they are removed. If one removal fails, the rest is skipped, the device stays known
  // and the dialog shows the reason, so confirming again picks up the addresses that are left.
  async function removeAddressAndForgetDevice() {
    const visit = getVisit()
    // The list is read once, and the removals run one after another. With no addresses the loop
    // does nothing and the device is still forgotten.
    for (const address of await apiKeystone.getCurrentAccounts()) await removeAccount({address, type, brandName})
    await apiKeystone.forgetDevice()
    // Once the visit is over a toast is all that follows. Calling onForgotten would navigate the
    // person away from wherever they are by then.
    if (visit.aborted) return toast.success(t('global.Deleted'))
    setIsAsking(false)
    onForgotten()
  }

  // A toast would lie under the dialog.
  const {run: confirm, isBusy} = useAction(removeAddressAndForgetDevice, {
    onError: error => setFailure(translateMessage(messageOf(error))),
  })
  // Only hides the dialog; a removal under way goes on.
  const cancel = () => setIsAsking(false)

  return (
    <>
      <ListItem
        title={title}
        Icon={<HardwareSVG width={24} height={24} />}
        style={styles.row}
        onPress={() => setIsAsking(true)}
      />
      <CentredModal visible={isAsking} label={title} onCancel={cancel}>
        <View style={styles.card}>
          <Text role="heading" style={styles.title}>
            {title}
          </Text>
          <Text aria-live="polite" style={styles.text}>
            {failure || t('page.newAddress.hd.qrCode.switch.content', {0: name})}
          </Text>
          <FooterButtonGroup style={styles.buttons} disable={isBusy} onCancel={cancel} onConfirm={() => confirm()} />
        </View>
      </CentredModal>
    </>
  )
}

/**
 * The card fills the width up to 352 and brings its own padding of 20, so the button group's
 * padding is set to 0.
 */
const getStyle = createGetStyles2024(({colors2024}) => ({
  row: {marginTop: 20, padding: 16, borderWidth: 1, borderRadius: 16, borderColor: colors2024['neutral-line']},
  card: {
    width: '100%',
    maxWidth: 352,
    gap: 16,
    padding: 20,
    borderRadius: 20,
    backgroundColor: colors2024['neutral-bg-1'],
  },
  title: {...roundedFont(20, '700', 24), textAlign: 'center', color: colors2024['neutral-title-1']},
  text: {...roundedFont(16, '400', 22), textAlign: 'center', color: colors2024['neutral-body']},
  buttons: {padding: 0},
}))
