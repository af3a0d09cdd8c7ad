/*
 * Lays out the current and the classic text inputs in two sections, each in a few fixed states
 * such as empty, filled and wrong. It keeps no state and validates nothing, so the error marks are
 * constants.
 */
import {FormInput} from '@/ui/classic/FormInput'
import {NextInput} from '@/ui/components/NextInput'
import {RcIconScannerCC} from '@/ui/icons/addressIcons'
import {SAMPLE_ADDRESS} from '../../samples/sampleAccount'
import {SampleInput, SamplePassword, SampleTextArea} from '../../samples/sampleInputs'
import {Section} from '../Section'

/**
 * Inputs that would otherwise show only a value get an `aria-label`, which keeps them findable by
 * name. The errors do not depend on the text: `1234` has 4 characters against the 8 asked for, but
 * correcting it here would not clear the message.
 */
export function Fields() {
  return (
    <>
      <Section title="Text fields">
        <NextInput inputProps={{placeholder: 'Address or ENS name'}} />
        <SampleInput clearable inputProps={{value: SAMPLE_ADDRESS, 'aria-label': 'Address'}} />
        <NextInput fieldName="Name" inputProps={{defaultValue: 'Savings'}} tipText="Only you can see this name" />
        <NextInput hasError tipText="Not a valid address" inputProps={{defaultValue: '0x58', 'aria-label': 'Wrong'}} />
        <SamplePassword fieldName="Password" />
        <SampleTextArea
          inputProps={{placeholder: 'Enter your seed phrase', 'aria-label': 'Seed phrase'}}
          customIcon={({wrapperStyle}) => <RcIconScannerCC color="#6A7587" style={wrapperStyle} />}
        />
      </Section>
      <Section title="Classic text fields">
        <FormInput inputProps={{placeholder: 'New password'}} />
        <FormInput inputProps={{defaultValue: '1234', 'aria-label': 'Password'}} errorText="At least 8 characters" />
      </Section>
    </>
  )
}
