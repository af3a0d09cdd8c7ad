/*
 * Draws the settings glyph as a labelled button, leaving its action and placement to the caller.
 */
import {useTranslation} from 'react-i18next'
import {TouchableView, type TouchableViewProps} from '@/ui/components/TouchableView'
import {glyphIcon} from '@/ui/icons/glyphIcon'

/**
 * Created once outside the component, so that its type stays the same and renders do not remount
 * it.
 */
const RcIconHeaderSettings = glyphIcon('settings')

/** Leads to the choice of path and start number. */
export function SettingsButton({color, ...button}: {color?: string} & Pick<TouchableViewProps, 'style' | 'onPress'>) {
  const {t} = useTranslation()
  return (
    <TouchableView aria-label={t('page.newAddress.hd.customAddressHdPath')} hitSlop={10} {...button}>
      <RcIconHeaderSettings color={color} />
    </TouchableView>
  )
}
