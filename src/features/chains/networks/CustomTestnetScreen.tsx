import {useState} from 'react'
import {useTranslation} from 'react-i18next'
import {ScrollView} from 'react-native'
import {removeCustomTestnet} from '@/core/chains/apiCustomTestnet'
import type {Chain} from '@/core/foundation/chains/Chain'
import {useChainList} from '@/core/foundation/chains/useFindChain'
import {matomoRequestEvent} from '@/core/foundation/reports/analytics'
import {FooterButton} from '@/ui/classic/FooterButton'
import {NormalScreenContainer} from '@/ui/classic/NormalScreenContainer'
import {toast} from '@/ui/classic/toast'
import {Text} from '@/ui/components/Text'
import {SilentTouchableView} from '@/ui/components/TouchableView'
import {useAction} from '@/ui/hooks/useAction'
import {createGetStyles} from '@/ui/theme/createGetStyles'
import {useThemeStyles} from '@/ui/theme/useThemeStyles'
import {Empty} from '../parts/Empty'
import {byName} from './byName'
import {EditableTestnetItem} from './EditableTestnetItem'
import {EditCustomTestnetPopup} from './EditCustomTestnetPopup'

/** The networks that the person added, with the ways to add, edit and delete one. */
export function CustomTestnetScreen() {
  const {styles} = useThemeStyles(getStyles)
  const {t} = useTranslation()
  const networks = byName(useChainList().testnetList)
  const [editor, setEditor] = useState<{visible: boolean; current?: Chain; opening: number}>({
    visible: false,
    opening: 0,
  })
  const [close$, setClose$] = useState(0)
  const closeRows = () => setClose$(count => count + 1)
  // A save may end after its editor was left, and must not close the one that is open by then.
  const closeEditor = () => setEditor(shown => (shown.opening === editor.opening ? {...shown, visible: false} : shown))

  function openEditor(current?: Chain) {
    setEditor(({opening}) => ({visible: true, current, opening: opening + 1}))
    closeRows()
  }

  function add() {
    openEditor()
    void matomoRequestEvent({category: 'Custom Network', action: 'Click Add Network'})
  }

  const remove = useAction(({id}: Chain) => {
    removeCustomTestnet(id)
    toast.success(t('global.Deleted'))
    closeRows()
  })

  return (
    <NormalScreenContainer>
      <ScrollView contentContainerStyle={styles.grow} onScrollBeginDrag={closeRows}>
        <SilentTouchableView style={styles.grow} viewStyle={styles.content} onPress={closeRows}>
          <Text style={styles.warning}>{t('page.customTestnet.desc')}</Text>
          {networks.map(network => (
            <EditableTestnetItem
              key={network.enum}
              item={network}
              close$={close$}
              onEdit={openEditor}
              onRemove={remove.run}
            />
          ))}
          {!networks.length && <Empty description={t('page.customTestnet.empty')} />}
        </SilentTouchableView>
      </ScrollView>
      <FooterButton title={t('page.customTestnet.add')} onPress={add} />
      <EditCustomTestnetPopup
        visible={editor.visible}
        formKey={editor.opening}
        data={editor.current}
        onCancel={closeEditor}
        onConfirm={closeEditor}
      />
    </NormalScreenContainer>
  )
}

const getStyles = createGetStyles(colors => ({
  grow: {flexGrow: 1},
  content: {flexGrow: 1, gap: 12, padding: 20},
  warning: {marginBottom: 8, fontSize: 14, lineHeight: 18, textAlign: 'center', color: colors['neutral-body']},
}))
