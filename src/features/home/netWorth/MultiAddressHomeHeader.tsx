/*
 * Draws the head of the home screen: the title row with the settings button, a warning about the
 * connection, the net worth card and a notice when a load has failed. The net worth arrives
 * finished in `data` and goes on to the card unchanged, while the connection, the loading of
 * curves and the upgrade flag are read here. The warning and the notice share `onRefresh`, and the
 * notice gives way while the device is disconnected.
 */
import {useAtomValue} from 'jotai'
import {useTranslation} from 'react-i18next'
import {View} from 'react-native'
import {useGlobalStatus} from '@/core/foundation/connectivity/useGlobalStatus'
import {navigate} from '@/core/foundation/navigation/navigationPort'
import {RootNames} from '@/core/foundation/navigation/RootNames'
import {matomoRequestEvent} from '@/core/foundation/reports/analytics'
import {loadingMultiCurveAtom} from '@/core/portfolio/curves/multiCurves'
import {remoteVersionAtom} from '@/core/settings/version/upgradeState'
import {LoadFailure} from '@/ui/components/LoadFailure'
import {LoadingCircle} from '@/ui/components/LoadingCircle'
import {Text} from '@/ui/components/Text'
import {TouchableView} from '@/ui/components/TouchableView'
import {glyphIcon} from '@/ui/icons/glyphIcon'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {GlobalWarning} from '../GlobalWarning'
import {NetWorthCard} from './NetWorthCard'
import type {NetWorth} from './useNetWorth'

const RcIconSettingsCC = glyphIcon('settings')

export function MultiAddressHomeHeader({data, onRefresh}: {data: NetWorth; onRefresh: () => void}) {
  const {styles, colors2024} = useTheme2024({getStyle})
  const {t} = useTranslation()
  const {isDisConnnect} = useGlobalStatus()
  // This follows the curves, not the balances, so the circle can turn beside a total that already
  // stands.
  const loading = useAtomValue(loadingMultiCurveAtom)
  // An upgrade changes the label of the settings button as well as adding the dot, so a screen
  // reader tells of it too.
  const {couldUpgrade} = useAtomValue(remoteVersionAtom)
  // One of the three is enough. The total may still be worth showing then, so the notice stands
  // below the card and does not replace it.
  const hasFailed = data.status === 'error' || data.isOutdated || data.hasCurveFailed
  return (
    <View style={styles.header}>
      <View style={styles.titleRow}>
        <Text role="heading" style={styles.title}>
          {t('page.nextComponent.multiAddressHome.totalBalance')}
        </Text>
        {loading && <LoadingCircle />}
        <TouchableView
          aria-label={t(couldUpgrade ? 'page.home.settingsNewVersion' : 'page.setting.screenTitle')}
          style={styles.settings}
          onPress={openSettings}
        >
          <RcIconSettingsCC color={colors2024['neutral-title-1']} />
          {couldUpgrade && <View style={styles.updateDot} />}
        </TouchableView>
      </View>
      <GlobalWarning
        hasError={isDisConnnect}
        description={t('component.globalWarning.networkError.globalDesc')}
        onRefresh={onRefresh}
      />
      <NetWorthCard {...data} />
      {hasFailed && !isDisConnnect && <LoadFailure style={styles.failure} onRetry={onRefresh} waitsForPress />}
    </View>
  )
}

/**
 * The event is sent after the navigation and not awaited, so the screen does not wait for it.
 */
function openSettings() {
  navigate(RootNames.StackSettings, {screen: RootNames.Settings, params: {}})
  void matomoRequestEvent({category: 'Click_Header', action: 'Click_Setting'})
}

/**
 * The automatic left margin keeps the settings button at the far end whether or not the loading
 * circle is there. The dot is placed absolutely inside the button's box of 44, so it does not
 * shift the icon when it appears.
 */
const getStyle = createGetStyles2024(({colors2024}) => ({
  header: {gap: 12},
  titleRow: {flexDirection: 'row', alignItems: 'center', gap: 8, marginTop: 12, paddingLeft: 4},
  title: {...roundedFont(20, '700', 24), flexShrink: 1, color: colors2024['neutral-title-1']},
  settings: {
    width: 44,
    height: 44,
    marginLeft: 'auto',
    marginRight: -6,
    alignItems: 'center',
    justifyContent: 'center',
  },
  updateDot: {
    position: 'absolute',
    top: 8,
    right: 7,
    width: 6,
    height: 6,
    borderRadius: 3,
    backgroundColor: colors2024['red-default'],
  },
  failure: {paddingVertical: 4},
}))
