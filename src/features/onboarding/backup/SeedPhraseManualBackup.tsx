import {useState} from 'react'
import type {SheetProps} from '@/core/foundation/sheets/SheetProps'
import {ReadRisk} from './ReadRisk'
import {SeedPhrase} from './SeedPhrase'

/** A seed phrase is written down by hand, and its wallet is created. */
export function SeedPhraseManualBackup({onDone, delaySetPassword}: SheetProps['SEED_PHRASE_MANUAL_BACKUP']) {
  const [step, setStep] = useState<'read_risk' | 'seed_phrase'>('read_risk')
  if (step === 'read_risk') return <ReadRisk onConfirm={() => setStep('seed_phrase')} />
  return <SeedPhrase delaySetPassword={delaySetPassword} onConfirm={onDone} />
}
