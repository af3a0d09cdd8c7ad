/*
 * Shows a bottom sheet that lists further addresses of one keyring, lets the person pick some and
 * imports them. The params are turned once into an address source, a device or a seed phrase, and
 * useImportMoreAddress does the listing, picking and importing on it. Its rows go to
 * AccountListView and its toggle comes back as the press handler, so the sheet keeps no picks of
 * its own. The settings button opens another sheet over this one.
 */
import {useState} from 'react'
import {useTranslation} from 'react-i18next'
import {View} from 'react-native'
import {ellipsisAddress} from '@/core/foundation/format/address'
import {replaceToFirst} from '@/core/foundation/navigation/navigationPort'
import {RootNames} from '@/core/foundation/navigation/RootNames'
import {
  createGlobalBottomSheetModal2024,
  removeGlobalBottomSheetModal2024,
} from '@/core/foundation/sheets/globalSheets2024'
import type {SheetProps} from '@/core/foundation/sheets/SheetProps'
import {findDeviceKind} from '@/core/hardware/deviceKinds'
import type {ImportMoreParams} from '@/core/importMore/AddressSource'
import {deviceSource} from '@/core/importMore/deviceSource'
import {seedPhraseSource} from '@/core/importMore/seedPhraseSource'
import {WalletIcon} from '@/ui/accounts/WalletIcon'
import {Button} from '@/ui/components/Button'
import {Text} from '@/ui/components/Text'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {SettingsButton} from '../settings/SettingsButton'
import {AccountListView} from './AccountListView'
import {useImportMoreAddress} from './useImportMoreAddress'

/** The 2024 sheet in which further addresses of a keyring are picked. */
export function ImportMoreAddress({params, onCancel}: SheetProps['IMPORT_MORE_ADDRESS']) {
  const {styles, colors2024} = useTheme2024({getStyle})
  const {t} = useTranslation()
  // The initializer runs on the first render only, so the source stays the same object for the
  // life of the sheet. Later changes of params do not reach it; another keyring needs a new mount.
  const [source] = useState(() => sourceOf(params))
  // After a success onImported runs first and onEnd second. After a failure only onEnd runs, so
  // onCancel is called in both cases.
  const {choices, isListing, selectedCount, toggle, isImporting, importSelected} = useImportMoreAddress(source, {
    onImported: added => replaceToFirst(RootNames.StackAddress, {screen: RootNames.ImportSuccess2024, params: added}),
    onEnd: onCancel,
  })
  const {account} = params

  return (
    <View style={styles.sheet}>
      <View style={styles.head}>
        {account && (
          <WalletIcon type={account.brandName} address={account.address} width={91} height={91} borderRadius={25} />
        )}
        <Text role="heading" numberOfLines={1} style={styles.title}>
          {account ? account.aliasName || ellipsisAddress(account.address) : t('page.importSuccess.importMoreWallets')}
        </Text>
        <Text aria-live="polite" style={styles.status}>
          {t(choices.length ? 'page.newAddress.hd.selectWallets' : 'page.newAddress.hd.generating')}
        </Text>
      </View>
      <SettingsButton
        color={colors2024['neutral-secondary']}
        style={styles.settings}
        onPress={() => openSettings(params.type, onCancel)}
      />
      <AccountListView accounts={choices} loading={isListing} isUnderButton={selectedCount > 0} onPress={toggle} />
      {selectedCount > 0 && (
        <Button
          title={t('global.confirm')}
          disabled={isImporting}
          loading={isImporting}
          containerStyle={styles.confirm}
          onPress={importSelected}
        />
      )}
    </View>
  )
}

/**
 * A type that no device kind matches is taken for a seed phrase, which needs the whole params and
 * not just the type.
 */
function sourceOf(params: ImportMoreParams) {
  const device = findDeviceKind(params.type)
  return device ? deviceSource(device) : seedPhraseSource(params)
}

function openSettings(type: string, onDeviceForgotten: () => void) {
  // The callback is passed whichever sheet opens. SettingKeystone calls it once its device is
  // forgotten, and the address list, which has lost its keyring, is then cancelled too.
  const id = createGlobalBottomSheetModal2024({
    name: findDeviceKind(type)?.settingSheet ?? 'SETTING_HDKEYRING',
    onDeviceForgotten,
    // The arrow reads id when it is called, by which time the const has its value.
    onDone: () => void removeGlobalBottomSheetModal2024(id),
  })
}

/**
 * The settings and confirm buttons are positioned absolutely and take no room in the column. A
 * long title stays clear of the corner button because the sheet's padding of 16 and its own margin
 * of 44 leave 60 on each side.
 */
const getStyle = createGetStyles2024(({colors2024}) => ({
  sheet: {flex: 1, gap: 16, paddingHorizontal: 16, paddingBottom: 34},
  head: {alignItems: 'center', gap: 8, paddingTop: 10},
  title: {...roundedFont(20, '700', 24), marginHorizontal: 44, color: colors2024['neutral-title-1']},
  status: {...roundedFont(16, '400', 20), textAlign: 'center', color: colors2024['neutral-foot']},
  settings: {position: 'absolute', top: 0, right: 12, padding: 10},
  // A pressed or busy button is translucent, and rows lie under it.
  confirm: {
    position: 'absolute',
    bottom: 54,
    left: 32,
    right: 32,
    width: 'auto',
    borderRadius: 12,
    backgroundColor: colors2024['neutral-bg-1'],
  },
}))
