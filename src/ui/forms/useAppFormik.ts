import {useState} from 'react'
import {useRefState} from '../hooks/useRefState'
import {type FormErrors, type FormSchema, findFormErrors, validateFormikSchema} from './validateFormikSchema'

interface FormState<Values> {
  values: Values
  errors: FormErrors<Values>
}

interface AppFormikOptions<Values> {
  initialValues: Values
  validationSchema?: FormSchema<Values>
  /** Runs only with valid values, and once at a time. */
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
}: AppFormikOptions<Values>) {
  const [form, setForm] = useState<FormState<Values>>({values: initialValues, errors: {}})
  const {state: isSubmitting, stateRef: isBusy, setRefState: setIsSubmitting} = useRefState(false)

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
    if (isBusy.current) return
    const errors = findFormErrors(form.values, validationSchema)
    setForm({values: form.values, errors})
    if (Object.keys(errors).length) return
    setIsSubmitting(true)
    try {
      await onSubmit(form.values)
    } finally {
      setIsSubmitting(false)
    }
  }

  return {
    ...form,
    isSubmitting,
    setFieldValue,
    setFieldError,
    handleSubmit,
    resetForm: () => setForm({values: initialValues, errors: {}}),
    validateFormValues: (values = form.values) => validateFormikSchema(values, validationSchema),
  }
}
