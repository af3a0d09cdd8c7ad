import {useState} from 'react'
import {ReadRisk} from './ReadRisk'
import {SeedPhrase} from './SeedPhrase'

interface SeedPhraseManualBackupProps {
  /** Removes the sheet. */
  onDone: () => void
  /** The wallet gets its password first. */
  delaySetPassword?: boolean
}

/** A seed phrase is written down by hand, and its wallet is created. */
export function SeedPhraseManualBackup({onDone, delaySetPassword}: SeedPhraseManualBackupProps) {
  const [step, setStep] = useState<'read_risk' | 'seed_phrase'>('read_risk')
  if (step === 'read_risk') return <ReadRisk onConfirm={() => setStep('seed_phrase')} />
  return <SeedPhrase delaySetPassword={delaySetPassword} onConfirm={onDone} />
}
