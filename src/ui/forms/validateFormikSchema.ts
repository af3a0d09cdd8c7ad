/** For each field, in the order of the form: the text that says what is wrong with its value, if anything is. */
export type FormSchema<Values> = {
  readonly [Field in keyof Values]?: (value: Values[Field], values: Values) => string | undefined
}

export type FormErrors<Values> = {[Field in keyof Values]?: string}

/** Every field that fails. */
export function findFormErrors<Values extends object>(
  values: Values,
  schema: FormSchema<Values> = {},
  onlyFirst = false,
): FormErrors<Values> {
  const errors: FormErrors<Values> = {}
  for (const field in schema) {
    const message = schema[field]?.(values[field], values)
    if (!message) continue
    errors[field] = message
    if (onlyFirst) break
  }
  return errors
}

/** The first field that fails: for the question whether all is well. */
export function validateFormikSchema<Values extends object>(values: Values, schema?: FormSchema<Values>) {
  return findFormErrors(values, schema, true)
}
