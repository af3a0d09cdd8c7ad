import {useEffect} from 'react'
import {useTranslation} from 'react-i18next'
import {ScrollView, StyleSheet} from 'react-native'
import type {Detail} from '@/core/history/detail/Detail'
import {NormalScreenContainer2024} from '@/ui/components/NormalScreenContainer2024'
import {useSafeSizes} from '@/ui/layout/useSafeSizes'
import {HeaderTitleText2024} from '@/ui/navigation/HeaderTitleText2024'
import {useFernoAppNavigation} from '@/ui/navigation/useFernoAppNavigation'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {FollowUpBar} from './actions/FollowUpBar'
import {RevokeCard} from './actions/RevokeCard'
import {FactsCard} from './facts/FactsCard'
import {AssetSummary} from './summary/AssetSummary'

interface DetailFrameProps {
  title?: string
  /** Without one the screen has only its header. */
  detail?: Detail
  isSingleAddress: boolean
  /** A pending transaction was sped up or cancelled. */
  onReplaced?: () => void
}

/** The one screen for every transaction: its assets, its facts, and what can be done next. */
export function DetailFrame({title, detail, isSingleAddress, onReplaced}: DetailFrameProps) {
  const {t} = useTranslation()
  const {isLight} = useTheme2024()
  const {safeOffBottom} = useSafeSizes()
  useHeaderTitle(title || t('page.transactions.itemTitle.Default'))
  const paddingBottom = 16 + (detail?.followUp ? 0 : safeOffBottom)

  return (
    <NormalScreenContainer2024 type={isLight ? 'bg2' : 'bg1'}>
      {detail && (
        <ScrollView contentContainerStyle={[styles.content, {paddingBottom}]}>
          {detail.summary && (
            <AssetSummary
              summary={detail.summary}
              isFaded={detail.isFaded}
              owner={{isSingleAddress, account: detail.account}}
            />
          )}
          <FactsCard rows={detail.rows} chain={detail.chain} onReplaced={onReplaced} />
          {detail.revoke && <RevokeCard {...detail.revoke} />}
        </ScrollView>
      )}
      {detail?.followUp && <FollowUpBar followUp={detail.followUp} isSingleAddress={isSingleAddress} />}
    </NormalScreenContainer2024>
  )
}

function useHeaderTitle(title: string) {
  const navigation = useFernoAppNavigation()
  useEffect(() => {
    navigation.setOptions({title, headerTitle: () => <HeaderTitleText2024>{title}</HeaderTitleText2024>})
  }, [navigation, title])
}

const styles = StyleSheet.create({
  content: {gap: 12, paddingTop: 24, paddingHorizontal: 16},
})
