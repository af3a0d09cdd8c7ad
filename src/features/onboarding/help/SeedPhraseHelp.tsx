/*
 * Supplies the help link with an introduction and three titled answers about seed phrases.
 */
import {useTranslation} from 'react-i18next'
import type {TextIn} from '@/i18n'
import {HelpLink} from './HelpLink'

export function SeedPhraseHelp({label}: {label?: string}) {
  const {t} = useTranslation()
  // The type ties each name to this group of texts. A label changes the link alone, not the sheet.
  const text = (name: TextIn<'page.newAddress.whatIsSeedPhrase'>) => t(`page.newAddress.whatIsSeedPhrase.${name}`)
  const sections = [
    {description: text('description1')},
    {title: text('title1'), description: text('description2')},
    {title: text('title2'), description: text('description3')},
    {title: text('title3'), description: text('description4')},
  ]
  return <HelpLink label={label} title={text('title')} sections={sections} />
}
