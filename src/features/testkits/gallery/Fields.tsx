/*
 * Lays out the text inputs in their states: empty, filled, clearable, labelled, wrong, password
 * and multi-line. Two of them are controlled by state here, so typing and clearing pass through a
 * full render; the others keep their own text from a default value.
 */
import {useState} from 'react'
import {FormInput} from '@/ui/classic/FormInput'
import {NextInput} from '@/ui/components/NextInput'
import {RcIconScannerCC} from '@/ui/icons/addressIcons'
import {Section} from './Section'

export function Fields() {
  // Filled from the start, so that the clearable input has something to clear.
  const [text, setText] = useState('0x5853ed4f26a3fcea565b3fbc698bb19cdf6deb85')
  // Held in state because the input is given `value`: without the setter, typing would not change
  // it.
  const [password, setPassword] = useState('correct horse')
  return (
    <>
      <Section title="Text fields">
        <NextInput inputProps={{placeholder: 'Address or ENS name'}} />
        <NextInput clearable inputProps={{value: text, onChangeText: setText, 'aria-label': 'Address'}} />
        <NextInput fieldName="Name" inputProps={{defaultValue: 'Savings'}} tipText="Only you can see this name" />
        <NextInput hasError tipText="Not a valid address" inputProps={{defaultValue: '0x58', 'aria-label': 'Wrong'}} />
        <NextInput.Password fieldName="Password" inputProps={{value: password, onChangeText: setPassword}} />
        <NextInput.TextArea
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
