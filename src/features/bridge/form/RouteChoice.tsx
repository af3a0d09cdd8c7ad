import {useId} from 'react'
import {useTranslation} from 'react-i18next'
import {View} from 'react-native'
import {NoticeText} from '@/features/trade/TradeNotice'
import {Button} from '@/ui/components/Button'
import {useShowFormEnd} from '@/ui/layout/ShowFormEnd'

/** In place of a quote, where every route promises more than it can keep: the person may know better. */
export function RouteChoice({onOpen}: {onOpen: () => void}) {
  const {t} = useTranslation()
  useShowFormEnd(useId())
  return (
    <View>
      <NoticeText>{t('page.bridge.promises-too-much')}</NoticeText>
      <Button type="ghost" title={t('page.bridge.the-following-bridge-route-are-found')} onPress={onOpen} />
    </View>
  )
}
