import type {Translate} from '@/i18n'
import type {ThemeMode} from './themeMode'

/** The choices of the theme selector. */
export function makeThemeOptions(t: Translate): {title: string; value: ThemeMode}[] {
  return [
    {title: t('global.themeMode.option_System'), value: 'system'},
    {title: t('global.themeMode.option_Light'), value: 'light'},
    {title: t('global.themeMode.option_Dark'), value: 'dark'},
  ]
}
