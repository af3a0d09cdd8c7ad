import {useState} from 'react'
import {type ActionOptions, useAction} from '../hooks/useAction'
import {type FormErrors, type FormSchema, findFormErrors, validateFormikSchema} from './validateFormikSchema'

interface FormState<Values> {
  values: Values
  errors: FormErrors<Values>
}

interface AppFormikOptions<Values> extends ActionOptions {
  initialValues: Values
  validationSchema?: FormSchema<Values>
  /** Runs only with valid values, and once at a time. What it throws is shown. */
  onSubmit: (values: Values) => void | Promise<void>
}

/**
 * State of a form. A new form shows no errors; from then on every change checks all fields. `validateFormValues` tells
 * whether the present values are valid, whatever is shown.
 */
export function useAppFormik<Values extends object>({
  initialValues,
  validationSchema,
  onSubmit,
  ...actionOptions
}: AppFormikOptions<Values>) {
  const [form, setForm] = useState<FormState<Values>>({values: initialValues, errors: {}})
  const submit = useAction(onSubmit, actionOptions)

  function setFieldValue<Field extends keyof Values>(field: Field, value: Values[Field]) {
    setForm(({values: current}) => {
      const values = {...current, [field]: value}
      return {values, errors: findFormErrors(values, validationSchema)}
    })
  }

  /** For what only an attempt can find out. The next change of the form clears it. */
  function setFieldError(field: keyof Values, message: string) {
    setForm(({values, errors}) => ({values, errors: {...errors, [field]: message}}))
  }

  async function handleSubmit() {
    if (submit.isBusy) return
    const errors = findFormErrors(form.values, validationSchema)
    setForm({values: form.values, errors})
    if (!Object.keys(errors).length) await submit.run(form.values)
  }

  /** For the `inputProps` of a text field. The keyboard's Enter submits the form. */
  function inputProps<Field extends keyof Values>(field: Field) {
    return {
      value: form.values[field],
      onChangeText: (text: Values[Field]) => setFieldValue(field, text),
      returnKeyType: 'done' as const,
      onSubmitEditing: () => void handleSubmit(),
    }
  }

  return {
    ...form,
    isSubmitting: submit.isBusy,
    inputProps,
    setFieldValue,
    setFieldError,
    handleSubmit,
    resetForm: () => setForm({values: initialValues, errors: {}}),
    validateFormValues: (values?: Values) => validateFormikSchema(values ?? form.values, validationSchema),
  }
}
