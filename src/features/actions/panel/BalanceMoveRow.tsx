/*
 * Draws one asset that a simulation moves: a picture, the amount with its name, a label for fake
 * or scam assets and, for tokens, the dollar value. The type of the move splits the row in two:
 * tokens get an avatar and open their details, while NFTs get a media thumbnail and do not react
 * to a press.
 */
import {View} from 'react-native'
import type {KeyringAccount} from '@/core/accounts/Account'
import type {BalanceMove} from '@/core/actions/balanceChange'
import {assetFacts} from '@/core/actions/context/tradeFacts'
import {isolateDirection} from '@/core/foundation/format/isolateDirection'
import {ellipsisTokenSymbol} from '@/core/foundation/tokens/getTokenSymbol'
import {NFTMedia} from '@/features/tokens/Media'
import {useTokenDetailSheetModalOnApprovals} from '@/features/tokens/useTokenDetailSheetModalOnApprovals'
import {Text} from '@/ui/components/Text'
import {TouchableView} from '@/ui/components/TouchableView'
import {createGetStyles} from '@/ui/theme/createGetStyles'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useThemeStyles} from '@/ui/theme/useThemeStyles'
import {AssetAvatar} from '@/ui/tokens/AssetAvatar'
import {TokenLabel} from '../tokenValues'

/**
 * Shared by the avatar and the thumbnail, so the texts of token and NFT rows start at the same
 * place.
 */
const PICTURE_SIZE = 28
/** Scam tokens carry whole advertisements as their names. */
const LONGEST_NAME = 32

/** One asset of a simulation. A press on a token opens its details. */
export function BalanceMoveRow({move, account}: {move: BalanceMove; account: KeyringAccount}) {
  const {styles} = useThemeStyles(getStyles)
  const {openTokenDetailPopup} = useTokenDetailSheetModalOnApprovals()
  // TypeScript narrows `move` through this constant, which is what allows `move.token` and
  // `move.nft` in the branches below.
  const isToken = move.type === 'token'
  // An NFT is judged by its collection, a token by itself.
  const {isFake, isSuspicious} = assetFacts(isToken ? move.token : move.nft.collection)
  // The name is shortened before its direction is isolated, so the cut cannot fall on anything
  // that the isolation adds.
  return (
    <TouchableView
      hitSlop={{top: 4, bottom: 4}}
      onPress={isToken ? () => openTokenDetailPopup(move.token, account) : undefined}
      style={styles.row}
    >
      {isToken ? (
        <AssetAvatar logo={move.token.logo_url} size={PICTURE_SIZE} />
      ) : (
        <NFTMedia nft={move.nft} playIconSize={14} style={styles.thumbnail} />
      )}
      <View style={styles.texts}>
        <View style={styles.line}>
          <Text style={[styles.amount, styles[move.direction]]}>
            {`${move.amountText} ${isolateDirection(ellipsisTokenSymbol(move.name, LONGEST_NAME))}`}
          </Text>
          <TokenLabel isFake={isFake} isScam={isSuspicious} />
        </View>
        {isToken && <Text style={styles.usd}>{move.usdText}</Text>}
      </View>
    </TouchableView>
  )
}

/**
 * `send` and `receive` are looked up by `move.direction`, so these names must match its values or
 * the amount loses its colour.
 */
const getStyles = createGetStyles(colors => ({
  row: {flexDirection: 'row', alignItems: 'center', gap: 10},
  thumbnail: {width: PICTURE_SIZE, height: PICTURE_SIZE, borderRadius: 4},
  texts: {flex: 1},
  line: {flexDirection: 'row', alignItems: 'center'},
  amount: {...roundedFont(16, '700', 20), flexShrink: 1},
  send: {color: colors['red-default']},
  receive: {color: colors['green-default']},
  usd: {...roundedFont(13, '400', 16), color: colors['neutral-body']},
}))
