import {useEffect} from 'react'
import {AccessibilityInfo} from 'react-native'
import {Text, type TextProps} from './Text'

/** A text that a phone's screen reader says when it appears. iPhones know no live regions, and Android no alerts. */
export function SpokenText({children, ...props}: TextProps & {children: string}) {
  useEffect(() => AccessibilityInfo.announceForAccessibility(children), [children])
  return <Text {...props}>{children}</Text>
}
