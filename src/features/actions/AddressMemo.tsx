/*
 * Shows the note on an address and lets the person change it in a sheet. The text passes through
 * two states: the form holds what is in the field, and `AddressMemo` keeps a copy as a draft that
 * outlives the form. Saving stores the note, drops the draft and closes the sheet, while
 * cancelling only closes it.
 */
import {useState} from 'react'
import {useTranslation} from 'react-i18next'
import {type StyleProp, type TextStyle, View} from 'react-native'
import {useAlias} from '@/core/accounts/contacts/useAlias'
import {nameBeside} from '@/core/foundation/format/address'
import {BottomSheetInput} from '@/ui/classic/BottomSheetInput'
import {FooterButtonGroup} from '@/ui/classic/FooterButtonGroup'
import {SpokenText} from '@/ui/components/SpokenText'
import {useAction} from '@/ui/hooks/useAction'
import {useSwitch} from '@/ui/hooks/useSwitch'
import {ControlledSheet} from '@/ui/sheets/ControlledSheet'
import {createGetStyles} from '@/ui/theme/createGetStyles'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useThemeStyles} from '@/ui/theme/useThemeStyles'
import {EditableValue} from './parts/EditableValue'

/**
 * Limits the text as typed, so spaces at its ends count although they are trimmed before saving.
 */
const LONGEST_NOTE = 50

/** The person's note on an address. A press opens a sheet to change it. */
export function AddressMemo({address, textStyle}: {address: string; textStyle?: StyleProp<TextStyle>}) {
  const {t} = useTranslation()
  const [name, setAlias] = useAlias(address)
  const alias = nameBeside(address, name) ?? ''
  const sheet = useSwitch()
  // What was typed and not saved is offered again, unless the note has changed meanwhile.
  const [draft, setDraft] = useState<{address: string; alias: string; text: string}>()
  // With the note `shop`, someone types `shop 2` and closes the sheet: the next form starts from
  // `shop 2`. If the note has become `bank` by then, `draft.alias` no longer matches and the form
  // starts from `bank`. A draft for another address is passed over in the same way.
  const firstText = draft?.address === address && draft.alias === alias ? draft.text : alias
  const save = useAction((note: string) => {
    // Storing the note does not always outdate the draft. If the note is `shop` and `shop` with a
    // space behind it is saved, the note stays the same and the draft would still match, so it is
    // cleared by hand.
    setAlias(note)
    setDraft(undefined)
    sheet.turnOff()
  })

  return (
    <>
      <EditableValue
        label={t('page.signTx.addressNote')}
        text={alias || '-'}
        textStyle={textStyle}
        gap={2}
        onPress={sheet.turnOn}
      />
      <ControlledSheet
        visible={sheet.on}
        onClose={sheet.turnOff}
        title={t('component.Contact.EditModal.title')}
        minHeight={300}
      >
        <NoteForm
          key={address}
          firstText={firstText}
          onType={text => setDraft({address, alias, text})}
          onCancel={sheet.turnOff}
          onSave={save.run}
        />
      </ControlledSheet>
    </>
  )
}

interface NoteFormProps {
  firstText: string
  onType: (text: string) => void
  onCancel: () => void
  onSave: (note: string) => void
}

/** It holds its own text: one that came through the sheet would be a frame late, and the cursor would jump. */
function NoteForm({firstText, onType, onCancel, onSave}: NoteFormProps) {
  const {t} = useTranslation()
  const {styles} = useThemeStyles(getStyles)
  // `firstText` counts only when the form mounts. It changes with each key typed, through the
  // draft, and those changes are ignored here. The `key` on the form gives another address a fresh
  // start.
  const [typed, setTyped] = useState(firstText)
  const [wasRefused, setWasRefused] = useState(false)
  const newNote = typed.trim()
  const prompt = t('page.signTx.addressNotePrompt')

  function confirm() {
    // Blank text is refused, so a note of spaces is never saved. The message shows only while the
    // field is still blank: typing a letter hides it, and deleting that letter brings it back.
    setWasRefused(!newNote)
    if (newNote) onSave(newNote)
  }

  return (
    <>
      <View style={styles.field}>
        <BottomSheetInput
          aria-label={t('page.signTx.addressNote')}
          placeholder={prompt}
          maxLength={LONGEST_NOTE}
          value={typed}
          selectTextOnFocus
          onChangeText={text => {
            // The first call updates the field at once, the second keeps the draft in the parent.
            setTyped(text)
            onType(text)
          }}
          onSubmitEditing={confirm}
        />
        <SpokenText style={styles.error}>{wasRefused && !newNote ? prompt : ''}</SpokenText>
      </View>
      <FooterButtonGroup onCancel={onCancel} onConfirm={confirm} />
    </>
  )
}

/**
 * `error` keeps its 16 points of height while empty, so the buttons do not move when the message
 * appears.
 */
const getStyles = createGetStyles((colors, {isLight}) => ({
  field: {flexGrow: 1, gap: 8, paddingHorizontal: 20},
  error: {...roundedFont(13, '400', 16), minHeight: 16, color: colors[isLight ? 'red-dark' : 'red-default']},
}))
