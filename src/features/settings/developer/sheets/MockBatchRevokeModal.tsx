/*
 * Edits the settings that make batch revoking run as a rehearsal: two switches and two gas limits
 * in USD. The rows read and write the shared settings themselves through useMockBatchRevoke, so
 * the modal passes down names and labels but no values. A change applies as it is made; there is
 * no save step, and closing the sheet undoes nothing.
 */
import {useAtom} from 'jotai'
import {useState} from 'react'
import {StyleSheet} from 'react-native'
import {useMockBatchRevoke} from '@/core/foundation/config/mockBatchRevoke'
import {BottomSheetInput} from '@/ui/classic/BottomSheetInput'
import {AppSwitch2024} from '@/ui/components/AppSwitch2024'
import {Text} from '@/ui/components/Text'
import {roundedFont} from '@/ui/theme/fontFaces'
import {Block} from '../../Block'
import {RowsSheet} from '../../sheets/RowsSheet'
import {visibilityAtom} from '../../sheets/visibilityAtom'

const HEIGHT = 386

const visibleAtom = visibilityAtom()

export function useDevMockBatchRevokeVisible() {
  const [devMockBatchRevoke, setMockBatchRevokeVisible] = useAtom(visibleAtom)
  return {devMockBatchRevoke, setMockBatchRevokeVisible}
}

/** Sets how the wallet's own transactions are rehearsed, until the next start. */
export function MockBatchRevokeModal() {
  const {devMockBatchRevoke, setMockBatchRevokeVisible} = useDevMockBatchRevokeVisible()
  const {mockBatchRevokeSetting} = useMockBatchRevoke()
  return (
    <RowsSheet
      visible={devMockBatchRevoke}
      title="Mock Batch Revoke"
      height={HEIGHT}
      onClose={() => setMockBatchRevokeVisible(false)}
    >
      <Block>
        <SwitchRow name="DEBUG_MOCK_SUBMIT" label={mockBatchRevokeSetting.DEBUG_MOCK_SUBMIT ? 'Enabled' : 'Disabled'} />
        <LimitRow label="ETH_GAS_USD_LIMIT" />
        <LimitRow label="OTHER_CHAIN_GAS_USD_LIMIT" />
        <SwitchRow name="DEBUG_SIMULATION_FAILED" label="DEBUG_SIMULATION_FAILED" />
      </Block>
    </RowsSheet>
  )
}

/**
 * The name picks the setting and is what a screen reader hears, while the label is only the
 * visible text. That lets the first switch show Enabled or Disabled and still be announced by its
 * setting.
 */
function SwitchRow({name, label}: {name: 'DEBUG_MOCK_SUBMIT' | 'DEBUG_SIMULATION_FAILED'; label: string}) {
  const {mockBatchRevokeSetting, setMockBatchRevoke} = useMockBatchRevoke()
  const isOn = mockBatchRevokeSetting[name]
  // Shared by the row and the switch in it. The new value is worked out from the stored one, so
  // the argument that the switch passes is ignored.
  const flip = () => setMockBatchRevoke(name, !isOn)
  return (
    <Block.Item
      label={<Text style={styles.label}>{label}</Text>}
      rightNode={<AppSwitch2024 aria-label={name} value={isOn} onValueChange={flip} />}
      onPress={flip}
    />
  )
}

function LimitRow({label}: {label: 'ETH_GAS_USD_LIMIT' | 'OTHER_CHAIN_GAS_USD_LIMIT'}) {
  const {mockBatchRevokeSetting, setMockBatchRevoke} = useMockBatchRevoke()
  // The stored key is the label with a prefix: ETH_GAS_USD_LIMIT becomes DEBUG_ETH_GAS_USD_LIMIT.
  // Without "as const" the type would widen to string and no longer fit as a key of the settings.
  const name = `DEBUG_${label}` as const
  // The typed text is kept apart from the stored number. If the field showed the number, typing
  // "1." would turn back into "1" and a decimal could not be entered. The text is read from the
  // settings once, at mount, so later changes from elsewhere do not show up in an open field.
  const [text, setText] = useState(String(mockBatchRevokeSetting[name]))

  // At every key: a field that goes away with its sheet does not tell that it lost the focus.
  function change(typed: string) {
    setText(typed)
    // "2.5" is stored as 2.5 and "1." as 1. An empty field or a lone "." parses to NaN, which
    // becomes 0, so the setting stays a number at every moment of typing.
    setMockBatchRevoke(name, Number.parseFloat(typed) || 0)
  }

  return (
    <Block.Item
      label={<Text style={styles.label}>{label}</Text>}
      rightNode={
        <BottomSheetInput
          aria-label={label}
          placeholder={label}
          keyboardType="decimal-pad"
          returnKeyType="done"
          value={text}
          onChangeText={change}
          addonWrapperStyle={styles.field}
        />
      }
    />
  )
}

const styles = StyleSheet.create({
  // Small enough for the longest name beside its field.
  label: roundedFont(13, '700', 22),
  field: {width: 80, height: 44, paddingHorizontal: 8, borderWidth: 1},
})
