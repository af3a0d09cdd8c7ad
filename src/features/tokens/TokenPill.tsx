import {useEffect, useRef} from 'react'
import {useTranslation} from 'react-i18next'
import type {View} from 'react-native'
import type {TokenItem} from '@/core/foundation/api/TokenItem'
import {getTokenSymbol} from '@/core/foundation/tokens/getTokenSymbol'
import {lightHaptic} from '@/platform/haptics'
import {TouchableView} from '@/ui/components/TouchableView'
import {PillFace, type PillLook, pillSymbol} from './selector/PillFace'
import {useLongPressTokenAtom} from './selector/useLongPressTokenAtom'

interface TokenPillProps extends PillLook {
  token?: TokenItem | null
  onPress: () => void
  /** A long press shows the token's facts. The screen must hold a `TokenInfoPopup`. */
  hasPreview?: boolean
  testID?: string
}

/** The field beside an amount that shows the chosen token and opens a picker. */
export function TokenPill({token, onPress, hasPreview = false, testID, ...look}: TokenPillProps) {
  const {t} = useTranslation()
  const pill = useRef<View>(null)
  const [, setPreview] = useLongPressTokenAtom()
  useEffect(() => () => setPreview(null), [setPreview])

  function handleLongPressToken() {
    if (!token) return
    lightHaptic()
    pill.current?.measureInWindow((x, y, _width, height) => {
      setPreview({tokenItem: token, position: {x, y, height}, look})
    })
  }

  const title = t('page.swap.select-token')
  return (
    <TouchableView
      ref={pill}
      testID={testID}
      aria-label={token ? `${title}: ${spokenSymbol(token)}` : title}
      hitSlop={4}
      onPress={onPress}
      onLongPress={hasPreview ? handleLongPressToken : undefined}
    >
      <PillFace token={token} {...look} />
    </TouchableView>
  )
}

/** Voice control goes by the words that are seen, so a shortened symbol is named both ways. */
function spokenSymbol(token: TokenItem): string {
  const [shown, whole] = [pillSymbol(token), getTokenSymbol(token)]
  return shown === whole ? whole : `${shown} (${whole})`
}
