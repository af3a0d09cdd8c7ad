import {type ReactNode, useEffect, useState} from 'react'
import {type StyleProp, View, type ViewStyle} from 'react-native'
import {Tip} from '@/ui/components/Tip'
import {SilentTouchableView} from '@/ui/components/TouchableView'

const SHOWN_MS = 3000

interface BriefTipProps {
  content: string | undefined
  style?: StyleProp<ViewStyle>
  children: ReactNode
}

/** Tells for a moment why the button in it is disabled, when that is pressed. */
export function BriefTip({content, style, children}: BriefTipProps) {
  const [presses, setPresses] = useState(0)
  useEffect(() => {
    if (!presses) return
    const timer = setTimeout(() => setPresses(0), SHOWN_MS)
    return () => clearTimeout(timer)
  }, [presses])

  if (!content) return <View style={style}>{children}</View>
  return (
    <Tip content={content} isVisible={presses > 0} onClose={() => setPresses(0)} parentWrapperStyle={style}>
      <SilentTouchableView onPress={() => setPresses(count => count + 1)}>{children}</SilentTouchableView>
    </Tip>
  )
}
