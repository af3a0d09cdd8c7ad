// @vitest-environment happy-dom
import {act, renderHook} from '@testing-library/react'
import {useTranslation} from 'react-i18next'
import {expect, it} from 'vitest'
import {BUNDLE_LOADERS} from '@/i18n/bundles'
import {useAppLanguage, useTriggerI18nChangeOnAppTop} from './appLanguage'

it('shows the last language that was chosen and could be loaded', async () => {
  let deliverFrench = () => {}
  // Keeps the resolver, so the test itself decides when French arrives.
  BUNDLE_LOADERS['fr-FR'] = () => new Promise(resolve => (deliverFrench = () => resolve({})))
  BUNDLE_LOADERS['de-DE'] = async () => ({page: {setting: {screenTitle: 'Einstellungen'}}})
  BUNDLE_LOADERS['es-ES'] = () => Promise.reject(new Error('offline'))
  const {result} = renderHook(() => {
    useTriggerI18nChangeOnAppTop()
    return {...useAppLanguage(), title: useTranslation().t('page.setting.screenTitle')}
  })

  // Not awaited: French must still be loading when German is chosen and finishes.
  const overtaken = result.current.setCurrentLanguage('fr-FR')
  await act(() => result.current.setCurrentLanguage('de-DE'))
  // French arrives last although it was chosen first. It must not be stored, because German is the
  // language in use by then.
  deliverFrench()
  await act(() => overtaken)
  // A failed load rejects and leaves German in place.
  await expect(result.current.setCurrentLanguage('es-ES')).rejects.toThrow('offline')
  expect(result.current).toMatchObject({currentLanguage: 'de-DE', title: 'Einstellungen'})
})
