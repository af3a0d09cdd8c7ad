import type {ActionKind, ActionKinds, ParsedActionData} from './ParsedActionData'

/** One function for each kind of action that the table cares about. */
export type KindTable<Context, Result> = {
  [Kind in ActionKind]?: (action: ActionKinds[Kind], context: Context) => Result
}

/** Runs the table's entry for the kind that the record holds. Nothing when the table has none. */
export function byKind<Context, Result>(
  table: KindTable<Context, Result>,
  actionData: ParsedActionData,
  context: Context,
): Result | undefined {
  const kinds: Partial<ActionKinds> = actionData
  const run = <Kind extends ActionKind>(kind: Kind) => {
    const action: ActionKinds[Kind] | undefined = kinds[kind]
    return action ? table[kind]?.(action, context) : undefined
  }
  const kind = Object.keys(actionData).find((key): key is ActionKind => Object.hasOwn(table, key))
  return kind && run(kind)
}
