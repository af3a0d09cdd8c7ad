export const importSafe = {
  error: {
    invalid: 'Not a valid address',
    required: 'Please enter an address',
  },
  gnosisChainDesc: 'Chains where this Safe was found: {{count}}',
  loading: 'Searching the supported chains for this address',
  notSafe: 'This address is not a valid safe address',
  placeholder: 'Input safe address',
  title: 'Add Safe Address',
}
