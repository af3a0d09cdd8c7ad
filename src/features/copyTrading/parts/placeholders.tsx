import type {ComponentType} from 'react'
import {useTranslation} from 'react-i18next'
import {type DimensionValue, View} from 'react-native'
import {CustomSkeleton} from '@/ui/components/CustomSkeleton'
import {useTheme2024} from '@/ui/theme/useTheme2024'

/** Takes the place of a text or a picture that loads. */
export function Bar(size: {width: DimensionValue; height: number; borderRadius?: number; flexShrink?: number}) {
  const {colors2024} = useTheme2024()
  return <CustomSkeleton speed={600} style={{borderRadius: 4, backgroundColor: colors2024['neutral-line'], ...size}} />
}

/** Takes the place of rows that load. */
export function LoadingRows({count, Row}: {count: number; Row: ComponentType}) {
  const {t} = useTranslation()
  const places = Array.from({length: count}, (_, index) => index)
  return (
    <View role="progressbar" aria-label={t('global.loading')}>
      {places.map(place => (
        <Row key={place} />
      ))}
    </View>
  )
}
