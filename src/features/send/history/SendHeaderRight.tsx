/*
 * Keeps the history button and its sheet together: one local flag opens and closes the sheet,
 * while the caller's props go through to it unchanged. A title given for the sheet also labels the
 * button.
 */
import {type ComponentProps, useState} from 'react'
import {useTranslation} from 'react-i18next'
import {HistoryButton} from '@/features/trade/HistoryButton'
import {SendHistory} from './SendHistory'

/** The button that opens the send history, with its sheet. */
export function SendHeaderRight(sheet: Omit<ComponentProps<typeof SendHistory>, 'visible' | 'onClose'>) {
  const {t} = useTranslation()
  const [visible, setVisible] = useState(false)
  return (
    <>
      <HistoryButton label={sheet.title ?? t('page.sendPoly.SendHistory')} onPress={() => setVisible(true)} />
      <SendHistory {...sheet} visible={visible} onClose={() => setVisible(false)} />
    </>
  )
}
