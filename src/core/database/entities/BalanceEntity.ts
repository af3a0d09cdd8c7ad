import type {ChainBalance, TotalBalance} from '@/core/foundation/api/records/balances'
import {columnConverter} from '../columnConverter'
import {BALANCE_EXPIRED_TIME} from '../expiry'
import {bool, defineEntity, real, text} from './defineEntity'
import {EntityAddressAssetBase, joinKey} from './EntityAddressAssetBase'
import {isOldestExpired} from './isOldestExpired'
import {selectRows} from './rows'

export interface AddressBalance extends TotalBalance {
  /** The part of the total that lies on EVM chains. */
  evm_usd_value: number
}

export class BalanceEntity extends EntityAddressAssetBase {
  static override readonly tableName = 'cache_balance'

  /** US dollars. */
  balance = 0
  evm_usd_value = 0
  /** Whether only core tokens were counted. */
  isCore = false
  /** JSON text of a list. */
  chain_list = '[]'
  /** Whether the total counts app chains. Lists of addresses do without. */
  has_app_chains = false

  makeDbId(): string {
    this._db_id = joinKey(this.owner_addr, this.isCore ? 'core' : 'nocore')
    return this._db_id
  }

  static fillEntity(
    row: BalanceEntity,
    owner: string,
    isCore: boolean,
    total: TotalBalance | AddressBalance,
    hasAppChains = false,
  ) {
    row.owner_addr = owner.toLowerCase()
    row.balance = total.total_usd_value
    row.evm_usd_value = 'evm_usd_value' in total ? total.evm_usd_value : 0
    row.isCore = isCore
    row.chain_list = columnConverter.jsonObjToString(total.chain_list ?? [])
    row.has_app_chains = hasAppChains
    row.makeDbId()
  }

  /** A missing row reads as nothing held. */
  static async queryBalance(owner: string, isCore: boolean): Promise<AddressBalance> {
    return (await BalanceEntity.findBalance(owner, isCore)) ?? {total_usd_value: 0, evm_usd_value: 0, chain_list: []}
  }

  static async findBalance(owner: string, isCore: boolean): Promise<AddressBalance | null> {
    const condition = 'WHERE owner_addr = ? AND isCore = ?'
    const [row] = await selectRows(BalanceEntity, condition, [owner.toLowerCase(), Number(isCore)])
    if (!row) return null
    return {
      total_usd_value: row.balance,
      evm_usd_value: row.evm_usd_value,
      chain_list: columnConverter.jsonStringToObj<ChainBalance[]>(row.chain_list) ?? [],
    }
  }

  /** With `needsAppChains`, a total without them is as good as none. */
  static isExpired(owner: string, isCore: boolean, needsAppChains = false): Promise<boolean> {
    const counted = needsAppChains ? 'AND has_app_chains = 1' : ''
    const rows = `${BalanceEntity.table} WHERE owner_addr = ? AND isCore = ? ${counted}`
    return isOldestExpired(BALANCE_EXPIRED_TIME, rows, [owner.toLowerCase(), Number(isCore)])
  }
}

export const balanceSchema = defineEntity(BalanceEntity, {
  balance: real(),
  evm_usd_value: real(),
  isCore: bool(false),
  chain_list: text('[]'),
  has_app_chains: bool(false),
})
