import {RcIconTickCC} from '@/ui/icons/commonIcons'
import {glyphIcon} from '@/ui/icons/glyphIcon'
import {useThemeColors} from '@/ui/theme/useThemeColors'

const RcIconCircleCC = glyphIcon('circle')

/** A round mark. The row around it takes the press. */
export function CheckBoxCircled({checked = false, size = 16}: {checked?: boolean; size?: number}) {
  const colors = useThemeColors()
  const Icon = checked ? RcIconTickCC : RcIconCircleCC
  return <Icon width={size} height={size} color={colors[checked ? 'blue-default' : 'neutral-body']} />
}
