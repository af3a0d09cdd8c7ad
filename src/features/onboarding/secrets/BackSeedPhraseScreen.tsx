import {useTranslation} from 'react-i18next'
import {useWindowDimensions, View} from 'react-native'
import {CopyAddressIcon} from '@/ui/accounts/CopyAddressIcon'
import {Text} from '@/ui/components/Text'
import {TouchableView} from '@/ui/components/TouchableView'
import {useSwitch} from '@/ui/hooks/useSwitch'
import {glyphIcon} from '@/ui/icons/glyphIcon'
import {ControlledSheet} from '@/ui/sheets/ControlledSheet'
import {SensitiveScene} from '@/ui/sheets/global/SensitiveScene'
import {createGetStyles} from '@/ui/theme/createGetStyles'
import {useThemeStyles} from '@/ui/theme/useThemeStyles'
import {MaskContainer} from './MaskContainer'
import {SecretCode, SecretScreen, SecretText, toastSecretCopied, WarningBox} from './SecretScreen'
import {useShownSecret} from './useShownSecret'

const QrIcon = glyphIcon('qrCode', {size: 16})

export function BackSeedPhraseScreen() {
  const {styles} = useThemeStyles(getStyles)
  const {t} = useTranslation()
  const {mnemonics: phrase, passphrase} = useShownSecret()
  const revealed = useSwitch()
  if (!phrase) return null
  const warnings = [t('page.backupSeedPhrase.alert'), passphrase && t('page.backupSeedPhrase.passphrase')]
  return (
    <SecretScreen warning={warnings.filter(Boolean).join('\n')}>
      <SecretText text={revealed.on ? phrase : undefined} style={styles.box}>
        <MaskContainer
          masked={!revealed.on}
          text={t('page.backupSeedPhrase.clickToShow')}
          logoSize={40}
          textGap={13}
          textSize={17}
          flexDirection="column"
          onPress={revealed.turnOn}
        />
      </SecretText>
      {revealed.on && <PhraseActions phrase={phrase} />}
    </SecretScreen>
  )
}

function PhraseActions({phrase}: {phrase: string}) {
  const {styles, colors} = useThemeStyles(getStyles)
  const {t} = useTranslation()
  const {width} = useWindowDimensions()
  const sheet = useSwitch()
  return (
    <View style={styles.actions}>
      <TouchableView hitSlop={14} style={styles.action} onPress={sheet.turnOn}>
        <QrIcon color={colors['neutral-body']} />
        <Text style={styles.actionText}>{t('page.backupSeedPhrase.showQrCode')}</Text>
      </TouchableView>
      <CopyAddressIcon
        address={phrase}
        title={t('page.backupSeedPhrase.copySeedPhrase')}
        titleStyle={styles.actionText}
        color={colors['neutral-body']}
        onToastSucess={toastSecretCopied}
      />
      <ControlledSheet visible={sheet.on} onClose={sheet.turnOff} title={t('page.backupSeedPhrase.qrCodePopupTitle')}>
        {/* The closing sheet can outlast its screen. */}
        <SensitiveScene id="seed phrase code" />
        <View style={styles.sheet}>
          <WarningBox text={t('page.backupSeedPhrase.qrCodePopupTips')} />
          <SecretCode value={phrase} size={width - 160} padding={20} />
        </View>
      </ControlledSheet>
    </View>
  )
}

const getStyles = createGetStyles(colors => ({
  box: {minHeight: 140},
  actions: {flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', gap: 24},
  action: {flexDirection: 'row', alignItems: 'center', gap: 6},
  actionText: {fontSize: 14, color: colors['neutral-body']},
  sheet: {gap: 24, paddingHorizontal: 20, paddingBottom: 20},
}))
