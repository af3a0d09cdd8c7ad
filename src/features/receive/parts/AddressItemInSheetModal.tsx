import {useTranslation} from 'react-i18next'
import {View} from 'react-native'
import type {Account} from '@/core/accounts/Account'
import {ellipsisAddress, nameBeside} from '@/core/foundation/format/address'
import {AccountCard, AccountSummary, AddressItemSizes} from '@/features/accounts/AccountCard'
import {AddressItemContextMenu} from '@/features/accounts/AddressItemContextMenu'
import {lightHaptic} from '@/platform/haptics'
import {TouchableView} from '@/ui/components/TouchableView'
import {QrCircleCC} from '@/ui/icons/circleIcons'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {useTheme2024} from '@/ui/theme/useTheme2024'

/** An account that can be chosen to receive. */
export function AddressItemInSheetModal({account, onPressAccount}: {account: Account; onPressAccount: () => void}) {
  const {styles, colors2024} = useTheme2024({getStyle})
  const {t} = useTranslation()

  function choose() {
    lightHaptic()
    onPressAccount()
  }
  return (
    <View style={styles.row}>
      <AddressItemContextMenu account={account} actions={['copy', 'edit']}>
        <AccountCard onPress={choose}>
          {isPressed => (
            <View style={[styles.body, isPressed && styles.pressed]}>
              <AccountSummary account={account} nameSuffix={addressBesideName(account)} />
            </View>
          )}
        </AccountCard>
      </AddressItemContextMenu>
      {/* Over the card and not in it: a screen reader cannot reach a button inside a button. */}
      <TouchableView aria-label={t('page.addressDetail.qr-code')} style={styles.qrButton} onPress={onPressAccount}>
        <QrCircleCC color={colors2024['neutral-body']} backgroundColor={colors2024['neutral-bg-2']} />
      </TouchableView>
    </View>
  )
}

function addressBesideName({aliasName, brandName, address}: Account): string | undefined {
  return nameBeside(address, aliasName || brandName) && `(${ellipsisAddress(address)})`
}

const getStyle = createGetStyles2024(({colors2024}) => ({
  row: {justifyContent: 'center'},
  body: {
    minHeight: AddressItemSizes.itemH,
    flexDirection: 'row',
    alignItems: 'center',
    paddingLeft: 16,
    paddingRight: 58,
    borderRadius: 16,
    backgroundColor: colors2024['neutral-bg-1'],
  },
  pressed: {backgroundColor: colors2024['brand-light-1']},
  qrButton: {position: 'absolute', right: 15, padding: 9},
}))
