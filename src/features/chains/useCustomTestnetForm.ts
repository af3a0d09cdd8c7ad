import {useState} from 'react'
import {useTranslation} from 'react-i18next'
import type {TestnetError} from '@/core/chains/CustomTestnetService'
import type {TestnetChain, TestnetChainBase} from '@/core/foundation/chains/createTestnetChain'
import {formatSpeicalAmount} from '@/core/foundation/format/amounts'
import {type FormErrors, findFormErrors} from '@/ui/forms/validateFormikSchema'
import {useVisitAction} from '@/ui/hooks/useVisitAction'
import {type NetworkValues, networkSchema, toNetwork, toNetworkValues} from './networks/networkValues'

type Field = keyof NetworkValues
type Source = Parameters<typeof toNetworkValues>[0]

const FIELDS: readonly Field[] = ['id', 'name', 'rpcUrl', 'nativeTokenSymbol', 'scanLink']

interface FormOptions {
  initialValues?: Source
  /** Stores the network. It runs only with valid values, and once at a time. The visit ends when the form closes. */
  onSubmit: (network: TestnetChainBase, context: {visit: AbortSignal}) => Promise<TestnetChain | TestnetError>
  onSaved: (network: TestnetChain) => void | Promise<void>
}

export type CustomTestnetFormModel = ReturnType<typeof useCustomTestnetForm>

/** State of the form of a custom network. A field shows its fault once it was typed in, left or submitted. */
export function useCustomTestnetForm({initialValues, onSubmit, onSaved}: FormOptions) {
  const {t} = useTranslation()
  const [values, setAllValues] = useState(() => toNetworkValues(initialValues))
  const [touched, setTouched] = useState<readonly Field[]>([])
  const [refusal, setRefusal] = useState<TestnetError['error'] & {refused: NetworkValues}>()

  const faults = findFormErrors(values, networkSchema(t))
  const errors: FormErrors<NetworkValues> = Object.fromEntries(touched.map(field => [field, faults[field]]))
  // A refusal may come late, and is true only of the values that were sent.
  if (refusal?.refused.id === values.id && refusal.refused[refusal.key] === values[refusal.key])
    errors[refusal.key] = t(refusal.message)

  const submit = useVisitAction(async (visit): Promise<Field | undefined> => {
    setTouched(FIELDS)
    setRefusal(undefined)
    const faulty = FIELDS.find(field => faults[field])
    if (faulty) return faulty
    const answer = await onSubmit(toNetwork(values), {visit})
    if ('error' in answer) {
      setRefusal({...answer.error, refused: values})
      return answer.error.key
    }
    await onSaved(answer)
  })

  function validateField(field: Field) {
    setTouched(fields => (fields.includes(field) ? fields : [...fields, field]))
  }

  return {
    values,
    errors,
    isSubmitting: submit.isBusy,
    /** Gives the first field at fault, if there is one. */
    handleSubmit: () => submit.run(),
    handleBlur: (field: Field) => () => validateField(field),
    setFieldValue(field: Field, text: string) {
      setAllValues(current => ({...current, [field]: field === 'id' ? formatSpeicalAmount(text) : text}))
      validateField(field)
    },
    /** Starts anew with these values, without errors. */
    setValues(source: Source) {
      setAllValues(toNetworkValues(source))
      setTouched([])
      setRefusal(undefined)
    },
  }
}
