import {useEffect, useState} from 'react'
import {StyleSheet, View} from 'react-native'

const DOUBLE_TAP_MS = 300

/**
 * Lies for a moment over what has just come under the finger, where the second of two taps would land. Each tap on it
 * begins the moment anew. Whoever reads the new button before pressing it never meets the shield.
 */
export function DoubleTapShield({forMs = DOUBLE_TAP_MS}: {forMs?: number}) {
  const [taps, setTaps] = useState(0)
  const [tapsBeforeRest, setTapsBeforeRest] = useState<number>()
  useEffect(() => {
    const timer = setTimeout(() => setTapsBeforeRest(taps), forMs)
    return () => clearTimeout(timer)
  }, [forMs, taps])
  if (tapsBeforeRest === taps) return null

  function hearTap() {
    setTaps(taps + 1)
    return false
  }
  // A phone leaves out a view that draws nothing, and touches would pass through.
  return <View collapsable={false} onStartShouldSetResponder={hearTap} style={StyleSheet.absoluteFill} />
}
