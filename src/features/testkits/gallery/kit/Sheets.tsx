/*
 * Opens global sheets of both designs, and one sheet owned by this screen, from a row of buttons.
 * The global ones are created by function calls that name a registered view, and the returned id
 * is what later removes or resizes a sheet. Small helpers hold the shared defaults and the
 * sequences of several steps. A line under the buttons reports whether a sensitive sheet is open.
 */
import {useState} from 'react'
import {APPROVAL_SNAP_POINTS} from '@/core/foundation/sheets/approvalSheet'
import type {GlobalSheetCreateParams} from '@/core/foundation/sheets/GlobalSheetCreateParams'
import {createGlobalBottomSheetModal, removeGlobalBottomSheetModal} from '@/core/foundation/sheets/globalSheets'
import {
  createGlobalBottomSheetModal2024,
  snapToIndexGlobalBottomSheetModal,
} from '@/core/foundation/sheets/globalSheets2024'
import {MODAL_NAMES} from '@/core/foundation/sheets/modalNames'
import {MODAL_NAMES as MODAL_NAMES_2024} from '@/core/foundation/sheets/modalNames2024'
import {lockWallet} from '@/core/lock/apisLock'
import {MiniButton} from '@/ui/components/MiniButton'
import {NextSearchBar} from '@/ui/components/NextSearchBar'
import {Text} from '@/ui/components/Text'
import {AppBottomSheetModal} from '@/ui/sheets/AppBottomSheetModal'
import {AppBottomSheetModalTitle} from '@/ui/sheets/AppBottomSheetModalTitle'
import {AutoLockView} from '@/ui/sheets/AutoLockView'
import {BottomSheetHandlableView} from '@/ui/sheets/BottomSheetHandlableView'
import {useSensitiveGlobalModalsOpened} from '@/ui/sheets/global/useSensitiveGlobalModalsOpened'
import {useSheetModal} from '@/ui/sheets/useSheetModal'
import {Row, Section} from '../Section'

const sections = [
  {title: 'Who can see it?', description: 'Nobody. Your seed phrase stays on this phone.'},
  {description: 'Write it down and keep it in a safe place: whoever has it has your assets.'},
]

/**
 * Options are spread last, so a caller replaces whole defaults, and an explicit `undefined`
 * counts: `nextButtonProps: undefined` drops the default button. Returns the sheet's id, which
 * `openHigh` needs. Wrap it in an arrow when using it as a press handler, or the press event would
 * be spread in as options.
 */
function openDescription(options: Partial<GlobalSheetCreateParams<'DESCRIPTION'>> = {}) {
  return createGlobalBottomSheetModal2024({
    name: MODAL_NAMES_2024.DESCRIPTION,
    title: 'Seed phrase',
    sections,
    nextButtonProps: {title: 'Open another', onPress: openConfirm},
    ...options,
  })
}

/**
 * Takes no parameters, so unlike `openDescription` it can be passed straight to `onPress`; the
 * event is ignored.
 */
function openConfirm() {
  createGlobalBottomSheetModal({name: MODAL_NAMES.SIMPLE_CONFIRM, title: 'A classic sheet'})
}

/** Two on top of each other; the lower one goes first. */
function openAndRemove() {
  // The id is kept for the first sheet only. Removal goes by id, so after 1000 ms the lower sheet
  // goes although another was opened after it.
  const id = createGlobalBottomSheetModal({name: MODAL_NAMES.SIMPLE_CONFIRM, title: 'Gone in a second'})
  openConfirm()
  setTimeout(() => void removeGlobalBottomSheetModal(id), 1000)
}

/** Opens at the first height; the button goes to the second. */
function openHigh() {
  // `id` is declared on the next line. That works because this function runs only on a press, when
  // `id` is already set; calling it while the sheet is being created would throw. Index 1 is the
  // second snap point, as they count from zero.
  const lower = () => snapToIndexGlobalBottomSheetModal(id, 1)
  const id = openDescription({
    sections: [],
    nextButtonProps: {title: 'Lower', onPress: lower},
    bottomSheetModalProps: {snapPoints: APPROVAL_SNAP_POINTS.LedgerHardwareWaiting},
  })
}

/**
 * Replaces the default next button in the secret sheet, so pressing it really locks the wallet.
 */
const lock = {title: 'Lock the wallet', onPress: () => void lockWallet()}

/**
 * The long variant repeats the two sample sections six times, giving 12 entries.
 */
export function Sheets() {
  const {anySensitiveModalOpened} = useSensitiveGlobalModalsOpened()
  return (
    <Section title="Sheets">
      <Row>
        <MiniButton title="Description" onPress={() => openDescription()} />
        <MiniButton
          title="Long description"
          onPress={() => openDescription({sections: Array(6).fill(sections).flat()})}
        />
        <MiniButton
          title="Fits its content"
          onPress={() =>
            openDescription({nextButtonProps: undefined, bottomSheetModalProps: {enableDynamicSizing: true}})
          }
        />
        <MiniButton
          title="Secret"
          onPress={() => openDescription({preventScreenshotOnModalOpen: true, nextButtonProps: lock})}
        />
        <MiniButton title="Classic" onPress={openConfirm} />
        <MiniButton title="Two classic" onPress={openAndRemove} />
        <MiniButton title="Two heights" onPress={openHigh} />
        <OwnSheet />
      </Row>
      <Text>Screen capture is {anySensitiveModalOpened ? 'forbidden' : 'allowed'}</Text>
    </Section>
  )
}

/** A sheet that belongs to a screen. */
function OwnSheet() {
  // The ref ties the hook to the sheet below, so `toggleShowSheetModal` acts on this sheet alone
  // and needs no id or registered name.
  const {sheetModalRef, toggleShowSheetModal} = useSheetModal()
  const [text, setText] = useState('')
  return (
    <>
      <MiniButton title="Of the screen" onPress={() => toggleShowSheetModal(true)} />
      <AppBottomSheetModal ref={sheetModalRef} snapPoints={[300, '80%']}>
        <AutoLockView as="BottomSheetView" style={{flex: 1, paddingHorizontal: 20, gap: 16}}>
          <BottomSheetHandlableView>
            <AppBottomSheetModalTitle title="Select a token" />
          </BottomSheetHandlableView>
          <NextSearchBar
            autoFocus
            placeholder="Search tokens"
            style={{flexGrow: 0}}
            value={text}
            onChangeText={setText}
            onCancel={() => setText('')}
          />
          <Text>Drag the title to make the sheet higher.</Text>
        </AutoLockView>
      </AppBottomSheetModal>
    </>
  )
}
