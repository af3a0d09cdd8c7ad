import {BottomSheetScrollView} from '@gorhom/bottom-sheet'
import {useEffect, useEffectEvent} from 'react'
import {View} from 'react-native'
import type {NearbyDevice} from '@/platform/bluetooth'
import {WalletIcon} from '@/ui/accounts/WalletIcon'
import {ListItem} from '@/ui/components/ListItem'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {DeviceStep, type StepButton, type StepTexts} from './DeviceStep'

interface SelectDeviceProps extends StepTexts {
  /** Keyring type of the devices, for their icon. */
  type: string
  devices: readonly NearbyDevice[]
  /** A device has been picked and is being connected. */
  isBusy: boolean
  onSelect: (device: NearbyDevice) => void
  /** Picked without a tap, if it is in the list when that first shows. */
  currentDeviceId?: string
  button?: StepButton
}

export function CommonSelectDeviceScreen(props: SelectDeviceProps) {
  const {type, devices, isBusy, onSelect, currentDeviceId, ...step} = props
  const {styles} = useTheme2024({getStyle})

  const pickCurrent = useEffectEvent(() => {
    const current = devices.find(({id}) => id === currentDeviceId)
    if (current) onSelect(current)
  })
  useEffect(() => pickCurrent(), [])

  return (
    <DeviceStep {...step}>
      <BottomSheetScrollView style={styles.list} contentContainerStyle={styles.content}>
        <View style={styles.card}>
          {devices.map(device => (
            <ListItem
              key={device.id}
              Icon={<WalletIcon type={type} borderRadius={20} />}
              title={device.name || device.id}
              disabled={isBusy}
              style={styles.row}
              onPress={() => onSelect(device)}
            />
          ))}
        </View>
      </BottomSheetScrollView>
    </DeviceStep>
  )
}

const getStyle = createGetStyles2024(({colors2024}) => ({
  list: {flex: 1, alignSelf: 'stretch'},
  content: {padding: 20, paddingTop: 28},
  card: {paddingVertical: 8, borderWidth: 1, borderRadius: 30, borderColor: colors2024['neutral-line']},
  row: {paddingHorizontal: 20, paddingVertical: 12},
}))
