import {useEffect, useEffectEvent, useState} from 'react'
import {NextSearchBar} from '@/ui/components/NextSearchBar'
import {useSettledValue} from '@/ui/hooks/useSettledValue'

interface TokenSearchBoxProps {
  placeholder: string
  quietMs: number
  onSearch: (keyword: string) => void
}

/**
 * Holds the typed text itself: what an owner outside the sheet holds arrives a moment late, and would undo a keystroke.
 * The search ends when the box goes away.
 */
export function TokenSearchBox({placeholder, quietMs, onSearch}: TokenSearchBoxProps) {
  const [text, setText] = useState('')
  const keyword = useSettledValue(text.trim(), quietMs)
  const report = useEffectEvent(onSearch)
  useEffect(() => report(keyword), [keyword])
  useEffect(() => () => report(''), [])

  return (
    <NextSearchBar
      aria-label={placeholder}
      placeholder={placeholder}
      autoCapitalize="none"
      returnKeyType="done"
      value={text}
      onChangeText={setText}
      onCancel={() => setText('')}
    />
  )
}
