/*
 * Builds the lines for multisig submissions and for changes to a Cobo Safe module. Both share the
 * multisig address with a note and a label, but the first looks up the wallet's brand while the
 * second shows a fixed Safe logo and adds the action's description.
 */
import type {ActionKind} from '@/core/actions/ParsedActionData'
import type {MultisigAction, SafeModuleAction} from '@/core/foundation/api/records/actions'
import {noteFact, text} from './facts'
import type {Lines, ViewContext} from './Line'
import type {Views} from './Views'

/**
 * safeModule is called while this table is built, which works because function declarations are
 * hoisted.
 */
export const multisigViews = {
  pushMultiSig: multisig,
  signMultiSig: multisig,
  coboSafeCreate: safeModule('coboSafeCreate', 'addressWithCopy'),
  coboSafeModificationDelegatedAddress: safeModule('coboSafeModificationDelegatedAddress', 'addressWithCopy'),
  coboSafeModificationRole: safeModule('coboSafeModificationRole', 'address'),
  coboSafeModificationTokenApproval: safeModule('coboSafeModificationTokenApproval', 'address'),
} satisfies Partial<Views>

function multisig({multisig_id: address}: MultisigAction, {requireData, chain}: ViewContext): Lines {
  // A contract unknown on this chain, or one without multisig data, gives undefined here, and the
  // label detail falls away.
  const brand = requireData.contract?.[chain.serverId]?.multisig
  return [
    {
      title: 'page.signTx.submitMultisig.multisigAddress',
      value: {type: 'addressWithCopy', address},
      details: [
        noteFact(address),
        brand && {title: 'page.signTx.label', value: {type: 'logo', logo: brand.logo_url, text: brand.name, size: 14}},
      ],
    },
  ]
}

/**
 * Returns a view bound to one kind. The kind becomes part of both title keys, so a new kind needs
 * texts for safeWalletTitle and descriptionTitle.
 */
function safeModule(kind: Extract<ActionKind, `coboSafe${string}`>, type: 'address' | 'addressWithCopy') {
  return ({multisig_id: address, desc}: SafeModuleAction): Lines => [
    {
      title: `page.signTx.${kind}.safeWalletTitle`,
      value: {type, address},
      details: [noteFact(address), {title: 'page.signTx.label', value: {type: 'safeLogo'}}],
    },
    {title: `page.signTx.${kind}.descriptionTitle`, value: text(desc)},
  ]
}
