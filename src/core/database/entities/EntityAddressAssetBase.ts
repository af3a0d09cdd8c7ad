// biome-ignore-all lint/complexity/noThisInStatic: every entity asks its own table

import type {FindOneOptions, Repository} from 'typeorm'
import {prepareAppDataSource, writeToCache} from '../dataSource'
import {APP_DB_PREFIX} from '../tableNames'
import {changeRows, readValue} from './rows'

/** Both times are milliseconds since the epoch. */
export abstract class EntityBaseWithoutId {
  /** When the remote API was asked for it. Of two rows with one key the later one is right. */
  _local_created_at = Date.now()
  /** Decides whether the row is fresh. */
  _local_updated_at = this._local_created_at
}

/** A row that belongs to one address. Addresses are stored in lower case, and every query takes them in any. */
export abstract class EntityAddressAssetBase extends EntityBaseWithoutId {
  static readonly tableName: string = ''

  _db_id = '0x-'
  owner_addr = '0x'

  /** Rows with the same key replace each other. */
  abstract makeDbId(): string

  /** As SQL names it. */
  static get table(): string {
    return `${APP_DB_PREFIX}${this.tableName}`
  }

  static async getRepository<E extends EntityAddressAssetBase>(this: EntityClass<E>): Promise<Repository<E>> {
    return (await prepareAppDataSource()).getRepository(this)
  }

  static async findOne<E extends EntityAddressAssetBase>(
    this: EntityClass<E>,
    options: FindOneOptions<E>,
  ): Promise<E | null> {
    return (await prepareAppDataSource()).getRepository(this).findOne(options)
  }

  static async count(): Promise<number> {
    return (await readValue<number>(`SELECT count(*) AS value FROM ${this.table}`)) ?? 0
  }

  static getCount(): Promise<number> {
    return this.count()
  }

  /** How many owners have a row. */
  static async getCountOfAccount(): Promise<number> {
    return (await readValue<number>(`SELECT count(DISTINCT owner_addr) AS value FROM ${this.table}`)) ?? 0
  }

  static async clear(): Promise<void> {
    await writeToCache(source => changeRows(source, `DELETE FROM ${this.table}`))
  }

  static async deleteForAddress(owner: string): Promise<void> {
    await writeToCache(source =>
      changeRows(source, `DELETE FROM ${this.table} WHERE owner_addr = ?`, [owner.toLowerCase()]),
    )
  }
}

/** The class of an entity: what it makes, and where that is stored. */
export type EntityClass<E extends EntityAddressAssetBase> = (new () => E) & {
  readonly tableName: string
  readonly table: string
}

/** A row as a query gives it. */
export type RowOf<E extends EntityAddressAssetBase> = Omit<E, 'makeDbId'>

/** Joins what identifies an item; what is empty is left out. */
export function joinKey(...parts: (string | number | null | undefined)[]): string {
  return parts.filter(Boolean).join('-')
}
