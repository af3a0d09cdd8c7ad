/*
 * Shows the parts of an import screen and lets the paste button switch between the idle and the
 * busy state.
 */
import {useState} from 'react'
import {AddressAndCopy} from '@/ui/accounts/AddressAndCopy'
import {Spin} from '@/ui/components/Spin'
import {PasteButton} from '@/ui/import/PasteButton'
import {PasteTextArea} from '@/ui/import/PasteTextArea'
import {QandASection} from '@/ui/import/QandASection'
import {SAMPLE_ADDRESS} from '../../samples/sampleAccount'
import {Row, Section} from '../Section'

/** What the screens are made of on which a person brings a wallet along. */
export function Importing() {
  // Any text counts as an invalid key, while the empty string yields an empty error, so typing and
  // clearing shows both states.
  const [text, setText] = useState('')
  // Pasting something turns this on, which shows the spinner and takes the change handler from the
  // text area; pasting nothing turns it off.
  const [isBusy, setIsBusy] = useState(false)
  return (
    <Section title="Importing">
      <PasteTextArea
        enableScan
        placeholder="Enter your private key"
        value={text}
        onChange={isBusy ? undefined : setText}
        error={text && 'The private key is invalid'}
      />
      <Row>
        <PasteButton onPaste={pasted => setIsBusy(pasted !== '')} />
        {isBusy && <Spin color="#7084FF" />}
        <AddressAndCopy address={SAMPLE_ADDRESS} />
      </Row>
      <QandASection question="What is a private key?" answer="A long string of letters and numbers." />
    </Section>
  )
}
