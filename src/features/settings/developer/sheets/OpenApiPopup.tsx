/*
 * Lets a developer change the host that the openapi client talks to. The form starts from the
 * current host, and nothing reaches the client until the person confirms. Saving checks the text,
 * sets the host, then reports success and closes, in that order, so a failure at any step leaves
 * the form open with the text still in it.
 */
import {useState} from 'react'
import {openapi} from '@/core/foundation/api/openapi'
import {INITIAL_OPENAPI_URL} from '@/core/foundation/config/constants'
import {FooterButtonGroup} from '@/ui/components/FooterButtonGroup'
import {NextInput} from '@/ui/components/NextInput'
import {Text} from '@/ui/components/Text'
import {TouchableView} from '@/ui/components/TouchableView'
import {useAction} from '@/ui/hooks/useAction'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {toast} from '@/ui/toast/toast'
import {FormSheet} from '../../sheets/FormSheet'

/**
 * Both the heading of the sheet and the accessible name of its input, which has no visible label
 * of its own.
 */
const TITLE = 'Backend Service URL'

/** Leads the wallet to another remote API. Nothing checks that one answers there. */
export function OpenApiPopup({visible, onClose}: {visible: boolean; onClose: () => void}) {
  return (
    <FormSheet visible={visible} title={TITLE} onClose={onClose}>
      <HostForm onClose={onClose} />
    </FormSheet>
  )
}

function HostForm({onClose}: {onClose: () => void}) {
  const {styles} = useTheme2024({getStyle})
  // Read once when the form mounts. Typing changes this copy only, so cancelling leaves the client
  // on its old host.
  const [text, setText] = useState(() => openapi.getHost())
  const save = useAction(async () => {
    // Spaces around a pasted host are dropped first; otherwise a leading one would fail the test
    // below.
    const host = text.trim()
    if (!/^https?:\/\//.test(host)) throw new Error('Please input invalid url')
    await openapi.setHost(host)
    toast.success('Success')
    onClose()
  })
  // Restoring only fills the field with the initial host; it still has to be confirmed. The link
  // is hidden while the field already holds exactly that text.
  return (
    <>
      <NextInput
        as="BottomSheetTextInput"
        inputProps={{
          'aria-label': TITLE,
          value: text,
          onChangeText: setText,
          inputMode: 'url',
          autoCapitalize: 'none',
          autoCorrect: false,
        }}
      />
      {text !== INITIAL_OPENAPI_URL && (
        <TouchableView style={styles.restore} onPress={() => setText(INITIAL_OPENAPI_URL)}>
          <Text style={styles.restoreText}>Restore initial setting</Text>
        </TouchableView>
      )}
      <FooterButtonGroup style={styles.footer} onCancel={onClose} onConfirm={() => void save.run()} />
    </>
  )
}

const getStyle = createGetStyles2024(({colors2024}) => ({
  restore: {minHeight: 44, marginVertical: -10, alignSelf: 'flex-end', justifyContent: 'center'},
  restoreText: {...roundedFont(14, '500', 18), textDecorationLine: 'underline', color: colors2024['neutral-body']},
  footer: {padding: 0},
}))
