import type {EntitySchemaColumnOptions, EntitySchemaOptions, ValueTransformer} from 'typeorm'
import {badRealTransformer} from '../columnConverter'
import {APP_DB_PREFIX} from '../tableNames'
import type {EntityAddressAssetBase, EntityClass, RowOf} from './EntityAddressAssetBase'

type Columns<E extends EntityAddressAssetBase> = Record<
  Exclude<keyof RowOf<E>, keyof EntityAddressAssetBase>,
  EntitySchemaColumnOptions
>

export type EntityDefinition = EntitySchemaOptions<EntityAddressAssetBase>

/**
 * Tells the database about an entity. Names and types are spelled out: release builds shorten class names, and types
 * are gone by then. Every column may be null, so that one can always be added to a table that has rows.
 */
export function defineEntity<E extends EntityAddressAssetBase>(
  entity: EntityClass<E>,
  columns: Columns<E>,
  /** Columns that rows are looked up by, beside their owner alone. The index is named after the last one. */
  lookUp: readonly (keyof RowOf<E> & string)[] = [],
): EntityDefinition {
  const index = `IDX_${APP_DB_PREFIX}${entity.tableName}`
  return {
    name: entity.tableName,
    tableName: entity.tableName,
    target: entity,
    columns: {
      _local_created_at: integer(),
      _local_updated_at: integer(),
      _db_id: {type: 'text', primary: true},
      owner_addr: {type: 'text', nullable: true},
      ...columns,
    },
    indices: [
      {name: `${index}_owner`, columns: ['owner_addr']},
      ...(lookUp.length ? [{name: `${index}_${lookUp.at(-1)}`, columns: [...lookUp]}] : []),
    ],
  }
}

export function text(value: string | null = ''): EntitySchemaColumnOptions {
  return {type: 'text', nullable: true, default: value}
}

export function integer(): EntitySchemaColumnOptions {
  return {type: 'integer', nullable: true}
}

export function real(value?: number): EntitySchemaColumnOptions {
  return {type: 'real', nullable: true, default: value}
}

export function bool(value?: boolean | ''): EntitySchemaColumnOptions {
  return {type: 'boolean', nullable: true, default: value}
}

/** A quantity that is stored as a multiple. */
export function scaled(type: 'integer' | 'real', value?: number): EntitySchemaColumnOptions {
  return {type, nullable: true, default: value, transformer: badRealTransformer}
}

export function converted(value: string, transformer: ValueTransformer): EntitySchemaColumnOptions {
  return {type: 'text', nullable: true, default: value, transformer}
}
