/*
 * Lays tokens out as a wrapping row of plates without a caret, in the order given. A press hands
 * the whole token, owner included, back to the caller.
 */
import {StyleSheet, View} from 'react-native'
import {makeKeyForTokenItemMaybeWithOwner, type SelectorToken} from '@/core/portfolio/selector/SelectorToken'
import {TouchableView} from '@/ui/components/TouchableView'
import {PillFace} from './PillFace'

interface RecentTokensProps {
  /**
   * No two may share a makeKeyForTokenItemMaybeWithOwner key, since React needs sibling keys that
   * differ.
   */
  tokens: readonly SelectorToken[]
  onPress: (token: SelectorToken) => void
}

/** A short way to the tokens that were chosen last. */
export function RecentTokens({tokens, onPress}: RecentTokensProps) {
  return (
    <View testID="recent-tokens" style={styles.chips}>
      {tokens.map(token => (
        <TouchableView key={makeKeyForTokenItemMaybeWithOwner(token)} hitSlop={4} onPress={() => onPress(token)}>
          <PillFace token={token} hasCaret={false} />
        </TouchableView>
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  chips: {flexDirection: 'row', flexWrap: 'wrap', gap: 8, paddingVertical: 4},
})
