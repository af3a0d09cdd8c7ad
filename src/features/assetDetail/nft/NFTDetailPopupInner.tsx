/*
 * Lays out the content of a sheet: the picture, its badge and the facts scroll together, while the
 * send button stands outside the scrolling part and stays in view. The token passes unchanged to
 * the picture and to the description, and nothing here keeps state. The badge appears from two
 * copies on, so the number is still told although the description is the compact one.
 */
import {BottomSheetScrollView} from '@gorhom/bottom-sheet'
import {useTranslation} from 'react-i18next'
import {useWindowDimensions, View} from 'react-native'
import type {SheetProps} from '@/core/foundation/sheets/SheetProps'
import {Button} from '@/ui/components/Button'
import {AutoLockView} from '@/ui/sheets/AutoLockView'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {CopiesBadge} from './CopiesBadge'
import {LargeMedia} from './LargeMedia'
import {NftDescription} from './NftDescription'

const SIDE = 20

/** One NFT in a sheet. With `onPressSend` it has a button at the bottom. */
export function NFTDetailPopupInner({token, collectionName, onPressSend}: SheetProps['NFT_DETAIL']) {
  const {styles} = useTheme2024({getStyle})
  // The picture fills the width between the paddings of `content`, so this height makes it square:
  // a window 390 wide gives 390 - 2 * 20 = 350. The padding there must stay SIDE for this to hold.
  const height = useWindowDimensions().width - 2 * SIDE
  return (
    <AutoLockView as="BottomSheetView" style={styles.sheet}>
      <BottomSheetScrollView tabIndex={0} contentContainerStyle={styles.content}>
        <View>
          <LargeMedia nft={token} style={{height}} />
          {token.amount > 1 && <CopiesBadge text={`x${token.amount}`} inset={12} shade={0.3} />}
        </View>
        <NftDescription nft={token} collectionName={collectionName} isCompact />
      </BottomSheetScrollView>
      {onPressSend && <FooterComponent onPressSend={onPressSend} />}
    </AutoLockView>
  )
}

function FooterComponent({onPressSend}: {onPressSend: () => void}) {
  const {t} = useTranslation()
  const {styles} = useTheme2024({getStyle})
  return (
    <View style={styles.footer}>
      <Button title={t('page.sendNFT.sendButton')} onPress={() => onPressSend()} buttonStyle={styles.button} />
    </View>
  )
}

const getStyle = createGetStyles2024(({colors2024}) => ({
  sheet: {flex: 1},
  content: {gap: 16, paddingHorizontal: SIDE, paddingTop: 12, paddingBottom: 20},
  footer: {height: 112, padding: SIDE, borderTopWidth: 0.5, borderColor: colors2024['neutral-line']},
  button: {height: 52},
}))
