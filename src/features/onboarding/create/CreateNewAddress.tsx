import {useTranslation} from 'react-i18next'
import {useWindowDimensions, View} from 'react-native'
import {ellipsisAddress} from '@/core/foundation/format/address'
import {naviPush, naviReplace} from '@/core/foundation/navigation/navigationPort'
import {RootNames} from '@/core/foundation/navigation/RootNames'
import {activeAndPersistAccountsByMnemonics} from '@/core/keyring/apis/apiMnemonic'
import {KEYRING_TYPE} from '@/core/keyring/keyringTypes'
import {WalletIcon} from '@/ui/accounts/WalletIcon'
import {Button} from '@/ui/components/Button'
import {Skeleton} from '@/ui/components/Skeleton'
import {Text} from '@/ui/components/Text'
import {useVisitAction} from '@/ui/hooks/useVisitAction'
import {fitFontSize} from '@/ui/layout/fitFontSize'
import {useRouteParams} from '@/ui/navigation/useRouteParams'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {useCreateAddressProc} from '../procedure/useCreateAddressProc'
import {openCreateSuccess} from '../success/openImportSuccess'
import type {NewAddress} from './deriveNewAddress'
import {TopTips} from './TopTips'
import {useHeaderTitle} from './useHeaderTitle'
import {useNewAddress} from './useNewAddress'
import {WizardScreen} from './WizardScreen'

/** Shows the address that is going to be created. */
export function CreateNewAddress() {
  const {styles} = useTheme2024({getStyle})
  const {t} = useTranslation()
  const {title, noSetupPassword, useCurrentSeed, publicKey} = useRouteParams<'CreateNewAddress'>()
  useHeaderTitle(title ?? t('screens.addressStackTitle.CreateNewAddress'))
  const derivation = useNewAddress(useCurrentSeed ? publicKey : undefined)
  const {storeAddressList, storeSeedPharse} = useCreateAddressProc()
  const addToCurrentSeed = useVisitAction(async (visit, {mnemonics, passphrase, ...entry}: NewAddress) => {
    await activeAndPersistAccountsByMnemonics(mnemonics, passphrase, [entry], true)
    const {address} = entry
    openCreateSuccess({address, alias: ellipsisAddress(address), mnemonics, passphrase}, visit)
  })

  function goOn({mnemonics, address, index}: NewAddress) {
    storeAddressList([{address, index, aliasName: ''}])
    storeSeedPharse(mnemonics)
    if (noSetupPassword) {
      naviPush(RootNames.StackAddress, {screen: RootNames.CreateChooseBackup, params: {}})
    } else {
      naviReplace(RootNames.StackAddress, {
        screen: RootNames.SetPassword2024,
        params: {finishGoToScreen: RootNames.CreateChooseBackup, delaySetPassword: true},
      })
    }
  }

  function pressContinue() {
    if (derivation.status !== 'derived') return
    if (useCurrentSeed) void addToCurrentSeed.run(derivation.newAddress)
    else goOn(derivation.newAddress)
  }

  const address = derivation.status === 'derived' ? derivation.newAddress.address : undefined
  return (
    <WizardScreen
      step={useCurrentSeed ? 3 : noSetupPassword ? 2 : 1}
      footer={
        <Button
          title={t('page.nextComponent.createNewAddress.Continue')}
          disabled={!address}
          loading={addToCurrentSeed.isBusy}
          onPress={pressContinue}
        />
      }
    >
      <TopTips>{t('page.nextComponent.createNewAddress.addressTopTips')}</TopTips>
      <View style={styles.address}>
        <WalletIcon type={KEYRING_TYPE.HdKeyring} address={address} width={66} height={66} />
        {derivation.status === 'deriving' && <Skeleton width={254} height={42} borderRadius={100} />}
        {address && <ShortAddress address={address} />}
        {derivation.status === 'failed' && (
          <Text role="alert" style={styles.error}>
            {derivation.message}
          </Text>
        )}
      </View>
    </WizardScreen>
  )
}

function ShortAddress({address}: {address: string}) {
  const {styles} = useTheme2024({getStyle})
  const text = ellipsisAddress(address)
  const fontSize = fitFontSize(text, useWindowDimensions().width - 40, {largest: 36, smallest: 20})
  return (
    <Text allowFontScaling={false} style={[styles.text, {fontSize}]}>
      {text}
    </Text>
  )
}

const getStyle = createGetStyles2024(({colors2024}) => ({
  address: {flexGrow: 1, alignItems: 'center', justifyContent: 'center', gap: 20, paddingBottom: 40},
  text: {...roundedFont(36, '700', 42), textAlign: 'center', color: colors2024['neutral-title-1']},
  error: {textAlign: 'center', fontSize: 16, lineHeight: 22, color: colors2024['red-default']},
}))
