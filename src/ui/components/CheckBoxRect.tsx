import {RcIconHasCheckbox, RcIconNoCheck} from '../icons/commonIcons'
import {useTheme2024} from '../theme/useTheme2024'

/** A square mark. The row around it takes the press. */
export function CheckBoxRect({checked = false, size = 24}: {checked?: boolean; size?: number}) {
  const {colors2024} = useTheme2024()
  const Icon = checked ? RcIconHasCheckbox : RcIconNoCheck
  return <Icon width={size} height={size} color={colors2024[checked ? 'blue-default' : 'neutral-body']} />
}
