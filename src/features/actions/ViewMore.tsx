import type {ComponentType, ReactNode} from 'react'
import {useTranslation} from 'react-i18next'
import {StyleSheet} from 'react-native'
import {pressedByKey} from '@/platform/pressing'
import {Text} from '@/ui/components/Text'
import {TouchableView} from '@/ui/components/TouchableView'
import {useSwitch} from '@/ui/hooks/useSwitch'
import {ControlledSheet} from '@/ui/sheets/ControlledSheet'
import {useThemeColors} from '@/ui/theme/useThemeColors'
import {
  ContractPopup,
  type ContractPopupData,
  NFTSpenderPopup,
  SpenderPopup,
  type SpenderPopupData,
} from './popups/contractPopups'
import {CollectionPopup, type CollectionPopupData, NFTPopup, type NFTPopupData} from './popups/nftPopups'
import {ReceiverPopup, type ReceiverPopupData} from './popups/ReceiverPopup'
import {useCommonStyle} from './useCommonStyle'

export interface PopupData {
  contract: ContractPopupData
  spender: SpenderPopupData
  nftSpender: SpenderPopupData
  receiver: ReceiverPopupData
  nft: NFTPopupData
  collection: CollectionPopupData
}

type PopupType = keyof PopupData

/** A popup grows beyond its height when its rows need it: no warning may lie out of sight. */
const POPUPS: {[Type in PopupType]: {Popup: ComponentType<{data: PopupData[Type]}>; height: number}} = {
  contract: {Popup: ContractPopup, height: 350},
  spender: {Popup: SpenderPopup, height: 405},
  nftSpender: {Popup: NFTSpenderPopup, height: 405},
  receiver: {Popup: ReceiverPopup, height: 380},
  nft: {Popup: NFTPopup, height: 250},
  collection: {Popup: CollectionPopup, height: 200},
}

interface ViewMoreProps<Type extends PopupType> {
  type: Type
  data: PopupData[Type]
  /** The line that takes the press. A link stands in for it. */
  children?: ReactNode
}

/** Opens a sheet with what is known about a party of an action. */
export function ViewMore<Type extends PopupType>({type, data, children}: ViewMoreProps<Type>) {
  const {t} = useTranslation()
  const colors = useThemeColors()
  const {secondaryText} = useCommonStyle()
  const sheet = useSwitch()
  const {Popup, height} = POPUPS[type]

  return (
    <>
      <TouchableView
        // The thumbnail of an NFT is a button, and a button may not hold another one.
        {...(type === 'nft' && {role: 'link', ...pressedByKey('Enter')})}
        hitSlop={13}
        onPress={sheet.turnOn}
        style={styles.line}
      >
        {children ?? <Text style={[secondaryText, styles.link]}>{t('page.approvals.component.ViewMore.text')}</Text>}
      </TouchableView>
      <ControlledSheet
        visible={sheet.on}
        onClose={sheet.turnOff}
        minHeight={height}
        backgroundColor={colors['neutral-bg-2']}
      >
        <Popup data={data} />
      </ControlledSheet>
    </>
  )
}

const styles = StyleSheet.create({
  line: {flexShrink: 1, maxWidth: '100%'},
  link: {textDecorationLine: 'underline'},
})
