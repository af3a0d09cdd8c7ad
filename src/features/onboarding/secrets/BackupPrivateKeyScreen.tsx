import {useTranslation} from 'react-i18next'
import {StyleSheet, useWindowDimensions, View} from 'react-native'
import {CopyAddressIcon} from '@/ui/accounts/CopyAddressIcon'
import {useSwitch} from '@/ui/hooks/useSwitch'
import {MaskContainer} from './MaskContainer'
import {SecretCode, SecretScreen, SecretText, toastSecretCopied} from './SecretScreen'
import {useShownSecret} from './useShownSecret'

/** The code shows faintly through its mask, so until the tap it holds this in place of the key. */
const DECOY = `0x${Array.from({length: 64}, () => Math.floor(Math.random() * 10)).join('')}`

export function BackupPrivateKeyScreen() {
  const {t} = useTranslation()
  const {width} = useWindowDimensions()
  const {privateKey} = useShownSecret()
  const codeShown = useSwitch()
  const textShown = useSwitch()
  if (!privateKey) return null
  return (
    <SecretScreen warning={t('page.backupPrivateKey.alert')}>
      <SecretCode value={codeShown.on ? privateKey : DECOY} size={width - 130} padding={10}>
        <MaskContainer
          masked={!codeShown.on}
          text={t('page.backupPrivateKey.clickToShowQr')}
          logoSize={52}
          textGap={16}
          textSize={17}
          flexDirection="column"
          onPress={codeShown.turnOn}
        />
      </SecretCode>
      <SecretText text={textShown.on ? privateKey : undefined} style={styles.box}>
        {textShown.on && (
          <View style={styles.copy}>
            <CopyAddressIcon
              address={privateKey}
              label={t('page.backupPrivateKey.copyPrivateKey')}
              onToastSucess={toastSecretCopied}
            />
          </View>
        )}
        <MaskContainer
          isLight
          masked={!textShown.on}
          text={t('page.backupPrivateKey.clickToShow')}
          onPress={textShown.turnOn}
        />
      </SecretText>
    </SecretScreen>
  )
}

const styles = StyleSheet.create({
  box: {minHeight: 100, marginTop: 16},
  copy: {position: 'absolute', right: 6, bottom: 6},
})
