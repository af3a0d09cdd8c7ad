/*
 * Draws the plate that stands for a chosen token, or the words that ask for a choice when there is
 * none. The caller sets its sizes through PillLook, and the symbol on it is the one that
 * pillSymbol shortens.
 */
import {useTranslation} from 'react-i18next'
import {View} from 'react-native'
import type {TokenItem} from '@/core/foundation/api/TokenItem'
import {ellipsisTokenSymbol, getTokenSymbol} from '@/core/foundation/tokens/getTokenSymbol'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {AssetAvatar} from '@/ui/tokens/AssetAvatar'
import {RowText} from '../rows/RowText'
import {RcIconSwapBottomArrow} from '../swapIcons'

const SYMBOL_LENGTH = 5

export const pillSymbol = (token: TokenItem) => ellipsisTokenSymbol(getTokenSymbol(token), SYMBOL_LENGTH)

/**
 * A type of its own because LongPressedToken carries it too: the sizes of a pressed field travel
 * along with its token.
 */
export interface PillLook {
  logoSize?: number
  /** Without it the logo has no badge of its chain. */
  chainSize?: number
}

interface PillFaceProps extends PillLook {
  /**
   * Null and undefined both give the plate without a logo.
   */
  token?: TokenItem | null
  /**
   * On unless it is turned off, as RecentTokens does.
   */
  hasCaret?: boolean
}

/** A token's logo and symbol on a small plate, or the call to choose one. */
export function PillFace({token, logoSize = 26, chainSize, hasCaret = true}: PillFaceProps) {
  const {t} = useTranslation()
  const {styles} = useTheme2024({getStyle})
  return (
    <View style={[styles.pill, !token && styles.empty]}>
      {token ? (
        <AssetAvatar
          recyclingKey={token.id + token.chain}
          logo={token.logo_url}
          size={logoSize}
          chain={chainSize ? token.chain : null}
          chainSize={chainSize}
        />
      ) : null}
      <RowText style={styles.symbol}>{token ? pillSymbol(token) : t('page.bridge.Select')}</RowText>
      {hasCaret && <RcIconSwapBottomArrow />}
    </View>
  )
}

/**
 * The empty style comes after pill in the style list, so its left padding of 12 replaces the 6
 * that a logo gets.
 */
const getStyle = createGetStyles2024(({colors2024}) => ({
  pill: {
    height: 36,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    paddingLeft: 6,
    paddingRight: 8,
    borderRadius: 12,
    backgroundColor: colors2024['neutral-line'],
  },
  empty: {paddingLeft: 12},
  symbol: {...roundedFont(16, '700', 20), color: colors2024['neutral-title-1']},
}))
