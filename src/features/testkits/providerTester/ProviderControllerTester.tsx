/*
 * Renders a page of buttons that send sample provider requests to the wallet. Connecting comes
 * first: the address it yields is passed to the request builder, whose nested record becomes one
 * section per outer key and one button per inner key. New samples therefore need no change here.
 */
import type {ReactNode} from 'react'
import {StyleSheet, View} from 'react-native'
import {Button, type ButtonProps} from '@/ui/classic/Button'
import {Text} from '@/ui/components/Text'
import {useGetBinaryMode} from '@/ui/theme/useGetBinaryMode'
import {useThemeColors} from '@/ui/theme/useThemeColors'
import {Showcase} from '../showcases/Showcase'
import {sampleRequests} from './sampleRequests'
import {useTesterPage} from './useTesterPage'

/** Opens each kind of approval without a web view. No route leads here: a developer or a test mounts it. */
export function ProviderControllerTester() {
  const colors = useThemeColors()
  // `connected` stays undefined until an account is returned, and the request buttons are disabled
  // until then, so no request goes out with a missing address. `ask` turns a failed request into a
  // toast, which lets the presses discard its promise.
  const {connected, connect, ask} = useTesterPage()
  return (
    <Showcase title="Ferno Tester">
      <Section title="Basic Actions">
        <StyledButton title="CONNECT" onPress={() => void connect()} />
        {connected && <Text>{connected}</Text>}
        <Text style={{color: colors['neutral-body']}}>Connect status: {connected && 'Connected'}</Text>
      </Section>
      {Object.entries(sampleRequests(connected)).map(([section, requests]) => (
        <Section key={section} title={section}>
          {Object.entries(requests).map(([title, request]) => (
            <StyledButton key={title} title={title} disabled={!connected} onPress={() => void ask(request)} />
          ))}
        </Section>
      ))}
    </Showcase>
  )
}

function Section({title, children}: {title: string; children: ReactNode}) {
  const color = useGetBinaryMode() === 'dark' ? 'white' : 'black'
  return (
    <View role="group" aria-label={title} style={styles.section}>
      <Text role="heading" style={[styles.title, {color}]}>
        {title}
      </Text>
      {children}
    </View>
  )
}

/**
 * Props are spread last, but the type admits only three, so callers cannot alter the look.
 */
function StyledButton(props: Pick<ButtonProps, 'title' | 'onPress' | 'disabled'>) {
  return <Button type="primary" height={50} {...props} />
}

const styles = StyleSheet.create({
  section: {gap: 12},
  title: {fontSize: 24, fontWeight: '600'},
})
