/*
 * Supplies the help link with an introduction and three titled answers about private keys.
 */
import {useTranslation} from 'react-i18next'
import {HelpLink} from './HelpLink'

export function PrivateKeyHelp() {
  const {t} = useTranslation()
  // The three titles are those of the seed phrase help, so rewording one there changes it here.
  // The descriptions are this help's own.
  const sections = [
    {description: t('page.newAddress.whatIsPrivateKey.description1')},
    {
      title: t('page.newAddress.whatIsSeedPhrase.title1'),
      description: t('page.newAddress.whatIsPrivateKey.description2'),
    },
    {
      title: t('page.newAddress.whatIsSeedPhrase.title2'),
      description: t('page.newAddress.whatIsPrivateKey.description3'),
    },
    {
      title: t('page.newAddress.whatIsSeedPhrase.title3'),
      description: t('page.newAddress.whatIsPrivateKey.description4'),
    },
  ]
  return <HelpLink title={t('page.newAddress.whatIsPrivateKey.title')} sections={sections} />
}
