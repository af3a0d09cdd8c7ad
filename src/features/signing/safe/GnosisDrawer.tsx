import {useState} from 'react'
import {useTranslation} from 'react-i18next'
import type {KeyringAccount} from '@/core/accounts/Account'
import {useAccounts} from '@/core/accounts/list/useAccounts'
import type {SafeBasicInfo, SafeConfirmation} from '@/core/safe/client/safeRecords'
import {isAmong, type OwnerRow, ownerRows} from '@/core/safe/owners'
import {SafeOwnerName} from '@/features/accounts/SafeOwnerName'
import {ChoiceRow} from '@/ui/classic/ChoiceRow'
import {Text} from '@/ui/components/Text'
import {ChoiceSheet} from '@/ui/sheets/ChoiceSheet'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useThemeColors} from '@/ui/theme/useThemeColors'

interface GnosisDrawerProps {
  visible: boolean
  safeInfo: SafeBasicInfo
  confirmations: readonly SafeConfirmation[]
  onCancel: () => void
  onConfirm: (owner: KeyringAccount) => void
}

/** Asks which owner of a Safe is to sign. */
export function GnosisDrawer({visible, safeInfo, confirmations, onCancel, onConfirm}: GnosisDrawerProps) {
  const {t} = useTranslation()
  const {accounts} = useAccounts()
  const [selected, setSelected] = useState<OwnerRow>()
  const signers = confirmations.map(({owner}) => owner)
  const missing = safeInfo.threshold - signers.length
  const owner = selected?.account
  return (
    <ChoiceSheet
      visible={visible}
      height={440}
      title={missing > 0 ? t('page.signTx.moreSafeSigNeeded', {0: missing}) : t('page.signTx.enoughSafeSigCollected')}
      cancelText={t('global.backButton')}
      confirmText={t('global.proceedButton')}
      disabled={!owner}
      onCancel={onCancel}
      onConfirm={() => owner && onConfirm(owner)}
    >
      {ownerRows(safeInfo.owners, accounts).map(row => (
        <AddressItem
          key={row.address}
          row={row}
          signed={isAmong(signers, row.address)}
          checked={row.address === selected?.address}
          onSelect={setSelected}
        />
      ))}
    </ChoiceSheet>
  )
}

interface AddressItemProps {
  row: OwnerRow
  signed: boolean
  checked: boolean
  onSelect: (row: OwnerRow) => void
}

function AddressItem({row, signed, checked, onSelect}: AddressItemProps) {
  const {t} = useTranslation()
  const colors = useThemeColors()
  return (
    <ChoiceRow checked={checked} onPress={row.account && !signed ? () => onSelect(row) : undefined}>
      <SafeOwnerName address={row.address} hideCopy marksOthers />
      {signed && (
        <Text style={{...roundedFont(14, '500', 18), color: colors['green-default']}}>
          {t('page.signTx.safeAdminSigned')}
        </Text>
      )}
    </ChoiceRow>
  )
}
