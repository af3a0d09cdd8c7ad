import {useEffect} from 'react'
import {AccessibilityInfo} from 'react-native'
import {Text, type TextProps} from './Text'

interface SpokenTextProps extends TextProps {
  /** Nothing is said of an empty one. */
  children: string | undefined
}

/**
 * The text of a toast, or what is wrong with a field. Screen readers say it when it appears: in a browser because it is
 * an alert, which phones do not know. A live region around it would make Android say it twice.
 */
export function SpokenText({children, ...props}: SpokenTextProps) {
  useEffect(() => {
    if (children?.trim()) say(children)
  }, [children])
  return (
    <Text role="alert" {...props}>
      {children}
    </Text>
  )
}

const unsaid = new Set<string>()

/**
 * What appears together is said in one go, and each text once: a wrong password shows in its field and in a toast. Of
 * two announcements an iPhone would cut the first short.
 */
function say(text: string) {
  if (!unsaid.size) setTimeout(announce)
  unsaid.add(text)
}

function announce() {
  AccessibilityInfo.announceForAccessibility([...unsaid].join('\n'))
  unsaid.clear()
}
