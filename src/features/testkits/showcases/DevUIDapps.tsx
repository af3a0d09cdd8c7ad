/*
 * Shows the limits for open dapps, lists the records of those now open, and offers buttons that
 * open sample pages. The limits, the records and the opening function come from three hooks, and
 * this screen keeps no state of its own. A press only calls `openUrlAsDapp`; the list is drawn
 * from whatever records the hook returns.
 */
import dayjs from 'dayjs'
import {View} from 'react-native'
import {useDappsViewConfig} from '@/core/browser/opened/dappsViewConfig'
import type {OpenedDappRecord} from '@/core/browser/opened/OpenedDapps'
import {useOpenDappView, useOpenedDappsRecordsOnDEV} from '@/core/browser/opened/useOpenDappView'
import {canoicalizeDappUrl} from '@/core/foundation/format/safeParse'
import {settings} from '@/platform/settings'
import {Button} from '@/ui/components/Button'
import {useThemeColors} from '@/ui/theme/useThemeColors'
import {Paragraph, Showcase, Topic} from './Showcase'

/**
 * Each URL is also the React key of its button, so an address may stand here only once.
 */
const SAMPLE_PAGES = [
  settings.FERNO_MAKER_WEBSITE_URL,
  'https://app.uniswap.org',
  'https://pancakeswap.finance',
  'https://metamask.github.io/test-dapp/',
]

export function DevUIDapps() {
  const {maxCount, expireDuration} = useDappsViewConfig().dappsViewConfig
  // The origin is the key of a row below, which relies on one record for each origin.
  const {openedDappRecords} = useOpenedDappsRecordsOnDEV()
  const {openUrlAsDapp} = useOpenDappView()
  return (
    <Showcase title="Dapps">
      <Topic title="Dapp WebView Limitations">
        <Paragraph>Max open dapps: {maxCount}</Paragraph>
        <Paragraph>Open Dapp expire duration: {expireDuration} ms</Paragraph>
      </Topic>
      <Topic title={`Opened Dapps: ${openedDappRecords.length}`}>
        {openedDappRecords.map((record, index) => (
          <RecordLines key={record.origin} record={record} isFirst={index === 0} />
        ))}
      </Topic>
      {SAMPLE_PAGES.map(url => (
        <Button
          key={url}
          title={`open ${canoicalizeDappUrl(url).hostname}`}
          // No view shows the page. As the dapp in front, its site could put approvals over any other.
          onPress={() => openUrlAsDapp(url, {forceReopen: true, isActiveDapp: false})}
        />
      ))}
    </Showcase>
  )
}

/**
 * The dividing line belongs to the top of a record and the first one goes without, so three
 * records get two lines. For the first, `style` is `false`, which React Native ignores. The open
 * time is printed in the device's own time zone, and a missing WebView id as '-'.
 */
function RecordLines({record, isFirst}: {record: OpenedDappRecord; isFirst: boolean}) {
  const colors = useThemeColors()
  return (
    <View style={!isFirst && {paddingTop: 12, borderTopWidth: 1, borderColor: colors['neutral-line']}}>
      <Paragraph>Dapp Tab ID: {record.dappTabId}</Paragraph>
      <Paragraph>Open ID/Origin: {record.origin}</Paragraph>
      <Paragraph>Open Last WebView ID: {record.lastOpenWebViewId || '-'}</Paragraph>
      <Paragraph>Open Time: {dayjs(record.openTime).format('YYYY/MM/DD HH:mm:ss')}</Paragraph>
    </View>
  )
}
