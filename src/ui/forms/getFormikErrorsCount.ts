/** Counts the messages of a form, or of a map from fields to messages. */
export function getFormikErrorsCount(form: object): number {
  const errors = 'errors' in form && typeof form.errors === 'object' && form.errors ? form.errors : form
  return Object.values(errors).filter(Boolean).length
}
