import {useTranslation} from 'react-i18next'
import {View} from 'react-native'
import {Text} from '@/ui/components/Text'
import {TouchableView} from '@/ui/components/TouchableView'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {useTheme2024} from '@/ui/theme/useTheme2024'

/** How the device numbers the places of its shuffled digits, from the top row down. */
const ROWS = ['789', '456', '123']

/** Keys without digits: only the device's screen shows which digit lies where. */
export function BlindPinPad({length, onPress}: {length: number; onPress: (position: string) => void}) {
  const {t} = useTranslation()
  const {styles} = useTheme2024({getStyle})
  return (
    <View style={styles.pad}>
      <Text aria-live="polite" numberOfLines={1} ellipsizeMode="clip" style={styles.entered}>
        {'●'.repeat(length)}
      </Text>
      {ROWS.map((positions, row) => (
        <View key={positions} style={styles.row}>
          {[...positions].map((position, column) => (
            <TouchableView
              key={position}
              aria-label={t('page.newAddress.onekey.inputPin.key', {row: row + 1, column: column + 1})}
              style={styles.key}
              onPress={() => onPress(position)}
            >
              <View style={styles.dot} />
            </TouchableView>
          ))}
        </View>
      ))}
    </View>
  )
}

const getStyle = createGetStyles2024(({colors2024}) => ({
  pad: {alignSelf: 'stretch', gap: 8, paddingHorizontal: 20},
  entered: {
    height: 48,
    lineHeight: 46,
    letterSpacing: 6,
    textAlign: 'center',
    borderWidth: 1,
    borderRadius: 12,
    borderColor: colors2024['neutral-line'],
    color: colors2024['neutral-title-1'],
  },
  row: {flexDirection: 'row', gap: 8},
  key: {
    flex: 1,
    height: 56,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 12,
    backgroundColor: colors2024['brand-light-1'],
  },
  dot: {width: 10, height: 10, borderRadius: 5, backgroundColor: colors2024['neutral-title-1']},
}))
