/*
 * Gives the swap and bridge services one way to read and write the last chosen chain and token
 * pair. The subclass passes in the store and shares it with this class, so each setter changes the
 * subclass's state at once.
 */
import type {TokenItem} from '@/core/foundation/api/TokenItem'
import type {ChainEnum} from '@/core/foundation/chains/Chain'

export interface TradeStore {
  selectedChain: ChainEnum | null
  selectedFromToken?: TokenItem | undefined
  selectedToToken?: TokenItem | undefined
}

/** What was last chosen on a form that trades one token for another. */
export class TradeSelection<Store extends TradeStore> {
  constructor(readonly store: Store) {}

  getSelectedChain() {
    return this.store.selectedChain
  }

  setSelectedChain(chain: ChainEnum | null) {
    this.store.selectedChain = chain
  }

  getSelectedFromToken() {
    return this.store.selectedFromToken
  }

  /**
   * Calling it without a token clears the choice.
   */
  setSelectedFromToken(token?: TokenItem) {
    this.store.selectedFromToken = token
  }

  getSelectedToToken() {
    return this.store.selectedToToken
  }

  setSelectedToToken(token?: TokenItem) {
    this.store.selectedToToken = token
  }
}
