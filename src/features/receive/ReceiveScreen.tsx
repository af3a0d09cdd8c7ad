import {useEffect, useLayoutEffect} from 'react'
import {useTranslation} from 'react-i18next'
import {ScrollView, View} from 'react-native'
import type {Account} from '@/core/accounts/Account'
import type {ChainEnum} from '@/core/foundation/chains/Chain'
import {spellAddress} from '@/core/foundation/format/address'
import {KEYRING_TYPE} from '@/core/keyring/keyringTypes'
import {renewAfterDelivery} from '@/core/portfolio/sync/renewAfterDelivery'
import {useCopyAddress} from '@/features/accounts/useCopyAddress'
import {WatchWarning} from '@/features/accounts/WatchWarning'
import {reportError} from '@/platform/crashReports'
import {Button} from '@/ui/components/Button'
import {Card} from '@/ui/components/Card'
import {NormalScreenContainer2024} from '@/ui/components/NormalScreenContainer2024'
import {QrCode} from '@/ui/components/QrCode'
import {Text} from '@/ui/components/Text'
import {TouchableView} from '@/ui/components/TouchableView'
import {useSwitch} from '@/ui/hooks/useSwitch'
import {RcIconCopyCC} from '@/ui/icons/commonIcons'
import {useSafeSizes} from '@/ui/layout/useSafeSizes'
import {redirectBackErrorHandler} from '@/ui/navigation/redirectBackErrorHandler'
import {useFernoAppNavigation} from '@/ui/navigation/useFernoAppNavigation'
import {useLeaveWithout} from '@/ui/navigation/useLeaveWithout'
import {useRouteParams} from '@/ui/navigation/useRouteParams'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {toast} from '@/ui/toast/toast'
import {ChainButton} from './parts/ChainButton'
import {ReceiveTitle} from './parts/ReceiveTitle'

const CODE_SIZE = 190

/** An address for somebody who wants to send to it. The code and the copied text are always the bare address. */
export function ReceiveScreen() {
  const {account, chainEnum} = useRouteParams<'Receive'>()
  useLeaveWithout(account)
  // With the key, a warning that was confirmed for one account does not count for the next.
  return account ? <Receive key={`${account.address}-${account.type}`} account={account} chainEnum={chainEnum} /> : null
}

function Receive({account, chainEnum}: {account: Account; chainEnum?: ChainEnum}) {
  const {styles, colors2024} = useTheme2024({getStyle})
  const {t} = useTranslation()
  const {safeOffBottom} = useSafeSizes()
  const navigation = useFernoAppNavigation()
  const address = spellAddress(account.address)
  const confirmed = useSwitch()
  const isLocked = account.type === KEYRING_TYPE.WatchAddressKeyring && !confirmed.on
  const copy = useCopyAddress(address, () => toast.success(t('page.receive.copied')))

  useLayoutEffect(() => {
    navigation.setOptions({headerTitle: () => <ReceiveTitle account={account} />})
  }, [navigation, account])

  // Whoever leaves may have been paid, and looks for it on the next screen.
  useEffect(() => () => void renewAfterDelivery(address.toLowerCase()).catch(reportError), [address])

  return (
    <NormalScreenContainer2024>
      <ScrollView contentContainerStyle={[styles.content, {paddingBottom: 24 + safeOffBottom}]}>
        <Card style={styles.card}>
          <Text role="heading" style={styles.heading}>
            {t('page.receive.newTitle')}
          </Text>
          <ChainButton account={account} preselected={chainEnum} />
          <View style={styles.code}>
            {!isLocked && <QrCode value={address} size={CODE_SIZE} label={t('page.addressDetail.qr-code')} />}
          </View>
          <TouchableView style={styles.addressButton} onPress={isLocked ? undefined : copy}>
            <Text style={styles.address}>
              <Text style={styles.addressEnd}>{address.slice(0, 8)}</Text>
              {address.slice(8, -6)}
              <Text style={styles.addressEnd}>{address.slice(-6)}</Text>
            </Text>
          </TouchableView>
        </Card>
        <Button
          title={t('page.receive.copyAddress')}
          icon={<RcIconCopyCC width={20} height={20} color={colors2024['neutral-InvertHighlight']} />}
          disabled={isLocked}
          onPress={copy}
        />
      </ScrollView>
      <WatchWarning
        visible={isLocked}
        onConfirm={confirmed.turnOn}
        onCancel={() => redirectBackErrorHandler(navigation)}
      />
    </NormalScreenContainer2024>
  )
}

const getStyle = createGetStyles2024(({colors2024}) => ({
  content: {flexGrow: 1, justifyContent: 'center', gap: 24, padding: 20},
  card: {gap: 16, paddingVertical: 32},
  heading: {...roundedFont(17, '500', 22), color: colors2024['neutral-foot']},
  code: {width: CODE_SIZE + 16, height: CODE_SIZE + 16, padding: 8, borderRadius: 10, backgroundColor: 'white'},
  addressButton: {minHeight: 44, width: CODE_SIZE + 40, justifyContent: 'center'},
  address: {...roundedFont(17, '500', 22), textAlign: 'center', color: colors2024['neutral-secondary']},
  addressEnd: {...roundedFont(17, '800', 22), color: colors2024['neutral-title-1']},
}))
