import {useTranslation} from 'react-i18next'
import {View} from 'react-native'
import type {SafeBasicInfo, SafeConfirmation} from '@/core/safe/client/safeRecords'
import {isAmong} from '@/core/safe/owners'
import {SafeOwnerName} from '@/features/accounts/SafeOwnerName'
import {Text} from '@/ui/components/Text'
import {RcIconCheckedFilledCC, RcIconUnCheckCC} from '@/ui/icons/addressIcons'
import {createGetStyles} from '@/ui/theme/createGetStyles'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useThemeStyles} from '@/ui/theme/useThemeStyles'

interface GnosisTransactionConfirmationsProps {
  confirmations: readonly SafeConfirmation[]
  safeInfo: SafeBasicInfo
}

/** How many signatures are missing, and which owners have given theirs. */
export function GnosisTransactionConfirmations({confirmations, safeInfo}: GnosisTransactionConfirmationsProps) {
  const {t} = useTranslation()
  const {styles} = useThemeStyles(getStyles)
  const signers = confirmations.map(({owner}) => owner)
  const missing = safeInfo.threshold - signers.length
  return (
    <View style={styles.panel}>
      <Text style={styles.head}>
        {missing > 0 ? t('page.signTx.moreSafeSigNeeded', {0: missing}) : t('page.signTx.enoughSafeSigCollected')}
      </Text>
      {safeInfo.owners.map(owner => (
        <OwnerRow key={owner} owner={owner} signed={isAmong(signers, owner)} />
      ))}
    </View>
  )
}

function OwnerRow({owner, signed}: {owner: string; signed: boolean}) {
  const {t} = useTranslation()
  const {styles, colors} = useThemeStyles(getStyles)
  const Mark = signed ? RcIconCheckedFilledCC : RcIconUnCheckCC
  return (
    <View style={styles.row}>
      <View accessible role="img" aria-label={t(signed ? 'page.signTx.safeAdminSigned' : 'page.safeQueue.notSigned')}>
        <Mark width={16} height={16} color={colors[signed ? 'green-default' : 'neutral-foot']} />
      </View>
      <SafeOwnerName address={owner} hideCopy />
    </View>
  )
}

const getStyles = createGetStyles(colors => ({
  panel: {gap: 12, padding: 12, borderRadius: 6, backgroundColor: colors['neutral-card-2']},
  head: {...roundedFont(14, '500', 18), color: colors['neutral-title-1']},
  row: {flexDirection: 'row', alignItems: 'center', gap: 8},
}))
