/*
 * Displays switches, pills, check items, radios, checkboxes, tips and a failure notice in one
 * gallery section. One boolean drives nearly all the two-state controls, so pressing one moves the
 * others; a second state holds the chosen period. The disabled switch and both checkboxes get
 * fixed values and no handler, so they stay as drawn. The last row pairs tips with plain text and
 * with buttons that are disabled or loading.
 */
import {useState} from 'react'
import {AppSwitch} from '@/ui/classic/AppSwitch'
import {AppSwitch2024} from '@/ui/components/AppSwitch2024'
import {Button} from '@/ui/components/Button'
import {CheckBoxRect} from '@/ui/components/CheckBoxRect'
import {CheckItem} from '@/ui/components/CheckItem'
import {LoadFailure} from '@/ui/components/LoadFailure'
import {PillsSwitch} from '@/ui/components/PillsSwitch'
import {Radio} from '@/ui/components/Radio'
import {Text} from '@/ui/components/Text'
import {Tip} from '@/ui/components/Tip'
import {toast} from '@/ui/toast/toast'
import {Row, Section} from '../Section'

/**
 * `period` is handed to the pills beside these options and starts as `week`, the key labelled 1W.
 * Renaming a key means changing that initial value too.
 */
const periods = [
  {key: 'day', label: '24H'},
  {key: 'week', label: '1W'},
  {key: 'month', label: '1M'},
]

export function Controls() {
  // Controls labelled as the other one show `!isOn`. Their handlers ignore the reported value and
  // flip the state: with `isOn` true the other switch is off, and pressing it makes `isOn` false,
  // which turns it on.
  const [isOn, setIsOn] = useState(true)
  const [period, setPeriod] = useState('week')
  return (
    <Section title="Controls">
      <Row>
        <AppSwitch2024 aria-label="Switch" value={isOn} onValueChange={setIsOn} />
        <AppSwitch2024 aria-label="Other switch" value={!isOn} onValueChange={() => setIsOn(!isOn)} />
        <AppSwitch2024 aria-label="Disabled switch" value disabled />
        <AppSwitch aria-label="Classic switch" value={isOn} onValueChange={setIsOn} />
        <AppSwitch aria-label="Other classic switch" value={!isOn} onValueChange={() => setIsOn(!isOn)} />
        <PillsSwitch options={periods} value={period} onTabChange={setPeriod} />
      </Row>
      <CheckItem checked={isOn} label="I have written the seed phrase down" onPress={() => setIsOn(!isOn)} />
      <CheckItem checked={!isOn} label="I will do it later" onPress={() => setIsOn(!isOn)} />
      <Row>
        <Radio checked={isOn} title="Custom" onPress={() => setIsOn(true)} />
        <Radio checked={!isOn} title="Default" onPress={() => setIsOn(false)} />
        <CheckBoxRect checked />
        <CheckBoxRect />
      </Row>
      <Row>
        <Tip content="The price of gas changes with every block.">
          <Text>Tip above</Text>
        </Tip>
        <Tip content="Light, and below." isLight placement="bottom">
          <Text>Tip below</Text>
        </Tip>
        <Tip content="There is not enough ETH for gas.">
          <Button title="Disabled, with a tip" disabled containerStyle={{width: 250}} />
        </Tip>
        <Tip content="A press on a loading button stays there.">
          <Button aria-label="Loading, with a tip" loading containerStyle={{width: 72}} />
        </Tip>
      </Row>
      <LoadFailure onRetry={() => toast.info('Asked again')} />
    </Section>
  )
}
