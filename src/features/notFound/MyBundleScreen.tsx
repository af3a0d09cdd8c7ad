import {useTranslation} from 'react-i18next'
import {NormalScreenContainer} from '@/ui/classic/NormalScreenContainer'
import {Text} from '@/ui/components/Text'

/** A place that is kept for bundles of addresses. */
export function MyBundleScreen() {
  const {t} = useTranslation()
  return (
    <NormalScreenContainer overwriteStyle={{alignItems: 'center', justifyContent: 'center'}}>
      <Text style={{fontSize: 16}}>{t('page.home.myBundle')}</Text>
    </NormalScreenContainer>
  )
}
