/*
 * Puts three warnings and an agreement before the seed phrase. The button in the footer of
 * BackupStep works only while the box is ticked, and its onConfirm lets SeedPhraseManualBackup go
 * on to the words. The answer lives in this component alone: it is not passed on or stored, and a
 * newly mounted one starts afresh.
 */
import {BottomSheetScrollView} from '@gorhom/bottom-sheet'
import {useState} from 'react'
import {useTranslation} from 'react-i18next'
import {View} from 'react-native'
import {Button} from '@/ui/components/Button'
import {CheckBoxRect} from '@/ui/components/CheckBoxRect'
import {Text} from '@/ui/components/Text'
import {TouchableView} from '@/ui/components/TouchableView'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {BackupStep} from './BackupStep'

/** What a person must know before the seed phrase is shown. */
export function ReadRisk({onConfirm}: {onConfirm: () => void}) {
  const {styles} = useTheme2024({getStyle})
  const {t} = useTranslation()
  // The box starts ticked, so the button can be pressed at once; taking the tick away disables it.
  const [isAgreed, setIsAgreed] = useState(true)
  // Warnings and box scroll together, while the button stays in sight in the footer. The whole row
  // of the agreement is the checkbox, for touch as for screen readers, and CheckBoxRect only shows
  // its state. `as const` keeps the three names literal, so that the translation keys built from
  // them can be checked by type.
  return (
    <BackupStep
      title={t('page.nextComponent.createNewAddress.BackupSeedPhrase')}
      tip={t('page.nextComponent.createNewAddress.riskTips')}
      button={
        <Button title={t('page.nextComponent.createNewAddress.Confirm')} disabled={!isAgreed} onPress={onConfirm} />
      }
    >
      <BottomSheetScrollView contentContainerStyle={styles.points}>
        {(['importQuestion1', 'importQuestion2', 'importQuestion3'] as const).map(name => (
          <View key={name} style={styles.point}>
            <Text style={styles.text}>·</Text>
            <Text style={styles.text}>{t(`page.newAddress.seedPhrase.${name}`)}</Text>
          </View>
        ))}
        <TouchableView
          role="checkbox"
          aria-checked={isAgreed}
          style={styles.agreement}
          onPress={() => setIsAgreed(!isAgreed)}
        >
          <CheckBoxRect checked={isAgreed} />
          <Text style={styles.agreementText}>
            {t('page.nextComponent.createNewAddress.UnderstandsecurityPrecautions')}
          </Text>
        </TouchableView>
      </BottomSheetScrollView>
    </BackupStep>
  )
}

/**
 * The texts stand in rows next to a dot or a box. Without flexShrink a long one would keep its
 * full width there and run over the edge in place of wrapping.
 */
const getStyle = createGetStyles2024(({colors2024}) => ({
  // Close together, so that the box below them is in sight on a small phone too.
  points: {gap: 8},
  point: {
    flexDirection: 'row',
    gap: 8,
    paddingVertical: 11,
    paddingHorizontal: 16,
    borderRadius: 16,
    backgroundColor: colors2024['neutral-bg-2'],
  },
  text: {...roundedFont(16, '500', 22), flexShrink: 1, color: colors2024['neutral-title-1']},
  agreement: {flexDirection: 'row', alignItems: 'center', gap: 8, paddingVertical: 12},
  agreementText: {...roundedFont(15, '400', 20), flexShrink: 1, color: colors2024['neutral-body']},
}))
