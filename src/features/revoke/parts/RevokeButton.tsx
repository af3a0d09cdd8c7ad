/*
 * Puts the revoke button into its padding at the bottom and adds the number of ticked approvals to
 * its label.
 */
import {useTranslation} from 'react-i18next'
import {View} from 'react-native'
import type {Selection} from '@/core/revoke/selection/revokeSelection'
import {Button, type ButtonProps} from '@/ui/components/Button'
import {useSafeSizes} from '@/ui/layout/useSafeSizes'

/** At the foot of the page and of the detail sheet. */
export function RevokeButton({selection, ...button}: ButtonProps & {selection: Selection}) {
  const {t} = useTranslation()
  const {androidOnlyBottomOffset} = useSafeSizes()
  const count = Object.keys(selection).length
  const label = t('page.approvals.component.RevokeButton.btnText')
  // The title comes after the spread, so it wins over one passed in. Three ticked add " (3)"; with
  // none the label stands alone.
  return (
    <View style={{paddingTop: 12, paddingHorizontal: 20, paddingBottom: 56 + androidOnlyBottomOffset}}>
      <Button {...button} title={count ? `${label} (${count})` : label} />
    </View>
  )
}
