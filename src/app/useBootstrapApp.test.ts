// @vitest-environment happy-dom
import {renderHook, waitFor} from '@testing-library/react'
import {expect, it} from 'vitest'
import {requestGenericPassword} from '@/core/lock/apisKeychain'
import {useBootstrapApp} from './useBootstrapApp'

// The null code goes to the keychain set-up as its salt. The gate must open all the same, and a
// later password request must reject, not resolve with nothing.
it('shows the app without biometrics when the keychain failed at the launch', async () => {
  const {result} = renderHook(() => useBootstrapApp({vorrinCode: null, keychainFailure: new Error('busy')}))
  await waitFor(() => expect(result.current.couldRender).toBe(true))
  await expect(requestGenericPassword()).rejects.toThrow('The keychain is not available')
})
