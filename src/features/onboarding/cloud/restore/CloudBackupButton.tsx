import {useTranslation} from 'react-i18next'
import {navigate} from '@/core/foundation/navigation/navigationPort'
import {RootNames} from '@/core/foundation/navigation/RootNames'
import {TouchableView} from '@/ui/components/TouchableView'
import {CloudPicture} from '../CloudPicture'
import {cloudTexts} from '../cloudTexts'

/** In the header of the classic import of a seed phrase. */
export function CloudBackupButton() {
  const {t} = useTranslation()
  return (
    <TouchableView
      aria-label={t('screens.addressStackTitle.RestoreFromCloud', {type: cloudTexts().name})}
      hitSlop={10}
      onPress={() => navigate(RootNames.StackAddress, {screen: RootNames.RestoreFromCloud})}
    >
      <CloudPicture width={32} height={32} />
    </TouchableView>
  )
}
