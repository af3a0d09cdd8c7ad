import {useEffect, useState} from 'react'
import {useTranslation} from 'react-i18next'
import {StyleSheet, View} from 'react-native'
import Animated from 'react-native-reanimated'
import {onBackButton} from '@/platform/backButton'
import {Spin} from '@/ui/components/Spin'

/**
 * Keeps touches from the form while its transactions are signed. It is no system modal, since the sheet that asks for a
 * passphrase must open above it. Android's back button takes it away, and the run goes on.
 */
export function SigningOverlay() {
  const {t} = useTranslation()
  const [isHidden, setIsHidden] = useState(false)
  useEffect(() => {
    if (isHidden) return
    return onBackButton(() => {
      setIsHidden(true)
      return true
    })
  }, [isHidden])

  if (isHidden) return null
  return (
    <Animated.View accessibilityViewIsModal style={[StyleSheet.absoluteFill, styles.dim, fadeIn]}>
      <View accessible role="progressbar" aria-label={t('page.miniSignFooterBar.submitting')} style={styles.box}>
        <Spin color="#fff" style={styles.icon} />
      </View>
    </Animated.View>
  )
}

const fadeIn = {animationName: {from: {opacity: 0}, to: {opacity: 1}}, animationDuration: 200}

const styles = StyleSheet.create({
  dim: {alignItems: 'center', justifyContent: 'center', backgroundColor: 'rgba(0, 0, 0, 0.6)'},
  box: {
    alignItems: 'center',
    justifyContent: 'center',
    width: 58,
    height: 58,
    borderRadius: 8,
    backgroundColor: 'rgba(40, 40, 40, 0.75)',
  },
  icon: {width: 24, height: 24},
})
