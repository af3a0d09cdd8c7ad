import {FormScreen, type FormScreenProps} from '@/ui/components/FormScreen'
import {ProgressBar} from './ProgressBar'

interface WizardScreenProps extends FormScreenProps {
  /** From 1 to 3. */
  step?: number
}

/** A step on the way to a new address. */
export function WizardScreen({step, children, ...screen}: WizardScreenProps) {
  return (
    <FormScreen {...screen}>
      {step !== undefined && <ProgressBar amount={3} currentCount={step} />}
      {children}
    </FormScreen>
  )
}
