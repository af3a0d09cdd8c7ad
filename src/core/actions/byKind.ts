import type {ActionKind, ActionKinds, ParsedActionData} from './ParsedActionData'

/** One function for each kind of action, so that no new kind is forgotten. */
export type KindTable<Context, Result> = {
  [Kind in ActionKind]: (action: ActionKinds[Kind], context: Context) => Result
}

/** Runs the table's entry for the kind that the record holds. Nothing when the record holds none, or the table. */
export function byKind<Context, Result>(
  table: Partial<KindTable<Context, Result>>,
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
