/*
 * Draws an NFT as a small thumbnail, its name and, on request, a label that warns of its
 * collection. A press on the thumbnail switches the preview on, and dismissing the preview
 * switches it off. The preview is mounted only in between, so a list of such lines does not carry
 * a hidden modal for each.
 */
import {useTranslation} from 'react-i18next'
import {type StyleProp, type TextStyle, View} from 'react-native'
import type {NFTItem} from '@/core/foundation/api/records/nfts'
import {isolateDirection} from '@/core/foundation/format/isolateDirection'
import {ellipsisTokenSymbol} from '@/core/foundation/tokens/getTokenSymbol'
import {NFTMedia} from '@/features/tokens/Media'
import {ModalPreviewNFTItem} from '@/features/tokens/ModalPreviewNFTItem'
import {Text} from '@/ui/components/Text'
import {TouchableView} from '@/ui/components/TouchableView'
import {useSwitch} from '@/ui/hooks/useSwitch'
import {createGetStyles} from '@/ui/theme/createGetStyles'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useThemeStyles} from '@/ui/theme/useThemeStyles'
import {TokenLabel} from './tokenValues'

interface NFTWithNameProps {
  nft: NFTItem
  textStyle?: StyleProp<TextStyle>
  /** Marks a fake or suspicious collection. */
  showTokenLabel?: boolean
}

/** An NFT in one line. Its thumbnail opens the preview. */
export function NFTWithName({nft, textStyle, showTokenLabel = false}: NFTWithNameProps) {
  const {t} = useTranslation()
  const {styles} = useThemeStyles(getStyles)
  const preview = useSwitch()
  // An empty name also becomes a dash, which `??` would let through.
  const name = nft.name || '-'
  // Only an explicit `false` marks a fake. An NFT without a collection, or one whose check is not
  // known, gives `undefined` and stays unmarked.
  const isFake = nft.collection?.is_verified === false

  // The hit slop brings the thumbnail of 18 to a target of 18 + 2 × 13 = 44. The name is shortened
  // beforehand only when a label may follow it. Fake goes before scam: a collection that is both
  // unverified and suspicious is passed on as fake alone.
  return (
    <View style={styles.line}>
      <TouchableView aria-label={t('component.Media.preview')} hitSlop={13} onPress={preview.turnOn}>
        <NFTMedia nft={nft} playIconSize={18} style={styles.thumbnail} />
      </TouchableView>
      <Text numberOfLines={1} style={[styles.name, textStyle]}>
        {isolateDirection(showTokenLabel ? ellipsisTokenSymbol(name, 15) : name)}
      </Text>
      {showTokenLabel && <TokenLabel isFake={isFake} isScam={!isFake && nft.collection?.is_suspicious} />}
      {preview.on && <ModalPreviewNFTItem visible nft={nft} onDismiss={preview.turnOff} />}
    </View>
  )
}

/**
 * `line` and `name` may shrink, so a long name is cut on its one line while the thumbnail keeps
 * its size.
 */
const getStyles = createGetStyles(colors => ({
  line: {flexDirection: 'row', alignItems: 'center', flexShrink: 1, maxWidth: '100%'},
  thumbnail: {width: 18, height: 18, borderRadius: 2},
  name: {...roundedFont(15, '500', 18), flexShrink: 1, marginLeft: 6, color: colors['neutral-title-1']},
}))
