/*
 * Turns the command line into one object that says what to open, what to do there and how the
 * world around it behaves. The parser's values serve the options whose order does not matter, its
 * tokens the steps, whose order does. Expressions stay text here and are run later in the page.
 * Without a target the result is undefined, and a malformed size or pair throws before anything is
 * started.
 */
import {parseArgs} from 'node:util'
import type {AnswerRule} from '../../local-network/control/AnswerRules'
import type {WalletOptions} from '../../tests/wallet/contents'

export const USAGE = `npm run shot -- <target> [parameters] [options]

Targets
  Home                   a route
  DESCRIPTION            a global sheet; classic:SIMPLE_CONFIRM opens it in the classic design
  gallery:Buttons        a section of the gallery, whole
  dapp:personal_sign     a request of a connected sample dapp; dapp:eth_requestAccounts comes from a stranger

Parameters are a JavaScript expression that runs in the page. It may use await, ADDRESSES, FRIEND, CONTRACTS and
all of tests/wallet/page/ferno.ts: '{account: await account("key"), token: await token("PUSD"), onDone() {}}'

Steps, in the order given
  --press <name>         a button, tab, switch, text or test id
  --fill <field>=<text>  by label, placeholder or test id
  --wait <text>          until it can be seen
  --run <expression>     in the page
  --snap                 a picture at this point too

Options
  --before <expression>  runs in the page before the target opens
  --fail <path>          the endpoint answers 500; "*" is every one
  --delay <path>         it never answers
  --answer <path>=<json> it answers this
  --size 320x568         instead of 390x844
  --whole                as tall as what scrolls
  --ios                  by the rules of iOS
  --internal             in an internal build, with the developers' rows
  --addresses <count>    of the seed phrase, instead of 2
  --password <text>      the wallet has its own password
  --locked               it stays at the unlock screen
  --account <name>       that the dapp is connected to: seed, seed2, key or watched
  --name <text>          of the picture`

const STEPS = ['press', 'fill', 'wait', 'run', 'snap'] as const
/**
 * Ten minutes, far longer than a shot waits for anything. That the delay is set also marks the
 * path as one whose requests the camera need not wait for.
 */
const NEVER_MS = 600_000

export interface Step {
  kind: (typeof STEPS)[number]
  value: string
}

const one = {type: 'string'} as const
const many = {type: 'string', multiple: true} as const
const flag = {type: 'boolean'} as const
const options = {
  ...{press: many, fill: many, wait: many, run: many, snap: flag},
  ...{before: many, fail: many, delay: many, answer: many},
  ...{size: one, whole: flag, ios: flag, internal: flag},
  ...{addresses: one, password: one, locked: flag, account: one, name: one},
}

/**
 * Derived from what the function returns, so a new field there reaches the users of the type by
 * itself.
 */
export type Command = NonNullable<ReturnType<typeof readCommand>>

/** Nothing when no target is named. */
export function readCommand(args: string[]) {
  const {values, positionals, tokens} = parseArgs({args, options, allowPositionals: true, tokens: true})
  // The default is the source text `undefined`, because parameters are pasted into an expression.
  const [target, parameters = 'undefined'] = positionals
  if (!target) return undefined
  const [width, height] = (values.size ?? '390x844').split('x').map(Number)
  // Catches zero, a missing half and text that is no number: `320` leaves the height undefined,
  // `axb` gives NaN twice.
  if (!width || !height) throw new Error('a size looks like 320x568')

  // `values` groups by option and would lose the order between them: `--press A --wait B --press
  // C` must stay press, wait, press. `--snap` has no value and gets an empty one.
  const steps = tokens.flatMap((token): Step[] => {
    if (token.kind !== 'option') return []
    const kind = STEPS.find(step => step === token.name)
    return kind ? [{kind, value: token.value ?? ''}] : []
  })
  // Listed by kind, whatever their order on the command line: failures, delays, then answers. An
  // answer that is not JSON throws here.
  const rules: AnswerRule[] = [
    ...(values.fail ?? []).map(path => ({path, status: 500})),
    ...(values.delay ?? []).map(path => ({path, delay: NEVER_MS})),
    ...(values.answer ?? []).map(splitPair).map(([path, body]) => ({path, body: JSON.parse(body)})),
  ]
  // A locked wallet needs a password to be locked with, so one is supplied if none is given.
  const wallet: WalletOptions = {
    password: values.password ?? (values.locked ? 'correct horse' : undefined),
    seedAddresses: values.addresses ? Number(values.addresses) : undefined,
    locked: values.locked,
  }
  const {before = [], ios, internal, account = 'seed', name} = values
  const whole = values.whole || target.startsWith('gallery:')
  return {target, parameters, steps, rules, wallet, size: {width, height}, before, whole, ios, internal, account, name}
}

/** At the first "=". */
export function splitPair(text: string): [string, string] {
  // Later ones belong to the value: `/list={"q":"a=b"}` splits after `/list`.
  const at = text.indexOf('=')
  if (at < 0) throw new Error(`"${text}" lacks a "="`)
  return [text.slice(0, at), text.slice(at + 1)]
}
