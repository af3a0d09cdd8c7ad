/*
 * Edits the alias of one account in a dialog whose visibility, account, icon and confirm callback
 * are shared state of `useAliasNameEditModal`. The modal mounts an `Editor` while it is visible
 * and has an account. The editor keeps the typed name as a local draft, and Done passes it to the
 * shared callback or, without one, to the alias setter. Cancel just hides the dialog.
 */
import {useAtomValue} from 'jotai'
import {useState} from 'react'
import {useTranslation} from 'react-i18next'
import type {Account} from '@/core/accounts/Account'
import {useAlias} from '@/core/accounts/contacts/useAlias'
import {ellipsisAddress} from '@/core/foundation/format/address'
import {AboveKeyboard} from '@/ui/components/AboveKeyboard'
import {CentredModal} from '@/ui/components/CentredModal'
import {Text} from '@/ui/components/Text'
import {TouchableView} from '@/ui/components/TouchableView'
import {AutoLockView} from '@/ui/sheets/AutoLockView'
import {cardColor} from '@/ui/theme/cardColor'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {AliasNameEditView} from './dialogs/AliasNameEditView'
import {
  accountAtom,
  accountIconUriAtom,
  confirmCallBack,
  useAliasNameEditModal,
  visibleAtom,
} from './useAliasNameEditModal'

/** The app's one name editor, which `useAliasNameEditModal` opens. Only its two buttons close it. */
export function AliasNameEditModal() {
  const {styles} = useTheme2024({getStyle})
  const {t} = useTranslation()
  const visible = useAtomValue(visibleAtom)
  const account = useAtomValue(accountAtom)
  // The editor is unmounted when the dialog hides, and its key is the address. Each opening, and
  // each change of address, therefore starts with a new draft and not with what was typed before.
  return (
    <CentredModal
      visible={visible}
      label={t('page.addressDetail.addressListScreen.edit')}
      overlayStyle={styles.overlay}
    >
      <AboveKeyboard keyboardVerticalOffset={0} style={styles.room}>
        {visible && account && <Editor key={account.address} account={account} />}
      </AboveKeyboard>
    </CentredModal>
  )
}

function Editor({account}: {account: Account}) {
  const {styles} = useTheme2024({getStyle})
  const {t} = useTranslation()
  const {hide} = useAliasNameEditModal()
  const iconUri = useAtomValue(accountIconUriAtom)
  const [, setAlias] = useAlias(account.address)
  // Starts from the present alias, so Done without any typing passes that same name on.
  const [name, setName] = useState(account.aliasName)

  // The callback is picked before `hide()`, so the choice does not depend on what `hide` does to
  // the shared state. A callback replaces `setAlias` altogether: whoever sets one has to store the
  // name. A name that was cleared falls back to the shortened address, so no empty name is passed
  // on.
  function confirm() {
    const takeName = confirmCallBack.value ?? setAlias
    hide()
    takeName(name || ellipsisAddress(account.address))
  }

  // `onChange` feeds only the draft. Cancel drops it together with the editor, without calling the
  // callback or `setAlias`.
  return (
    <AutoLockView style={styles.card}>
      <AliasNameEditView account={account} iconUri={iconUri} iconSize={66} iconBorderRadius={16} onChange={setName} />
      <TouchableView style={styles.button} onPress={confirm}>
        <Text style={styles.done}>{t('global.Done')}</Text>
      </TouchableView>
      <TouchableView style={styles.button} onPress={() => hide()}>
        <Text style={styles.cancel}>{t('global.Cancel')}</Text>
      </TouchableView>
    </AutoLockView>
  )
}

const getStyle = createGetStyles2024(({colors2024, isLight}) => ({
  overlay: {backgroundColor: 'rgba(0, 0, 0, 0.6)'},
  room: {flex: 1, alignSelf: 'stretch', justifyContent: 'center'},
  card: {borderRadius: 20, backgroundColor: cardColor({colors2024, isLight})},
  button: {
    minHeight: 56,
    alignItems: 'center',
    justifyContent: 'center',
    borderTopWidth: 1,
    borderTopColor: colors2024[isLight ? 'neutral-line' : 'neutral-bg-4'],
  },
  done: {...roundedFont(20, '700', 24), color: colors2024['brand-default']},
  cancel: {...roundedFont(20, '700', 24), color: colors2024['neutral-info']},
}))
