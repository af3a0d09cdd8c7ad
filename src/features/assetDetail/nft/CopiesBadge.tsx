/*
 * Draws a short label over the picture it shares a parent with; the caller sets its distance from
 * the edges and its darkness.
 */
import {StyleSheet} from 'react-native'
import {Text} from '@/ui/components/Text'
import {roundedFont} from '@/ui/theme/fontFaces'

/** The number of copies, in the upper right corner of a picture. */
export function CopiesBadge({text, inset, shade}: {text: string; inset: number; shade: number}) {
  return (
    <Text style={[styles.badge, {top: inset, right: inset, backgroundColor: `rgba(0, 0, 0, ${shade})`}]}>{text}</Text>
  )
}

/**
 * Takes no touches, so a tap on the badge goes to what lies beneath.
 */
const styles = StyleSheet.create({
  badge: {
    ...roundedFont(12, '700', 16),
    position: 'absolute',
    paddingHorizontal: 6,
    paddingVertical: 2,
    borderRadius: 6,
    overflow: 'hidden',
    color: '#fff',
    pointerEvents: 'none',
  },
})
