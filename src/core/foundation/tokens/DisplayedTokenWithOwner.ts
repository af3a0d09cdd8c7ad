import {DisplayedToken, type TokenItemInput} from './DisplayedToken'

/** The parts of an account that every account record has. */
export interface TokenOwner {
  address: string
  type: string
  brandName: string
}

/** A token in a list that mixes the tokens of several accounts. */
export class DisplayedTokenWithOwner<A extends TokenOwner = TokenOwner> extends DisplayedToken {
  ownerAccount: A | null = null

  constructor(token: TokenItemInput, account?: A | null) {
    super(token)
    this.setOwner(account)
  }

  setOwner(account?: A | null) {
    if (account) this.ownerAccount = {...account}
  }
}

export function tokenItem2AbstractTokenWithOwner<A extends TokenOwner>(token: TokenItemInput, account?: A | null) {
  return new DisplayedTokenWithOwner(token, account)
}
