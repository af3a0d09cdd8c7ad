/*
 * Lists the known device kinds as rows of one card and starts a connection when a row is pressed.
 * The press is reported as well, and for some devices it is also stamped with a time if the wallet
 * has no visible account yet. The connection is started first and waits for neither record.
 */
import {ScrollView, View} from 'react-native'
import {keyringService, preferenceService} from '@/core/container'
import {REPORT_TIMEOUT_ACTION_KEY} from '@/core/foundation/reports/actionTiming'
import type {DeviceKind} from '@/core/hardware/DeviceKind'
import {DEVICE_KINDS} from '@/core/hardware/deviceKinds'
import {useConnectDevice} from '@/features/hardware/useConnectDevice'
import {reportError} from '@/platform/crashReports'
import {WalletIcon} from '@/ui/accounts/WalletIcon'
import {ListItem} from '@/ui/components/ListItem'
import {NormalScreenContainer2024} from '@/ui/components/NormalScreenContainer2024'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {reportBegin} from './reportBegin'

/** The hardware wallets that can be connected, in the 2024 design. */
export function ImportHardwareAddressScreen() {
  const {styles} = useTheme2024({getStyle})
  const connect = useConnectDevice()

  function choose(device: DeviceKind) {
    void connect(device)
    reportBegin(device.type)
    // The test is on hdType and not on type, so it covers whichever device kinds carry that value.
    // A failed look-up of the accounts goes to reportError and leaves the connection alone.
    if (device.hdType === 'ledger') stampFirstWallet().catch(reportError)
  }

  return (
    <NormalScreenContainer2024 type="bg1">
      <ScrollView contentContainerStyle={styles.page}>
        <View style={styles.card}>
          {DEVICE_KINDS.map(device => (
            <ListItem
              key={device.type}
              title={device.name}
              Icon={<WalletIcon type={device.type} borderRadius={20} />}
              style={styles.row}
              onPress={() => choose(device)}
            />
          ))}
        </View>
      </ScrollView>
    </NormalScreenContainer2024>
  )
}

/** Only a new user's way to their first address is timed. */
async function stampFirstWallet() {
  const accounts = await keyringService.getAllVisibleAccountsArray()
  // One visible account is enough to skip the stamp.
  if (!accounts.length) preferenceService.setReportActionTs(REPORT_TIMEOUT_ACTION_KEY.CLICK_LEDGER_CONNECT)
}

const getStyle = createGetStyles2024(({colors2024}) => ({
  page: {padding: 20},
  card: {paddingVertical: 8, borderWidth: 1, borderRadius: 30, borderColor: colors2024['neutral-line']},
  row: {paddingHorizontal: 20, paddingVertical: 12},
}))
