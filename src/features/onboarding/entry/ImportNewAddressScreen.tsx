/*
 * Stacks the sections of the classic menu for adding an address, each a headline with rows below
 * it. The sections for creating and importing appear only while the customizePassword switch is
 * on. Rows that make or bring in a secret go through useOpenAfterPassword, which may lead to the
 * password step first. The hardware, Safe and watch-only rows go straight on and report the choice
 * through reportBegin.
 */
import {useTranslation} from 'react-i18next'
import {ScrollView, StyleSheet, View} from 'react-native'
import {useSeedPhrase} from '@/core/accounts/list/useSeedPhrase'
import {APP_FEATURE_SWITCH} from '@/core/foundation/config/constants'
import {navigate, naviPush} from '@/core/foundation/navigation/navigationPort'
import {RootNames} from '@/core/foundation/navigation/RootNames'
import type {ScreenAfterPassword} from '@/core/foundation/navigation/RouteParams'
import type {DeviceKind} from '@/core/hardware/DeviceKind'
import {DEVICE_KINDS} from '@/core/hardware/deviceKinds'
import {KEYRING_CLASS} from '@/core/keyring/keyringTypes'
import {useSetPasswordFirst} from '@/core/lock/hooks/useSetPasswordFirst'
import {useConnectDevice} from '@/features/hardware/useConnectDevice'
import {NormalScreenContainer} from '@/ui/classic/NormalScreenContainer'
import {
  CreateAddressSVG,
  HardwareSVG,
  ImportAddressSVG,
  PrivateKeySVG,
  RcIcoAddSeed,
  RcIconWatchAddress,
  SeedPhraseSVG,
  WalletSVG,
} from '@/ui/icons/addressIcons'
import {getWalletIcon} from '@/ui/icons/walletIcons'
import {reportBegin} from './reportBegin'
import {WalletHeadline, WalletItem} from './WalletItem'

/** The classic menu of the ways to add an address. */
export function ImportNewAddressScreen() {
  return (
    <NormalScreenContainer>
      <ScrollView contentContainerStyle={styles.sections}>
        {APP_FEATURE_SWITCH.customizePassword && (
          <>
            <CreateAddressList />
            <ImportAddressList />
          </>
        )}
        <HardwareDeviceList />
        <InstitutionalWalletList />
        <WatchAddressList />
      </ScrollView>
    </NormalScreenContainer>
  )
}

/**
 * The first row adds an address to a seed phrase that the wallet holds, so it is left out while
 * the list of phrases is empty. It opens its screen directly, whereas a new phrase goes through
 * the password question first.
 */
function CreateAddressList() {
  const {t} = useTranslation()
  const {seedPhraseList} = useSeedPhrase()
  const open = useOpenAfterPassword()
  return (
    <View style={styles.section}>
      <WalletHeadline Icon={CreateAddressSVG} title={t('page.newAddress.createNewAddress')} />
      {seedPhraseList.length > 0 && (
        <WalletItem
          title={t('page.nextComponent.createNewAddress.createOnCurrent')}
          Icon={RcIcoAddSeed}
          onPress={() => navigate(RootNames.StackAddress, {screen: RootNames.AddMnemonic})}
        />
      )}
      <WalletItem
        title={t('page.newAddress.createNewSeedPhrase')}
        Icon={SeedPhraseSVG}
        onPress={() => open(RootNames.PreCreateMnemonic)}
      />
    </View>
  )
}

/**
 * Both rows ask for a secret, so the password question is settled before either screen opens.
 */
function ImportAddressList() {
  const {t} = useTranslation()
  const open = useOpenAfterPassword()
  return (
    <View style={styles.section}>
      <WalletHeadline Icon={ImportAddressSVG} title={t('page.newAddress.menu.importAddress')} />
      <WalletItem
        title={t('screens.addressStackTitle.ImportMnemonic')}
        Icon={SeedPhraseSVG}
        onPress={() => open(RootNames.ImportMnemonic)}
      />
      <WalletItem
        title={t('screens.addressStackTitle.ImportPrivateKey')}
        Icon={PrivateKeySVG}
        onPress={() => open(RootNames.ImportPrivateKey)}
      />
    </View>
  )
}

/**
 * The rows come from DEVICE_KINDS, the list that ImportHardwareAddressScreen shows too, so a
 * device added there appears in both menus. Its type serves as the React key and must therefore
 * stay unique in the list.
 */
function HardwareDeviceList() {
  const {t} = useTranslation()
  const connect = useConnectDevice()
  function choose(device: DeviceKind) {
    // Not awaited, so the choice is reported at the press, whatever becomes of the connection.
    void connect(device)
    reportBegin(device.type)
  }
  return (
    <View style={styles.section}>
      <WalletHeadline Icon={HardwareSVG} title={t('page.newAddress.menu.hardware')} />
      {DEVICE_KINDS.map(device => (
        <WalletItem
          key={device.type}
          title={device.name}
          Icon={getWalletIcon(device.brandName)}
          onPress={() => choose(device)}
        />
      ))}
    </View>
  )
}

/**
 * The title is a product name and is therefore not translated. The icon and the report both go by
 * KEYRING_CLASS.GNOSIS, so the two have to change together.
 */
function InstitutionalWalletList() {
  const {t} = useTranslation()
  function addSafe() {
    naviPush(RootNames.StackAddress, {screen: RootNames.ImportSafeAddress})
    reportBegin(KEYRING_CLASS.GNOSIS)
  }
  return (
    <View style={styles.section}>
      <WalletHeadline Icon={WalletSVG} title={t('page.newAddress.menu.institutional')} />
      <WalletItem title="Safe" Icon={getWalletIcon(KEYRING_CLASS.GNOSIS)} onPress={addSafe} />
    </View>
  )
}

/**
 * The one section whose headline has no icon. Its texts speak of contacts, but the choice is
 * reported as KEYRING_CLASS.WATCH.
 */
function WatchAddressList() {
  const {t} = useTranslation()
  function addContact() {
    naviPush(RootNames.StackAddress, {screen: RootNames.ImportWatchAddress})
    reportBegin(KEYRING_CLASS.WATCH)
  }
  return (
    <View style={styles.section}>
      <WalletHeadline title={t('page.newAddress.menu.watchOnly')} />
      <WalletItem
        title={t('page.newAddress.addContacts.title')}
        subTitle={t('page.newAddress.addContacts.description')}
        Icon={RcIconWatchAddress}
        onPress={addContact}
      />
    </View>
  )
}

/** A wallet without a password of the person's own gets one first. */
function useOpenAfterPassword() {
  // A true answer means that the password step has taken over and has been given the screen to
  // open afterwards. Navigating here as well would skip past that step, so it happens only on a
  // false one.
  const {shouldRedirectToSetPasswordBefore} = useSetPasswordFirst()
  // Handing back a function lets a section call the hook while it renders, as React requires, and
  // still put the question at the moment of the press.
  return (screen: ScreenAfterPassword) => {
    if (!shouldRedirectToSetPasswordBefore({screen})) navigate(RootNames.StackAddress, {screen})
  }
}

/**
 * These styles hold spacing and no colours, so they can be fixed for the module; the themed
 * colours are set inside WalletItem and WalletHeadline.
 */
const styles = StyleSheet.create({
  sections: {gap: 20, paddingHorizontal: 20, paddingTop: 8, paddingBottom: 40},
  section: {gap: 8},
})
