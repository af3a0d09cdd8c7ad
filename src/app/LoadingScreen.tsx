import {useTranslation} from 'react-i18next'
import {View} from 'react-native'
import {useHasPassed} from '@/core/foundation/useHasPassed'
import {Spin} from '@/ui/components/Spin'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {useTheme2024} from '@/ui/theme/useTheme2024'

/** Most screens are there sooner: a sign that only flashes would look like a fault. */
const MOMENT_MS = 400

/** Stands in the place of a screen, and says that it is loading once that takes longer than a moment. */
export function LoadingScreen() {
  const {t} = useTranslation()
  const {styles, colors2024} = useTheme2024({getStyle})
  const isSlow = useHasPassed(MOMENT_MS)
  return (
    <View style={styles.screen}>
      {isSlow && (
        <View accessible role="progressbar" aria-label={t('global.loading')}>
          <Spin color={colors2024['brand-default']} style={styles.spinner} />
        </View>
      )}
    </View>
  )
}

const getStyle = createGetStyles2024(({colors2024}) => ({
  screen: {flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: colors2024['neutral-bg-1']},
  spinner: {width: 32, height: 32},
}))
