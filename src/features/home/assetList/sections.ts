import type {AssetRow} from '@/core/portfolio/rows/AssetRow'

/** For each section of the list: its name, the flag of its folded group, and the kinds of its rows. */
export const SECTIONS = {
  token: {
    name: 'page.singleHome.sectionHeader.Token',
    flag: 'foldHideList',
    toggleRow: 'toggle_token_fold',
    foldedRow: 'fold_token',
  },
  defi: {
    name: 'page.singleHome.sectionHeader.Defi',
    flag: 'foldDefi',
    toggleRow: 'toggle_defi_fold',
    foldedRow: 'fold_defi',
  },
  nft: {
    name: 'page.singleHome.sectionHeader.Nft',
    flag: 'foldNft',
    toggleRow: 'toggle_nft_fold',
    foldedRow: 'fold_nft',
  },
} as const

export type Section = keyof typeof SECTIONS

export const ALL_SECTIONS: readonly Section[] = ['token', 'defi', 'nft']

/** The section that a kind of row is named after. A row that is named after none counts as one of the tokens. */
export function sectionOf(type: AssetRow['type'] | undefined): Section {
  return ALL_SECTIONS.find(section => type?.includes(section)) ?? 'token'
}

export function laterOf(one: Section, other: Section): Section {
  return ALL_SECTIONS.indexOf(one) > ALL_SECTIONS.indexOf(other) ? one : other
}

/** Index of the first row under the title of a section. The tokens have no title. */
export function startOf(section: Section, rows: readonly AssetRow[]): number {
  return rows.findIndex(row => row.type === `${section}_header`) + 1
}
