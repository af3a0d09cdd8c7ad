import {afterEach, describe, expect, it, vi} from 'vitest'
import {pickColorVariants} from './colorVariants'
import {createGetStyles2024} from './createGetStyles2024'
import {getFontWeightType} from './fontWeight'
import {makeTriangleStyle} from './styleMakers'
import {ThemeColors} from './ThemeColors'
import {ThemeColors2024} from './ThemeColors2024'
import {nextThemeMode, resolveBinaryMode} from './themeMode'

vi.mock('react-native', () => ({StyleSheet: {create: <Styles>(styles: Styles) => styles}}))

it.each([
  {mode: 'light', device: 'dark', shown: 'light'},
  {mode: 'dark', device: 'light', shown: 'dark'},
  {mode: 'system', device: 'dark', shown: 'dark'},
  {mode: 'system', device: null, shown: 'light'},
] as const)('shows $shown for the mode $mode on a device in $device', ({mode, device, shown}) => {
  expect(resolveBinaryMode(mode, device)).toBe(shown)
})

it('goes through the modes in a circle', () => {
  expect([nextThemeMode('light'), nextThemeMode('dark'), nextThemeMode('system')]).toEqual(['dark', 'system', 'light'])
})

it.each([
  {variant: 'neutral-body', isLight: false, color: 'rgba(211, 216, 224, 1)'},
  {variant: {onLight: '#ffffff', onDark: '#FF2D55'}, isLight: false, color: '#FF2D55'},
  {variant: {onLight: 'neutral-foot'}, isLight: false, color: 'rgba(186, 190, 197, 1)'},
  {variant: 'brand-default', isLight: true, color: 'brand-default'},
])('resolves $variant', ({variant, isLight, color}) => {
  expect(pickColorVariants(variant, isLight)).toBe(color)
})

it.each([
  {weights: [800, 'ExtraBold'], supertype: 700, finalFontWeight: 800},
  {weights: ['600', 501, 'semibold'], supertype: 700, finalFontWeight: 600},
  {weights: [0, '', undefined, 'bolder', -5], supertype: 400, finalFontWeight: 400},
  {weights: ['heavy', 900, 1000], supertype: 900, finalFontWeight: 900},
  {weights: [1, 'hairline'], supertype: 100, finalFontWeight: 100},
])('puts the weights $weights into the class $supertype', ({weights, supertype, finalFontWeight}) => {
  for (const weight of weights) expect(getFontWeightType(weight)).toMatchObject({supertype, finalFontWeight})
})

describe('style sheets', () => {
  const light = {
    colors: ThemeColors.light,
    classicalColors: ThemeColors.light,
    colors2024: ThemeColors2024.light,
    isLight: true,
  }
  const dark = {
    colors: ThemeColors.dark,
    classicalColors: ThemeColors.dark,
    colors2024: ThemeColors2024.dark,
    isLight: false,
  }
  afterEach(() => vi.resetModules())

  it('are built once for each theme, without the colours that a palette lacks', () => {
    const build = vi.fn(({colors2024}: {colors2024: {'neutral-bg-0'?: string}}) => ({
      page: {backgroundColor: colors2024['neutral-bg-0']},
    }))
    const getStyle = createGetStyles2024(build)
    expect(getStyle(light)).toEqual({page: {backgroundColor: 'rgba(246, 247, 247, 1)'}})
    expect(getStyle({...light})).toBe(getStyle(light))
    expect(Object.keys(getStyle(dark).page)).toEqual([])
    expect(build).toHaveBeenCalledTimes(2)
  })

  it('name the font file for the weight, as each system knows it', async () => {
    const fonts = {
      semiBold: {fontFamily: 'SF Pro Rounded', fontWeight: '600'},
      medium: {fontFamily: 'SF-Pro-Rounded-Bold', fontWeight: '500'},
      light: {fontFamily: 'SFProRounded', fontWeight: '300'},
      plain: {fontFamily: 'SF Pro', fontWeight: '500'},
      other: {fontFamily: 'System', fontWeight: '700'},
    } as const
    expect(createGetStyles2024(() => fonts)(light)).toEqual({
      semiBold: {fontFamily: 'SF-Pro-Rounded-Bold'},
      medium: {fontFamily: 'SF-Pro-Rounded-Medium'},
      light: {fontFamily: 'SF-Pro-Rounded-Regular'},
      plain: {fontFamily: 'Roboto', fontWeight: '500'},
      other: {fontFamily: 'System', fontWeight: '700'},
    })
    expect(fonts.semiBold.fontWeight).toBe('600')

    vi.resetModules()
    const os = await import('@/platform/os')
    os.pretendOs('ios')
    const onIos = await import('./createGetStyles2024')
    const {cleanSpecialSoloWeightFont} = await import('./fontFaces')
    const {semiBold, plain} = onIos.createGetStyles2024(() => fonts)(light)
    expect([semiBold, plain]).toEqual([{fontFamily: 'SFProRounded-Bold'}, {fontFamily: 'SF Pro', fontWeight: '500'}])
    expect(cleanSpecialSoloWeightFont({fontFamily: 'SFProRounded-Bold', fontWeight: '700'})).toEqual(semiBold)
    expect(cleanSpecialSoloWeightFont(fonts.semiBold)).toBe(fonts.semiBold)
  })
})

it('draws a triangle from one border', () => {
  expect(makeTriangleStyle('down')).toMatchObject({
    borderWidth: 6,
    borderTopColor: 'blue',
    borderBottomColor: 'transparent',
  })
  expect(makeTriangleStyle({color: 'red'}).borderBottomColor).toBe('red')
})
