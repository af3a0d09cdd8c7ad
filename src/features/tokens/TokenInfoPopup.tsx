/*
 * Shows a modal copy of a pressed token field in its old place, with a row of facts below it, over
 * a blurred or dimmed screen. `TokenPill` measures itself and writes the token, position and look
 * to a shared atom, and this popup appears when the atom is filled. Closing sets the atom back to
 * null, and so does a pill that unmounts.
 */
import {useIsFocused} from '@react-navigation/native'
import {useTranslation} from 'react-i18next'
import {Modal, Pressable, StyleSheet, useWindowDimensions, View} from 'react-native'
import {getTokenSymbol} from '@/core/foundation/tokens/getTokenSymbol'
import {useTokenEntity} from '@/core/portfolio/tokens/useTokenEntity'
import {osName} from '@/platform/os'
import {BlurView} from '@/ui/components/BlurView'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {ExternalTokenRow} from './ExternalTokenRow'
import {PillFace} from './selector/PillFace'
import {type LongPressedToken, useLongPressTokenAtom} from './selector/useLongPressTokenAtom'

const ROW_WIDTH = 360
const ROW_GAP = 13

/** The facts of the token whose field was pressed long. A screen with such fields holds one. */
export function TokenInfoPopup() {
  const [preview, setPreview] = useLongPressTokenAtom()
  // Another form may lie under this screen.
  const isFocused = useIsFocused()
  // `Preview` is mounted only while it is needed, so its lookup of the token does not run for a
  // popup that is not shown.
  return preview && isFocused ? <Preview {...preview} onClose={() => setPreview(null)} /> : null
}

function Preview({tokenItem, position, look, onClose}: LongPressedToken & {onClose: () => void}) {
  const {t} = useTranslation()
  const {isLight} = useTheme2024()
  const room = useWindowDimensions().width
  // The row waits until this lookup is no longer pending, while the backdrop and the pill appear
  // at once.
  const {data: identity, isPending} = useTokenEntity(tokenItem.id, tokenItem.chain)
  // A window of 390 gives a width of 360 and a left edge of 15. A window of 320 gives 320 and 0,
  // so the row never exceeds the window.
  const width = Math.min(ROW_WIDTH, room)
  // The position was measured in window coordinates. A field at y 200 with a height of 40 puts the
  // row at 200 + 40 + 13 = 253.
  const rowPlace = {
    width,
    left: Math.floor((room - width) / 2),
    top: Math.floor(position.y + position.height + ROW_GAP),
  }

  // The backdrop comes first so that the pill and the row are painted over it.
  return (
    <Modal transparent statusBarTranslucent aria-label={getTokenSymbol(tokenItem)} onRequestClose={onClose}>
      <Pressable role="button" aria-label={t('global.Cancel')} onPress={onClose} style={StyleSheet.absoluteFill}>
        {osName() === 'ios' ? (
          <BlurView blurAmount={10} tint={isLight ? 'dark' : 'light'} style={StyleSheet.absoluteFill} />
        ) : (
          <View style={[StyleSheet.absoluteFill, styles.dimmed]} />
        )}
      </Pressable>
      <View style={[styles.floating, {left: Math.floor(position.x), top: Math.floor(position.y)}]}>
        <PillFace token={tokenItem} {...look} />
      </View>
      {!isPending && (
        <View testID="token-preview" style={[styles.floating, rowPlace]}>
          <ExternalTokenRow data={{...tokenItem, identity}} touchable={false} />
        </View>
      )}
    </Modal>
  )
}

/**
 * `floating` ignores touches, so a tap on the pill or the row reaches the backdrop and closes the
 * popup.
 */
const styles = StyleSheet.create({
  dimmed: {backgroundColor: 'rgba(0, 0, 0, 0.5)'},
  floating: {position: 'absolute', pointerEvents: 'none'},
})
