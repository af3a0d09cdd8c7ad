/*
 * Shows one request in up to three text forms, with a pill switch above swipeable pages. Both
 * controls read and write the same `index`, so a tap and a swipe stay in step.
 */
import {useState} from 'react'
import {View} from 'react-native'
import {useSafeAreaInsets} from 'react-native-safe-area-context'
import {textMember} from '@/core/foundation/isRecord'
import type {SheetProps} from '@/core/foundation/sheets/SheetProps'
import {Pages} from '@/ui/components/Pages'
import {PillsSwitch} from '@/ui/components/PillsSwitch'
import {AutoLockView} from '@/ui/sheets/AutoLockView'
import {createGetStyles} from '@/ui/theme/createGetStyles'
import {useThemeStyles} from '@/ui/theme/useThemeStyles'
import {MessageBox} from './panel/MessageCard'
import {jsonText} from './panel/rawRequest'

/** The sheet with a request as it is signed: all of it, its decoded call, and its call data. */
export function ViewRawDetail({raw, abi}: SheetProps['VIEW_RAW_DETAILS']) {
  const {styles} = useThemeStyles(getStyles)
  const {bottom} = useSafeAreaInsets()
  // A position in the filtered `routes`, not a fixed form. Starting at 0 selects the first form
  // that has text.
  const [index, setIndex] = useState(0)
  // Forms without text, or with the empty call data `0x`, are dropped so that no blank tab
  // appears. Without an ABI but with call data, HEX moves from position 2 to 1; the pill keys are
  // taken after filtering so they match the pages.
  const routes = [
    {key: 'DATA', text: jsonText(raw, 4)},
    {key: 'ABI', text: abi ?? ''},
    {key: 'HEX', text: textMember(raw, 'data') ?? ''},
  ].filter(({text}) => text && text !== '0x')

  return (
    <AutoLockView style={[styles.sheet, {paddingBottom: bottom + 20}]}>
      <PillsSwitch
        options={routes.map(({key}, place) => ({key: place, label: key}))}
        value={index}
        onTabChange={setIndex}
        itemStyle={styles.tab}
      />
      <Pages
        navigationState={{index, routes}}
        onIndexChange={setIndex}
        renderTabBar={() => null}
        renderScene={({route}) => (
          <View style={styles.page}>
            <MessageBox message={route.text} />
          </View>
        )}
      />
    </AutoLockView>
  )
}

const getStyles = createGetStyles(colors => ({
  sheet: {flex: 1, gap: 16, paddingTop: 12, backgroundColor: colors['neutral-bg-2']},
  tab: {width: 72},
  page: {
    flex: 1,
    marginHorizontal: 20,
    paddingHorizontal: 16,
    borderRadius: 8,
    backgroundColor: colors['neutral-card-1'],
  },
}))
