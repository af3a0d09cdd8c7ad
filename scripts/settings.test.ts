/*
 * Checks how build settings are chosen, with plain objects in place of the real environment and
 * the secrets file.
 */
import {describe, expect, it} from 'vitest'
import {chooseSettings} from './settings'

describe('build settings', () => {
  it('keep the secrets of a development checkout, and take what the environment gives', () => {
    const secrets: Record<string, string> = {}
    const first = chooseSettings({}, {}, secrets)
    expect(first.FERNO_MOBILE_KR_PWD).toMatch(/^[0-9a-f]{32}$/)
    // The first call left its secrets in the object, so this one finds them there and makes none.
    const second = chooseSettings({}, {FERNO_API_URL: 'https://api.example'}, secrets)
    expect(second).toEqual({...first, FERNO_API_URL: 'https://api.example'})
    expect(chooseSettings({}, {}, {}).FERNO_MOBILE_KR_PWD).not.toBe(first.FERNO_MOBILE_KR_PWD)
  })

  it('refuse a release that lacks one, and never fill in a development secret', () => {
    const development = chooseSettings({}, {}, {})
    const {FERNO_MOBILE_KR_PWD, FERNO_API_URL, ...incomplete} = development
    const secrets = {FERNO_MOBILE_KR_PWD}
    expect(() => chooseSettings({release: true}, incomplete, secrets)).toThrow(/: FERNO_MOBILE_KR_PWD, FERNO_API_URL$/)
    // Settings that are empty in development stay empty in a release and do not count as missing.
    expect(chooseSettings({release: true}, development, {})).toEqual(development)
  })
})
