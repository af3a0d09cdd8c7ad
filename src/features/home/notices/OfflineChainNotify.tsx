/*
 * Shows an orange strip for one chain that is about to go offline, and explains it on request.
 * useOfflineChain gives both the entry with the date and the chain with the name, and the strip
 * needs the two. A press on the text opens a global sheet with the full explanation, while the
 * cross hands the chain's id to setClosedTipsChain.
 */
import {useTranslation} from 'react-i18next'
import {StyleSheet, View} from 'react-native'
import {formatDate} from '@/core/foundation/format/time'
import {
  createGlobalBottomSheetModal2024,
  removeGlobalBottomSheetModal2024,
} from '@/core/foundation/sheets/globalSheets2024'
import {useOfflineChain} from '@/core/portfolio/balances/useOfflineChain'
import {Text} from '@/ui/components/Text'
import {TouchableView} from '@/ui/components/TouchableView'
import {RcIconCloseCC, RcIconInfoCC} from '@/ui/icons/commonIcons'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {ChainIconImage} from '@/ui/tokens/ChainIconImage'

/** Says that a chain on which the person holds something will soon no longer count in the total. */
export function OfflineChainNotify() {
  const {styles, colors2024} = useTheme2024({getStyle})
  const {t} = useTranslation()
  const {displayWillClosedChain: entry, offlineChainInfo: chain, setClosedTipsChain} = useOfflineChain()
  // The hooks above have all run by here, so leaving early keeps their order the same in every
  // render. If either value is absent nothing is shown, since the date comes from one and the name
  // from the other.
  if (!entry || !chain) return null

  const title = t('page.dashboard.offlineChain.chain', {chain: chain.name})
  // offline_at counts seconds, while JavaScript times count milliseconds: 1,700,000,000 becomes
  // 1,700,000,000,000.
  const date = formatDate(entry.offline_at * 1000, 'numericDate', t)
  const tips = t('page.dashboard.offlineChain.tips', {chain: chain.name, date})
  // Shared by the info icon and the cross, so that both match the title's colour.
  const icon = {width: 16, height: 16, color: colors2024['orange-default']}

  function explain() {
    // The id is known only once this call has returned. The button's handler may still refer to
    // it, because it reads id when pressed and not while the sheet is being made.
    const id = createGlobalBottomSheetModal2024({
      name: 'DESCRIPTION',
      title,
      sections: [],
      content: <Text style={styles.tips}>{tips}</Text>,
      bottomSheetModalProps: {
        enableContentPanningGesture: true,
        enablePanDownToClose: true,
        enableDismissOnClose: true,
        snapPoints: [350],
      },
      nextButtonProps: {
        title: t('page.tokenDetail.excludeBalanceTipsButton'),
        onPress: () => void removeGlobalBottomSheetModal2024(id),
      },
    })
  }

  return (
    <View style={styles.strip}>
      <View style={styles.tint} />
      <TouchableView style={styles.notice} onPress={explain}>
        <View aria-hidden>
          <ChainIconImage chainServerId={entry.id} size={16} />
        </View>
        <Text style={styles.title}>{title}</Text>
        <View>
          <RcIconInfoCC {...icon} />
        </View>
      </TouchableView>
      <TouchableView
        aria-label={t('global.closeButton')}
        style={styles.close}
        onPress={() => setClosedTipsChain(entry.id)}
      >
        <RcIconCloseCC {...icon} />
      </TouchableView>
    </View>
  )
}

const getStyle = createGetStyles2024(({colors2024}) => ({
  // The tint is see-through, and would look muddy on the screen's grey.
  strip: {flexDirection: 'row', alignItems: 'center', borderRadius: 12, backgroundColor: colors2024['neutral-bg-1']},
  tint: {...StyleSheet.absoluteFill, borderRadius: 12, backgroundColor: colors2024['orange-light-1']},
  notice: {
    flex: 1,
    minHeight: 44,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    paddingLeft: 16,
    paddingVertical: 4,
  },
  title: {...roundedFont(14, '700', 18), flexShrink: 1, color: colors2024['orange-default']},
  close: {width: 44, height: 44, alignItems: 'center', justifyContent: 'center'},
  tips: {...roundedFont(16, '400', 22), marginTop: 12, textAlign: 'center', color: colors2024['neutral-secondary']},
}))
