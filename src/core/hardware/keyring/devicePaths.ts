import {HD_PATH_TEMPLATES, isDerivationIndex, type LedgerHDPathType} from '@/core/keyring/seed/hdPaths'

/** The first address of BIP44 is also the first of Ledger Live, and counts as that. */
const FORMS: readonly [LedgerHDPathType, RegExp][] = [
  ['LedgerLive', /^m\/44'\/60'\/(\d+)'\/0\/0$/],
  ['BIP44', /^m\/44'\/60'\/0'\/0\/(\d+)$/],
  ['Legacy', /^m\/44'\/60'\/0'\/(\d+)$/],
]

/** The whole path of the address with an index from 0, under one of the base paths. */
export function pathForIndex(basePath: string, index: number): string {
  if (!isDerivationIndex(index)) throw new Error(`${index} is not a derivation index`)
  return basePath === HD_PATH_TEMPLATES.LedgerLive ? `m/44'/60'/${index}'/0/0` : `${basePath}/${index}`
}

/** `to` is left out. */
export function indexesBetween(from: number, to: number): number[] {
  return Array.from({length: to - from}, (_, offset) => from + offset)
}

/** The kind of a whole path, and its index from 0. */
export function readPath(path: string): {hdPathType: LedgerHDPathType; index: number} {
  for (const [hdPathType, form] of FORMS) {
    const digits = form.exec(path)?.[1]
    if (digits) return {hdPathType, index: Number(digits)}
  }
  throw new Error('Invalid path')
}
