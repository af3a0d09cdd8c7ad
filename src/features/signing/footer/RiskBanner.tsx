import {useTranslation} from 'react-i18next'
import {StyleSheet, View} from 'react-native'
import {Text} from '@/ui/components/Text'
import {TouchableView} from '@/ui/components/TouchableView'
import type {IconComponent} from '@/ui/icons/glyphIcon'
import {roundedFont} from '@/ui/theme/fontFaces'

interface RiskBannerProps {
  text: string
  Icon: IconComponent
  color: string
  backgroundColor: string
  onIgnoreAll: () => void
}

/** Says that findings hold a request back, and offers to ignore them all. */
export function RiskBanner({text, Icon, color, backgroundColor, onIgnoreAll}: RiskBannerProps) {
  const {t} = useTranslation()
  return (
    <View style={[styles.tip, {backgroundColor}]}>
      <Icon width={16} height={16} color={color} />
      <Text role="alert" style={[styles.text, {color}]}>
        {text}
      </Text>
      <TouchableView style={styles.ignore} onPress={() => onIgnoreAll()}>
        <Text style={[styles.ignoreText, {color}]}>{t('page.signFooterBar.ignoreAll')}</Text>
      </TouchableView>
    </View>
  )
}

const styles = StyleSheet.create({
  tip: {flexDirection: 'row', alignItems: 'center', gap: 6, paddingLeft: 10, borderRadius: 8},
  text: {...roundedFont(13, '500', 17), flex: 1, paddingVertical: 6},
  ignore: {justifyContent: 'center', minHeight: 44, paddingLeft: 4, paddingRight: 10},
  ignoreText: {...roundedFont(13, '700', 17), textDecorationLine: 'underline'},
})
