/*
 * Sets the current button kit beside the classic one, so that their variants and their disabled
 * and loading states can be compared. The buttons have no press handlers and hold no state, so
 * they show appearance only.
 */
import {Button as ClassicButton} from '@/ui/classic/Button'
import {FooterButtonGroup as ClassicFooterButtonGroup} from '@/ui/classic/FooterButtonGroup'
import {Button} from '@/ui/components/Button'
import {FooterButtonGroup} from '@/ui/components/FooterButtonGroup'
import {MiniButton} from '@/ui/components/MiniButton'
import {RcIconScannerCC} from '@/ui/icons/addressIcons'
import {Row, Section} from '../Section'

/**
 * At 40% minimum width two buttons fit a line, while three would need 120%. Growing lets them fill
 * what is left.
 */
const half = {flexGrow: 1, minWidth: '40%'} as const

export function Buttons() {
  // Icons are given as functions so that they can take the title's colour, which changes with the
  // button's type and state. `String` is needed because a React Native colour need not be a plain
  // string. The long German title tests how text and icon share a narrow button.
  return (
    <>
      <Section title="Buttons">
        <Button title="Primary" />
        <Button title="Ghost" type="ghost" />
        <Row>
          <Button title="Disabled" disabled containerStyle={half} />
          <Button title="Disabled" type="ghost" disabled containerStyle={half} />
          <Button loading containerStyle={half} />
          <Button loading type="ghost" containerStyle={half} />
        </Row>
        <Button title="Scan" icon={({titleStyle}) => <RcIconScannerCC color={String(titleStyle.color)} />} />
        <FooterButtonGroup style={{padding: 0}} confirmDisabled />
        <FooterButtonGroup style={{padding: 0}} cancelText="Not now" confirmText="I have written it down" />
        <Button
          title="Verstanden und einverstanden"
          icon={({titleStyle}) => <RcIconScannerCC color={String(titleStyle.color)} />}
        />
        <Row>
          <MiniButton title="Max" />
        </Row>
      </Section>
      <Section title="Classic buttons">
        <Row>
          <ClassicButton title="Primary" containerStyle={half} />
          <ClassicButton title="Ghost" ghost containerStyle={half} />
          <ClassicButton title="White" type="white" containerStyle={half} />
          <ClassicButton title="Clear" type="clear" containerStyle={half} />
          <ClassicButton title="Danger" type="danger" containerStyle={half} />
          <ClassicButton title="Success" type="success" containerStyle={half} />
          <ClassicButton title="Disabled" disabled containerStyle={half} />
          <ClassicButton title="Disabled" ghost disabled containerStyle={half} />
        </Row>
        <ClassicFooterButtonGroup />
      </Section>
    </>
  )
}
