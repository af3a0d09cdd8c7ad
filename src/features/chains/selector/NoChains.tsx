import {useTranslation} from 'react-i18next'
import {navigate} from '@/core/foundation/navigation/navigationPort'
import {RootNames} from '@/core/foundation/navigation/RootNames'
import {FooterButton as ClassicFooterButton} from '@/ui/classic/FooterButton'
import {FooterButton} from '@/ui/components/FooterButton'
import {glyphIcon} from '@/ui/icons/glyphIcon'
import {Empty} from '../parts/Empty'

const AddIcon = glyphIcon('circlePlus', {size: 22, color: 'white'})

export function NoChains() {
  const {t} = useTranslation()
  return <Empty description={t('page.customTestnet.noChains')} />
}

/** Offers to add one. `onLeave` closes the sheet, which would cover the screen of the networks. */
export function NoCustomNetwork({isClassic, onLeave}: {isClassic: boolean; onLeave?: () => void}) {
  const {t} = useTranslation()
  const Footer = isClassic ? ClassicFooterButton : FooterButton

  function addNetwork() {
    onLeave?.()
    navigate(RootNames.StackSettings, {screen: RootNames.CustomTestnet})
  }

  return (
    <>
      <Empty description={t('page.customTestnet.noNetworks')} />
      <Footer title={t('page.customTestnet.add')} icon={<AddIcon />} onPress={addNetwork} />
    </>
  )
}
