/*
 * Shows a sheet with one row for each dapp in the list. A tap on a row closes the sheet and passes
 * the dapp's address on to `openTab`. Visibility belongs to the parent, which must answer
 * `onClose` by setting `visible` to false.
 */
import {useTranslation} from 'react-i18next'
import {Keyboard, View} from 'react-native'
import {cleanURL, type ExternalSwapBridgeDapp, withUtmSource} from '@/core/trade/externalDapps'
import {Text} from '@/ui/components/Text'
import {TouchableView} from '@/ui/components/TouchableView'
import {DappIcon} from '@/ui/dapps/DappIcon'
import {RcArrowRight} from '@/ui/icons/commonIcons'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {TradeSheet} from './sheet/TradeSheet'

interface SwapBridgeDappPopupProps {
  visible: boolean
  onClose: () => void
  /**
   * The `url` of an entry is its React key, so no two entries may share one.
   */
  dappList: readonly ExternalSwapBridgeDapp[]
  /**
   * Gets the address as `withUtmSource` returns it, not the plain one from the list.
   */
  openTab: (url: string) => void
}

/** Lists the outside dapps that trade where the wallet does not. */
export function SwapBridgeDappPopup({visible, onClose, dappList, openTab}: SwapBridgeDappPopupProps) {
  const {t} = useTranslation()
  const {styles} = useTheme2024({getStyle})

  // The keyboard and the sheet are sent away before the tab is asked for. `onClose` thus runs on a
  // choice as well as on a plain close, and a parent can't tell the two apart by it.
  function open(url: string) {
    Keyboard.dismiss()
    onClose()
    openTab(withUtmSource(url))
  }

  const title = t('component.externalSwapBrideDappPopup.selectADapp')
  return (
    <TradeSheet visible={visible} onClose={onClose} height={402} title={title}>
      <View style={styles.list}>
        {dappList.map(dapp => (
          <Item key={dapp.url} {...dapp} onPress={() => open(dapp.url)} />
        ))}
      </View>
    </TradeSheet>
  )
}

/**
 * The row shows the address through `cleanURL`, while `DappIcon` gets the full one as its origin.
 * The tap handler already knows the address, so it takes no argument.
 */
function Item({name, logo, url, onPress}: ExternalSwapBridgeDapp & {onPress: () => void}) {
  const {styles} = useTheme2024({getStyle})
  return (
    <TouchableView onPress={onPress} style={styles.item}>
      <DappIcon origin={url} source={{uri: logo}} style={styles.logo} />
      <View style={styles.texts}>
        <Text numberOfLines={1} style={styles.name}>
          {name}
        </Text>
        <Text numberOfLines={1} style={styles.url}>
          {cleanURL(url)}
        </Text>
      </View>
      <RcArrowRight width={18} height={18} />
    </TouchableView>
  )
}

/**
 * `texts` takes the width between logo and arrow. Name and address are held to one line there, so
 * long ones are cut and don't make the row taller.
 */
const getStyle = createGetStyles2024(({colors2024}) => ({
  list: {gap: 8},
  item: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    padding: 14,
    borderRadius: 20,
    backgroundColor: colors2024['neutral-bg-2'],
  },
  logo: {width: 46, height: 46, borderRadius: 16},
  texts: {flex: 1, gap: 2},
  name: {...roundedFont(16, '700', 20), color: colors2024['neutral-title-1']},
  url: {...roundedFont(14, '500', 18), color: colors2024['neutral-body']},
}))
