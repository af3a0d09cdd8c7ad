/*
 * Lists the DeFi projects that hold a token, as a short preview in the page and in full in a
 * bottom sheet. Both places draw their cards through ProjectCards, so a project looks the same in
 * each. A switch in the exported component controls the sheet: "see more" turns it on, and
 * dismissing the sheet or choosing a project turns it off.
 */
import {BottomSheetScrollView} from '@gorhom/bottom-sheet'
import {useTranslation} from 'react-i18next'
import {StyleSheet} from 'react-native'
import type {RelatedProject} from '@/core/assetDetail/holders'
import {ellipsisOverflowedText} from '@/core/foundation/format/ellipsisOverflowedText'
import {SheetTitle} from '@/features/accounts/SheetTitle'
import {DetailSection} from '@/features/tokens/DetailSection'
import {useSwitch} from '@/ui/hooks/useSwitch'
import {AppBottomSheetModal} from '@/ui/sheets/AppBottomSheetModal'
import {AutoLockView} from '@/ui/sheets/AutoLockView'
import {makeBottomSheetProps} from '@/ui/sheets/makeBottomSheetProps'
import {useControlledSheet} from '@/ui/sheets/useControlledSheet'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {AssetAvatar} from '@/ui/tokens/AssetAvatar'
import {AmountCard} from './AmountCard'

/**
 * With 3 projects the preview already shows everything and there is no "see more". From the 4th
 * on, the link appears and the sheet has more to offer than the page.
 */
const SHOWN = 3
const SNAP_POINTS = ['85%']

interface RelatedDeFiProps {
  deFiList: readonly RelatedProject[]
  symbol: string
  handleGoDeFi: (project: RelatedProject) => void
}

/** The first DeFi projects that hold the token. A sheet lists all of them. */
export function RelatedDeFi({deFiList, ...rows}: RelatedDeFiProps) {
  const {t} = useTranslation()
  const popup = useSwitch()
  // This return has to stay below the hooks, because React needs the same hooks to run in each
  // render, whether the list is empty or not.
  if (!deFiList.length) return null
  return (
    <>
      <DetailSection title={t('page.tokenDetail.Defi')} onSeeMore={deFiList.length > SHOWN ? popup.turnOn : undefined}>
        <ProjectCards {...rows} deFiList={deFiList.slice(0, SHOWN)} />
      </DetailSection>
      <DeFiListPopup {...rows} deFiList={deFiList} visible={popup.on} onClose={popup.turnOff} />
    </>
  )
}

/**
 * `list` gathers what ProjectCards needs: the projects, the symbol and the press handler. The
 * handler is then replaced by `choose`, which works only because that prop is written after the
 * spread.
 */
function DeFiListPopup({visible, onClose, ...list}: RelatedDeFiProps & {visible: boolean; onClose: () => void}) {
  const {t} = useTranslation()
  const {colors2024} = useTheme2024()
  // The sheet follows `visible`, but a person can also swipe it away. `onDismiss` reports that
  // back through `onClose`. Otherwise the switch would stay on, and the next "see more" would
  // change nothing.
  const sheet = useControlledSheet(visible)
  function choose(project: RelatedProject) {
    // The switch goes off before the handler runs, so the sheet is already told to close when the
    // handler takes over.
    onClose()
    list.handleGoDeFi(project)
  }
  return (
    <AppBottomSheetModal
      ref={sheet}
      snapPoints={SNAP_POINTS}
      onDismiss={onClose}
      {...makeBottomSheetProps({colors: colors2024, linearGradientType: 'bg1'})}
    >
      <BottomSheetScrollView>
        <SheetTitle>{t('page.tokenDetail.Defi')}</SheetTitle>
        <AutoLockView style={styles.list}>
          <ProjectCards {...list} handleGoDeFi={choose} />
        </AutoLockView>
      </BottomSheetScrollView>
    </AppBottomSheetModal>
  )
}

/**
 * The key joins owner and project id, since two addresses can hold a position in the same project
 * and the id alone would then repeat.
 */
function ProjectCards({deFiList, symbol, handleGoDeFi}: RelatedDeFiProps) {
  return deFiList.map(project => (
    <AmountCard
      key={`${project.owner}-${project.id}`}
      picture={<AssetAvatar logo={project.logo} chain={project.chain} size={46} chainSize={16} />}
      name={ellipsisOverflowedText(project.name, 20)}
      amount={project.amount}
      symbol={ellipsisOverflowedText(symbol, 10)}
      onPress={() => handleGoDeFi(project)}
    />
  ))
}

const styles = StyleSheet.create({
  list: {gap: 12, paddingHorizontal: 16, paddingBottom: 120},
})
