/*
 * Shows one `AddressEntry`, which the caller owns, as a text area with notes and a paste button.
 * Typed, pasted and scanned text all reach the entry through `entry.setText`, and its offer, taken
 * name and error come back as props to be drawn in the notes. An offered address is taken by the
 * submit key or by a press on the offer, both through `entry.takeOffered`. Nothing is stored here,
 * so the entry is the one source of what the field shows.
 */
import type {Ref} from 'react'
import {Keyboard, type TextInput, View} from 'react-native'
import type {AddressEntry} from '@/core/accounts/names/useAddressEntry'
import {useScannedText} from '@/features/scanner/useScanner'
import {SpokenText} from '@/ui/components/SpokenText'
import {Text} from '@/ui/components/Text'
import {TouchableView} from '@/ui/components/TouchableView'
import {PasteButton} from '@/ui/import/PasteButton'
import {ScanTextArea} from '@/ui/import/ScanTextArea'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {useTheme2024} from '@/ui/theme/useTheme2024'

interface AddressEntryFieldProps {
  /** Of `useAddressEntry`. */
  entry: AddressEntry
  placeholder: string
  autoFocus?: boolean
  /** For a form with more fields: it is lower, and holds the paste button inside. */
  isCompact?: boolean
  ref?: Ref<TextInput>
}

/** Takes an address in the 2024 design: typed, pasted, scanned, or by its name. */
export function AddressEntryField({entry, placeholder, autoFocus, isCompact, ref}: AddressEntryFieldProps) {
  const {styles} = useTheme2024({getStyle})
  // A scan replaces the whole text, just as a paste does, because both hand their text to the same
  // setter.
  useScannedText(entry.setText)

  function paste(text: string) {
    Keyboard.dismiss()
    entry.setText(text)
  }

  return (
    <View style={styles.field}>
      <ScanTextArea
        ref={ref}
        containerStyle={isCompact && styles.compact}
        hasError={Boolean(entry.error)}
        inputProps={{
          placeholder,
          autoFocus,
          value: entry.text,
          onChangeText: entry.setText,
          // The submit key passes `keepsName: false`, while a press on the offer in the notes
          // calls `takeOffered` without options. Keep the two calls apart when changing either.
          onSubmitEditing: () => entry.takeOffered({keepsName: false}),
        }}
      />
      <AddressEntryNotes entry={entry} isCompact={isCompact} />
      <PasteButton style={isCompact ? styles.innerPaste : styles.paste} onPaste={paste} />
    </View>
  )
}

/** What stands under the field in both designs: a name's address to take, the name of what was taken, or what is wrong. */
export function AddressEntryNotes({entry, isCompact}: Pick<AddressEntryFieldProps, 'entry' | 'isCompact'>) {
  const {styles} = useTheme2024({getStyle})
  // An error hides the taken name but not the offer, so an offer and an error can stand together.
  const {offered, takenName, error} = entry

  function take() {
    Keyboard.dismiss()
    entry.takeOffered()
  }

  // The live region stays mounted while its content comes and goes, so that a screen reader can
  // announce what appears in it.
  return (
    <View style={[styles.notes, isCompact && styles.lowNotes]}>
      <View aria-live="polite">
        {offered && (
          <TouchableView style={[styles.note, styles.offer]} onPress={take}>
            <Text style={styles.text}>{offered.addr}</Text>
          </TouchableView>
        )}
        {takenName && !error ? <Text style={[styles.note, styles.text]}>{`ENS: ${takenName}`}</Text> : null}
      </View>
      {error ? <SpokenText style={[styles.note, styles.text, styles.error]}>{error}</SpokenText> : null}
    </View>
  )
}

/**
 * `notes` keeps 58 free in the tall layout. A taken name on one line needs 8 + 18 + 8 = 34, so the
 * paste button below does not move when it appears. `innerPaste` is placed against `field`, and
 * its `top: 96` falls inside the compact area's height of 140, so change those two together.
 */
const getStyle = createGetStyles2024(({colors2024}) => ({
  field: {width: '100%'},
  notes: {minHeight: 58, paddingBottom: 8},
  note: {marginTop: 8},
  offer: {
    minHeight: 44,
    justifyContent: 'center',
    paddingHorizontal: 12,
    paddingVertical: 4,
    borderWidth: 1,
    borderRadius: 12,
    borderColor: colors2024['brand-default'],
    backgroundColor: colors2024['brand-light-1'],
  },
  text: {fontSize: 13, lineHeight: 18, color: colors2024['neutral-title-1']},
  error: {color: colors2024['red-default']},
  paste: {alignSelf: 'center'},
  compact: {height: 140},
  lowNotes: {minHeight: 16},
  innerPaste: {position: 'absolute', top: 96, right: 58},
}))
