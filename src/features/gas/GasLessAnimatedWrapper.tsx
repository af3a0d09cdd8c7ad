import {type ReactNode, useEffect, useState} from 'react'
import {ButtonImitation, type ButtonImitationProps} from './offers/ButtonImitation'
import {SWEEP_MS} from './offers/sweep'

interface GasLessAnimatedWrapperProps extends ButtonImitationProps {
  /** Shows the real button, whatever else is set. */
  showOrigin: boolean
  /** The real button. */
  children: ReactNode
}

/** Shows an imitation of the submit button until free gas is on and has swept across it once. */
export function GasLessAnimatedWrapper({showOrigin, children, ...imitation}: GasLessAnimatedWrapperProps) {
  const {gasLess} = imitation
  const [isDone, setIsDone] = useState(false)

  useEffect(() => {
    if (!gasLess) return
    const timer = setTimeout(() => setIsDone(true), SWEEP_MS + 10)
    return () => clearTimeout(timer)
  }, [gasLess])

  return showOrigin || isDone ? children : <ButtonImitation {...imitation} />
}
