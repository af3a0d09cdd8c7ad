import {useRef, useState} from 'react'
import {useTranslation} from 'react-i18next'
import {Keyboard, ScrollView, StyleSheet, View} from 'react-native'
import {useSafeAreaInsets} from 'react-native-safe-area-context'
import {addCustomTestnet} from '@/core/chains/apiCustomTestnet'
import {customTestnetService} from '@/core/container'
import type {Chain} from '@/core/foundation/chains/Chain'
import type {TestnetChain} from '@/core/foundation/chains/createTestnetChain'
import {matomoRequestEvent} from '@/core/foundation/reports/analytics'
import {FooterButtonGroup} from '@/ui/classic/FooterButtonGroup'
import {ModalLayouts} from '@/ui/layout/layouts'
import {outOfReach} from '@/ui/layout/outOfReach'
import {AppBottomSheetModal} from '@/ui/sheets/AppBottomSheetModal'
import {AppBottomSheetModalTitle} from '@/ui/sheets/AppBottomSheetModalTitle'
import {AutoLockView} from '@/ui/sheets/AutoLockView'
import {BottomSheetHandlableView} from '@/ui/sheets/BottomSheetHandlableView'
import {useControlledSheet} from '@/ui/sheets/useControlledSheet'
import {CustomTestnetForm} from '../CustomTestnetForm'
import {AddFromChainList} from '../quickAdd/AddFromChainList'
import {QuickAddButton} from '../quickAdd/QuickAddButton'
import {useCustomTestnetForm} from '../useCustomTestnetForm'

interface EditorProps {
  /** The network to edit. Without it one is added. */
  data?: Chain
  onCancel: () => void
  onConfirm: (saved: TestnetChain) => void
}

interface PopupProps extends EditorProps {
  visible: boolean
  /** A new key starts the form anew, also when the sheet opens again before it was gone. */
  formKey: number
}

/** The sheet in which a network is added or edited. */
export function EditCustomTestnetPopup({visible, formKey, ...editor}: PopupProps) {
  const sheet = useControlledSheet(visible)
  const {top} = useSafeAreaInsets()
  return (
    <AppBottomSheetModal
      ref={sheet}
      snapPoints={[ModalLayouts.defaultHeightPercentText]}
      topInset={top}
      enableContentPanningGesture={false}
      keyboardBlurBehavior="restore"
      onDismiss={editor.onCancel}
    >
      <Editor key={formKey} {...editor} />
    </AppBottomSheetModal>
  )
}

function Editor({data, onCancel, onConfirm}: EditorProps) {
  const {t} = useTranslation()
  const {bottom} = useSafeAreaInsets()
  const [showsList, setShowsList] = useState(false)
  const form = useCustomTestnetForm({
    initialValues: data,
    // Also for whoever closes the sheet meanwhile.
    onSubmit: network => (data ? customTestnetService.update(network) : addCustomTestnet(network)),
    onSaved: onConfirm,
  })
  const fields = useRef<ScrollView>(null)

  /** A small phone shows half of the form, and the fault may lie in the other half. */
  async function confirm() {
    const faulty = await form.handleSubmit()
    if (faulty === 'id' || faulty === 'name') fields.current?.scrollTo({y: 0})
    else if (faulty) fields.current?.scrollToEnd()
  }

  function showList() {
    Keyboard.dismiss()
    setShowsList(true)
  }

  function fillFrom(chain: TestnetChain) {
    form.setValues(chain)
    setShowsList(false)
    void matomoRequestEvent({
      category: 'Custom Network',
      action: 'Choose ChainList Network',
      label: `setting_${chain.id}`,
    })
  }

  return (
    <AutoLockView style={styles.sheet}>
      <View style={styles.sheet} {...outOfReach(showsList)}>
        <BottomSheetHandlableView>
          <AppBottomSheetModalTitle title={t('page.customRpc.EditCustomTestnetModal.title')} style={styles.title} />
        </BottomSheetHandlableView>
        <ScrollView ref={fields} keyboardShouldPersistTaps="handled" contentContainerStyle={styles.content}>
          <QuickAddButton onPress={showList} />
          <CustomTestnetForm form={form} isEdit={Boolean(data)} />
        </ScrollView>
        <FooterButtonGroup
          loading={form.isSubmitting}
          onCancel={onCancel}
          onConfirm={confirm}
          style={{marginTop: 0, paddingBottom: 20 + bottom}}
        />
      </View>
      <AddFromChainList visible={showsList} onClose={() => setShowsList(false)} onSelect={fillFrom} />
    </AutoLockView>
  )
}

const styles = StyleSheet.create({
  sheet: {flex: 1, overflow: 'hidden'},
  title: {paddingTop: ModalLayouts.titleTopOffset},
  content: {gap: 16, paddingHorizontal: 20, paddingBottom: 20},
})
