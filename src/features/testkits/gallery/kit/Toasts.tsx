/*
 * Fires each kind of toast from its own button, next to a copy icon and the bare dots. Most calls
 * are left to themselves, while the indicator and loading toasts return a function that hides
 * them. The classic set is imported as a namespace because it also exports a `toast`.
 */
import {CopyAddressIcon} from '@/ui/accounts/CopyAddressIcon'
import * as classic from '@/ui/classic/toast'
import {MiniButton} from '@/ui/components/MiniButton'
import {Dots} from '@/ui/toast/Dots'
import {toast, toastIndicator, toastLoading, toastLoadingSuccess, toastWithDotAnimation} from '@/ui/toast/toast'
import {SAMPLE_ADDRESS} from '../../samples/sampleAccount'
import {Row, Section} from '../Section'

/** Those that only their caller can hide stay for two seconds here. */
function forAWhile(hide: () => void) {
  // The toast is already on screen when this runs, since its call is evaluated first to produce
  // `hide`. The 2000 ms therefore start at the press.
  setTimeout(hide, 2000)
}

export function Toasts() {
  return (
    <Section title="Toasts">
      <Row>
        <MiniButton title="Text" onPress={() => toast.show('Saved')} />
        <MiniButton title="Info" onPress={() => toast.info('The network is busy')} />
        <MiniButton title="Success" onPress={() => toast.success('Sent')} />
        <MiniButton title="Error" onPress={() => toast.error('The network does not answer. Try again later.')} />
        <MiniButton title="Indicator" onPress={() => forAWhile(toastIndicator('Connecting'))} />
        <MiniButton title="Dots" onPress={() => toastWithDotAnimation('Waiting')} />
        <MiniButton title="Loading" onPress={() => forAWhile(toastLoading('Importing'))} />
        <MiniButton title="Loaded" onPress={() => toastLoadingSuccess('Imported')} />
        <MiniButton title="Classic" onPress={() => classic.toast.error('The classic set')} />
        <CopyAddressIcon address={SAMPLE_ADDRESS} />
        <Dots color="neutral-title-1" />
      </Row>
    </Section>
  )
}
