/** Names of the path templates, shared with the hardware keyrings. */
export const LedgerHDPathType = {
  LedgerLive: 'LedgerLive',
  Legacy: 'Legacy',
  BIP44: 'BIP44',
} as const

export type LedgerHDPathType = keyof typeof LedgerHDPathType

export const HD_PATH_TEMPLATES: Readonly<Record<LedgerHDPathType, string>> = {
  LedgerLive: "m/44'/60'/0'/0/0",
  Legacy: "m/44'/60'/0'",
  BIP44: "m/44'/60'/0'/0",
}

export function isHDPathType(value: unknown): value is LedgerHDPathType {
  return Object.values(LedgerHDPathType).some(type => type === value)
}

export function hdPathTypeOf(template: string): LedgerHDPathType {
  const types = Object.values(LedgerHDPathType)
  const type = types.find(name => HD_PATH_TEMPLATES[name] === template)
  if (!type) throw new Error(`Unknown path template ${template}`)
  return type
}

const HARDENED = 0x80000000

/** Beyond these a number stands for another step of the path, and its address is not that of its key. */
export function isDerivationIndex(index: unknown): index is number {
  return typeof index === 'number' && Number.isInteger(index) && index >= 0 && index < HARDENED
}

/** The way to an address: a node that all indexes share, the steps from there, and the last step. */
export function stepsTo(template: string, index: number): {path: string; steps: number[]; child: number} {
  if (!isDerivationIndex(index)) throw new Error(`${index} is not a derivation index`)
  return template === HD_PATH_TEMPLATES.LedgerLive
    ? {path: "m/44'/60'", steps: [HARDENED + index, 0], child: 0}
    : {path: template, steps: [], child: index}
}
