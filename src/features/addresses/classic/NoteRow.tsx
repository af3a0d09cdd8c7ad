/*
 * Shows the name of one address in a row and lets the person rewrite it in a bottom sheet.
 * `NoteRow` reads and stores the name, while `NoteForm` keeps a draft that reaches the store only
 * through `onConfirm`. Both share one switch, which the row turns on and which saving, cancelling
 * and closing turn off.
 */
import {useState} from 'react'
import {useTranslation} from 'react-i18next'
import {StyleSheet, View} from 'react-native'
import {useAlias} from '@/core/accounts/contacts/useAlias'
import {nameBeside} from '@/core/foundation/format/address'
import {BottomSheetInput} from '@/ui/classic/BottomSheetInput'
import {FooterButtonGroup} from '@/ui/classic/FooterButtonGroup'
import {useSwitch} from '@/ui/hooks/useSwitch'
import {RcIconAddressDetailEdit} from '@/ui/icons/addressIcons'
import {ControlledSheet} from '@/ui/sheets/ControlledSheet'
import {useThemeColors} from '@/ui/theme/useThemeColors'
import {Row} from './rows'

/** The name of an address, and the sheet that changes it. */
export function NoteRow({address}: {address: string}) {
  const {t} = useTranslation()
  const colors = useThemeColors()
  const [alias, setAlias] = useAlias(address)
  // A missing name becomes an empty string, so the row falls back to '-' while the form still gets
  // a string to start from, not the dash.
  const name = nameBeside(address, alias) ?? ''
  const sheet = useSwitch()

  // The note goes on exactly as typed, untrimmed and possibly empty. Cancelling and closing bypass
  // this function, so they leave the alias as it was.
  function save(note: string) {
    setAlias(note)
    sheet.turnOff()
  }
  return (
    <>
      <Row label={t('page.addressDetail.address-note')} value={name || '-'} onPress={sheet.turnOn}>
        <RcIconAddressDetailEdit width={16} height={16} color={colors['neutral-foot']} style={styles.pen} />
      </Row>
      <ControlledSheet visible={sheet.on} onClose={sheet.turnOff} title={t('component.Contact.EditModal.title')}>
        <NoteForm initial={name} onConfirm={save} onCancel={sheet.turnOff} />
      </ControlledSheet>
    </>
  )
}

interface NoteFormProps {
  initial: string
  onConfirm: (note: string) => void
  onCancel: () => void
}

function NoteForm({initial, onConfirm, onCancel}: NoteFormProps) {
  const {t} = useTranslation()
  // `initial` counts only when the form mounts. A name that changes while the form stays mounted
  // does not overwrite the draft.
  const [note, setNote] = useState(initial)
  return (
    <>
      <View style={styles.field}>
        <BottomSheetInput
          autoFocus
          aria-label={t('component.Contact.EditModal.title')}
          value={note}
          onChangeText={setNote}
          onSubmitEditing={() => onConfirm(note)}
          addonWrapperStyle={styles.input}
        />
      </View>
      <FooterButtonGroup
        cancelText={t('global.Cancel')}
        confirmText={t('global.Confirm')}
        onCancel={onCancel}
        onConfirm={() => onConfirm(note)}
      />
    </>
  )
}

const styles = StyleSheet.create({
  pen: {flexShrink: 0},
  field: {paddingHorizontal: 20},
  input: {height: 52},
})
