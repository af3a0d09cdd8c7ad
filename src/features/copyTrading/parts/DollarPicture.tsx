import {View} from 'react-native'
import {glyphIcon} from '@/ui/icons/glyphIcon'
import {cardColor} from '@/ui/theme/cardColor'
import {useTheme2024} from '@/ui/theme/useTheme2024'

export const DOLLAR_SIZE = 20

const DollarIcon = glyphIcon('circleDollarSign', {size: DOLLAR_SIZE})

/** Stands for one smart wallet. It is opaque, so that several can overlap. */
export function DollarPicture({marginLeft}: {marginLeft?: number}) {
  const theme = useTheme2024()
  return (
    <View aria-hidden style={{marginLeft, borderRadius: DOLLAR_SIZE / 2, backgroundColor: cardColor(theme)}}>
      <DollarIcon color={theme.colors2024['orange-default']} />
    </View>
  )
}
