/*
 * Puts an icon and a message in the place of the camera picture, with a link to the settings on
 * request. The text has the role of an alert, so that a screen reader can announce why the picture
 * is missing.
 */
import {useTranslation} from 'react-i18next'
import {StyleSheet, View} from 'react-native'
import {openCameraSettings} from '@/platform/camera'
import {Text} from '@/ui/components/Text'
import {TouchableView} from '@/ui/components/TouchableView'
import {useAction} from '@/ui/hooks/useAction'
import {glyphIcon} from '@/ui/icons/glyphIcon'

const RcIconCameraOffCC = glyphIcon('cameraOff')

/** The camera box is dark in both themes. */
const LIGHT = '#F7FAFC'
/**
 * Fixed like `LIGHT`, since a theme color could lose its contrast on the dark box.
 */
const LINK = '#9DABFF'

/** Stands in the camera box and says why it shows no picture. */
export function CameraNotice({text, withSettings = false}: {text: string; withSettings?: boolean}) {
  const {t} = useTranslation()
  // The press handler below calls this without arguments, which keeps the press event out of the
  // action.
  const {run: openSettings} = useAction(openCameraSettings)
  return (
    <View style={styles.notice}>
      <RcIconCameraOffCC width={32} height={32} color={LIGHT} />
      <Text role="alert" style={styles.text}>
        {text}
      </Text>
      {withSettings && (
        <TouchableView role="link" style={styles.link} onPress={() => openSettings()}>
          <Text style={styles.linkText}>{t('page.scan.settings')}</Text>
        </TouchableView>
      )}
    </View>
  )
}

/**
 * The link's `minHeight` of 44 gives its single line of text a larger area to press.
 */
const styles = StyleSheet.create({
  notice: {maxWidth: 300, alignItems: 'center', paddingHorizontal: 16},
  text: {marginTop: 12, fontSize: 14, lineHeight: 20, textAlign: 'center', color: LIGHT},
  link: {minHeight: 44, justifyContent: 'center', paddingHorizontal: 16},
  linkText: {fontSize: 16, lineHeight: 20, textDecorationLine: 'underline', color: LINK},
})
