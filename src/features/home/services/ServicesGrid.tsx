import {type ReactNode, useState} from 'react'
import {useTranslation} from 'react-i18next'
import {View} from 'react-native'
import {preferenceService} from '@/core/container'
import {matomoRequestEvent} from '@/core/foundation/reports/analytics'
import {useTipsDollarDialog} from '@/features/tokens/useTipsDollarDialog'
import {BadgeText} from '@/ui/components/BadgeText'
import {MAX_SCALE_IN_BOX, Text} from '@/ui/components/Text'
import {TouchableView} from '@/ui/components/TouchableView'
import {glyphIcon} from '@/ui/icons/glyphIcon'
import {useWhileInFront} from '@/ui/navigation/useWhileInFront'
import {cardColor} from '@/ui/theme/cardColor'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {HomePendingBadge} from '../HomePendingBadge'
import {MultiHomeFeatTitle} from '../MultiHomeFeatTitle'
import {useHistoryBadge} from './useHistoryBadge'
import {type Service, useServices} from './useServices'

const RcIconDollarCC = glyphIcon('circleDollarSign')

/** The ways from the home to everything that the wallet does, two in a row. An odd last one takes the whole row. */
export function ServicesGrid({dangerousApprovals}: {dangerousApprovals: number}) {
  const {styles} = useTheme2024({getStyle})
  const badges: Partial<Record<MultiHomeFeatTitle, ReactNode>> = {
    [MultiHomeFeatTitle.History]: <HistoryBadge />,
    [MultiHomeFeatTitle.Approvals]: <BadgeText count={dangerousApprovals} />,
  }
  return (
    <View style={styles.grid}>
      {useServices().map(service => (
        <View key={service.key} style={styles.cell}>
          <ServiceTile service={service} badge={badges[service.key]} />
          {service.key === MultiHomeFeatTitle.CopyTrading && <CopyTradingTip />}
        </View>
      ))}
    </View>
  )
}

function ServiceTile({service: {key, title, Icon, open}, badge}: {service: Service; badge?: ReactNode}) {
  const {styles, colors2024} = useTheme2024({getStyle})
  const {t} = useTranslation()
  function press() {
    open()
    void matomoRequestEvent({category: 'Click_Services', action: `Click_${key}`})
  }
  return (
    <TouchableView style={styles.tile} pressOpacity={0.6} onPress={press}>
      <Icon color={colors2024['brand-default']} />
      <Text numberOfLines={1} maxFontSizeMultiplier={MAX_SCALE_IN_BOX} style={styles.label}>
        {t(`page.home.services.${title}`)}
      </Text>
      <View style={styles.badge}>{badge}</View>
    </TouchableView>
  )
}

/** Pending transactions come first, then failures, then successes. */
function HistoryBadge() {
  const {pendingCount, outcomes} = useHistoryBadge()
  if (pendingCount > 0) return <HomePendingBadge number={pendingCount} />
  return outcomes && <BadgeText count={outcomes.fail || outcomes.success} isSuccess={!outcomes.fail} />
}

/** Explains copy trading to those who have never opened it. It lies over the tile: a button cannot hold another. */
function CopyTradingTip() {
  const {styles, colors2024} = useTheme2024({getStyle})
  const {t} = useTranslation()
  const {showTipsDollarDialog} = useTipsDollarDialog()
  const [wasOpened, setWasOpened] = useState(true)
  useWhileInFront(() => setWasOpened(preferenceService.getHasOpenCopyTrading() ?? true))
  if (wasOpened) return null
  return (
    <TouchableView
      aria-label={t('page.copyTrading.tipsDollar.title')}
      style={styles.tip}
      onPress={showTipsDollarDialog}
    >
      <RcIconDollarCC color={colors2024['orange-default']} />
    </TouchableView>
  )
}

const getStyle = createGetStyles2024(({colors2024, isLight}) => ({
  grid: {flexDirection: 'row', flexWrap: 'wrap', gap: 12},
  cell: {flexBasis: '40%', flexGrow: 1},
  tile: {
    height: 96,
    justifyContent: 'space-between',
    padding: 16,
    borderRadius: 20,
    backgroundColor: cardColor({colors2024, isLight}),
  },
  label: {...roundedFont(16, '500', 20), color: colors2024['neutral-title-1']},
  badge: {position: 'absolute', top: 16, right: 16},
  tip: {position: 'absolute', top: 6, right: 6, width: 44, height: 44, alignItems: 'center', justifyContent: 'center'},
}))
