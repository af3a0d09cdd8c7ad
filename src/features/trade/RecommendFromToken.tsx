/*
 * Draws a card that reads as one sentence, with the proposed token as a chip in its middle and an
 * OK button at the end. It changes nothing itself: the parent chooses the token and does the
 * switch when `onOk` is called.
 */
import {useTranslation} from 'react-i18next'
import {type StyleProp, View, type ViewStyle} from 'react-native'
import type {TokenItem} from '@/core/foundation/api/TokenItem'
import {getTokenSymbol} from '@/core/foundation/tokens/getTokenSymbol'
import {Button} from '@/ui/components/Button'
import {Text} from '@/ui/components/Text'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {AssetAvatar} from '@/ui/tokens/AssetAvatar'

interface RecommendFromTokenProps {
  /**
   * The proposed token, not the one now chosen in the form. Its logo address is also the avatar's
   * recycling key, so the key changes together with the picture.
   */
  token: TokenItem
  /**
   * Called without the token, so the parent must still know which one it proposed.
   */
  onOk: () => void
  /**
   * Comes after the card's own style, so where both set the same property this one wins.
   */
  style?: StyleProp<ViewStyle>
}

/** Proposes another token to bridge from, when the chosen one has no route. */
export function RecommendFromToken({token, onOk, style}: RecommendFromTokenProps) {
  const {t} = useTranslation()
  const {styles} = useTheme2024({getStyle})
  return (
    <View style={[styles.card, style]}>
      <View style={styles.sentence}>
        <Text style={styles.words}>{t('page.bridge.bridge-from')}</Text>
        <View style={styles.chip}>
          <AssetAvatar
            recyclingKey={token.logo_url}
            logo={token.logo_url}
            chain={token.chain}
            size={20}
            chainSize={10}
          />
          <Text numberOfLines={1} style={styles.symbol}>
            {getTokenSymbol(token)}
          </Text>
        </View>
        <Text style={styles.words}>{t('page.bridge.for-available-quote')}</Text>
      </View>
      <Button noShadow title={t('global.ok')} onPress={onOk} buttonStyle={styles.button} titleStyle={styles.ok} />
    </View>
  )
}

/**
 * The sentence wraps, so long translations move the chip or the last words to a new row. The chip
 * may be as wide as the sentence but not wider, and `symbol` shrinks inside it, so a long symbol
 * is cut to one line while the avatar stays in view.
 */
const getStyle = createGetStyles2024(({colors2024}) => ({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    padding: 12,
    borderRadius: 16,
    backgroundColor: colors2024['neutral-bg-2'],
  },
  sentence: {flex: 1, flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 6, rowGap: 2},
  words: {...roundedFont(14, '500', 18), color: colors2024['neutral-body']},
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    maxWidth: '100%',
    paddingVertical: 4,
    paddingHorizontal: 8,
    borderRadius: 14,
    backgroundColor: colors2024['neutral-bg-1'],
  },
  symbol: {...roundedFont(14, '700', 18), flexShrink: 1, color: colors2024['neutral-title-1']},
  button: {width: 60, height: 44},
  ok: roundedFont(16, '700', 20),
}))
