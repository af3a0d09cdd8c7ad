import {isRecord} from '@/core/foundation/isRecord'
import type {RiskLevel, SecurityContext, SecurityRule} from './SecurityRule'

const LISTED: SecurityRule['valueDefine'] = {type: 'boolean'}

/** A site that asks to connect or to sign. A list that does not name a site is no proof of safety: it gives no result. */
export const originRules: readonly SecurityRule[] = [
  phishingList('1001', 'Ferno', 'forbidden'),
  phishingList('1002', 'MetaMask', 'danger'),
  phishingList('1003', 'ScamSniffer', 'danger'),
  {
    id: '1004',
    enable: true,
    requires: ['origin'],
    getValue: ({origin}) => origin?.communityCount ?? null,
    valueDefine: {type: 'int'},
    defaultThreshold: {
      warning: {min: null, max: 0, maxIncluded: true},
      safe: {min: 2, max: null, minIncluded: true},
    },
    valueDescription: 'Number of collections that list the site',
    descriptions: {
      warning: 'No collection of sites lists this one',
      safe: 'Several collections of sites list this one',
    },
  },
  {
    id: '1005',
    enable: true,
    requires: ['origin'],
    getValue: ({origin}) => origin?.popularLevel ?? null,
    valueDefine: {type: 'enum'},
    defaultThreshold: {danger: ['very_low'], warning: ['low'], safe: ['high']},
    valueDescription: 'Popularity of the site',
    descriptions: {
      danger: 'Hardly anybody uses this site',
      warning: 'Few people use this site',
      safe: 'Many people use this site',
    },
  },
  blockedSite('1006'),
  {
    id: '1007',
    enable: true,
    requires: ['origin'],
    getValue: context => context.userData.originWhitelist.includes(urlOf(context).toLowerCase()),
    valueDefine: LISTED,
    defaultThreshold: {safe: true},
    valueDescription: 'Trusted by you',
    descriptions: {safe: 'You trust this site'},
  },
  {
    id: '1070',
    enable: true,
    requires: ['origin'],
    getValue: async (context, openapi) => isTold('is_verified', await openapi.isOriginVerified(urlOf(context))),
    valueDefine: LISTED,
    defaultThreshold: {safe: true},
    valueDescription: 'Verified by Ferno',
    descriptions: {safe: 'Ferno verified this site'},
  },
  // A message is judged only by what speaks against its site: a safe result would outweigh a warning about its content.
  {...blockedSite('1088'), requires: ['site']},
  {...phishingList('1089', 'Ferno', 'danger'), requires: ['site']},
]

function blockedSite(id: string): SecurityRule {
  return {
    id,
    enable: true,
    requires: ['origin'],
    getValue: context => context.userData.originBlacklist.includes(urlOf(context).toLowerCase()),
    valueDefine: LISTED,
    defaultThreshold: {forbidden: true},
    valueDescription: 'Blocked by you',
    descriptions: {forbidden: 'You blocked this site'},
  }
}

/** The remote API knows each list by its name in lower case. */
function phishingList(id: string, name: string, level: RiskLevel): SecurityRule {
  return {
    id,
    enable: true,
    requires: ['origin'],
    getValue: async (context, openapi) =>
      isTold('is_scam', await openapi.getOriginIsScam(urlOf(context), name.toLowerCase())),
    valueDefine: LISTED,
    defaultThreshold: {[level]: true},
    valueDescription: `Phishing check by ${name}`,
    descriptions: {[level]: `${name} lists this site as phishing`},
  }
}

function urlOf({origin, site}: SecurityContext): string {
  const url = (origin ?? site)?.url
  if (url === undefined) throw new Error('the site is unknown')
  return url
}

/** Null when the server does not know. An answer without the fact is a failure, not a "no". */
function isTold(fact: string, reply: unknown): boolean | null {
  const told = isRecord(reply) ? reply[fact] : undefined
  if (typeof told === 'boolean' || told === null) return told
  throw new Error(`the answer lacks ${fact}`)
}
