import {useTranslation} from 'react-i18next'
import {StyleSheet, View} from 'react-native'
import {getActionTypeTextByType} from '@/core/actions/actionTitles'
import type {Chain} from '@/core/foundation/chains/Chain'
import type {SafeBasicInfo, SafeTransactionRecord} from '@/core/safe/client/safeRecords'
import {useSafeQueue} from '@/core/safe/hooks/safeQueries'
import {useQueuedTxParse} from '@/core/safe/hooks/useQueuedTxParse'
import {recommendedNonce, replaceOptions} from '@/core/safe/signing/safeNonce'
import {isDelegateCall} from '@/core/signing/transaction/QueuedSafeTx'
import {richText} from '@/i18n/richText'
import {Spin} from '@/ui/components/Spin'
import {Text} from '@/ui/components/Text'
import {TouchableView} from '@/ui/components/TouchableView'
import {RcIconCheckedFilledCC, RcIconUnCheckCC} from '@/ui/icons/addressIcons'
import {RcIconEmptyCC} from '@/ui/icons/commonIcons'
import {createGetStyles} from '@/ui/theme/createGetStyles'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useThemeStyles} from '@/ui/theme/useThemeStyles'

const TEXTS = 'page.signTx.SafeNonceSelector'

interface SafeNonceOptionListProps {
  safeInfo: SafeBasicInfo
  chain: Chain
  value: number | undefined
  onChange: (nonce: number) => void
}

/** The next free nonce, and those of the queued transactions that could be replaced. */
export function SafeNonceOptionList({safeInfo, chain, value, onChange}: SafeNonceOptionListProps) {
  const {t} = useTranslation()
  const {styles, colors} = useThemeStyles(getStyles)
  const {data: pending, isError, refetch} = useSafeQueue(safeInfo, chain)
  if (isError) return <Failure onRetry={refetch} />
  if (!pending) return <Spin color={colors['neutral-foot']} style={styles.spinner} />

  const choice = (nonce: number) => ({nonce, checked: nonce === value, onPress: () => onChange(nonce)})
  return (
    <View role="radiogroup" aria-label={t('global.Nonce')} style={styles.panel}>
      <Text style={styles.group}>{t(`${TEXTS}.optionGroup.recommendTitle`)}</Text>
      <SafeNonceOptionListItem
        {...choice(recommendedNonce(safeInfo.nonce, pending))}
        title={t(`${TEXTS}.option.new`)}
      />
      {pending.length > 0 && <Text style={styles.group}>{t(`${TEXTS}.optionGroup.replaceTitle`)}</Text>}
      {replaceOptions(pending).map((record, index) => (
        <View key={record.nonce}>
          {index > 0 && <View style={styles.divider} />}
          <SafeNoncePendingOptionContent
            {...choice(Number(record.nonce))}
            safe={safeInfo.address}
            chain={chain}
            record={record}
          />
        </View>
      ))}
    </View>
  )
}

interface Choice {
  nonce: number
  checked: boolean
  onPress: () => void
}

function SafeNoncePendingOptionContent(props: Choice & {safe: string; chain: Chain; record: SafeTransactionRecord}) {
  const {safe, chain, record, ...choice} = props
  const {t} = useTranslation()
  const {data, isPending} = useQueuedTxParse(safe, chain, record)
  const parsed = isPending ? '' : getActionTypeTextByType(data?.action?.type ?? '', t)
  return (
    <SafeNonceOptionListItem {...choice} title={isDelegateCall(record) ? t(`${TEXTS}.option.delegateCall`) : parsed} />
  )
}

function SafeNonceOptionListItem({nonce, title, checked, onPress}: Choice & {title: string}) {
  const {styles, colors} = useThemeStyles(getStyles)
  const Mark = checked ? RcIconCheckedFilledCC : RcIconUnCheckCC
  return (
    <TouchableView
      role="radio"
      aria-checked={checked}
      style={[styles.option, checked && styles.checked]}
      onPress={onPress}
    >
      <Text numberOfLines={title.split('\n').length} style={styles.title}>
        {nonce} - {title}
      </Text>
      <Mark width={16} height={16} color={colors[checked ? 'blue-default' : 'neutral-foot']} />
    </TouchableView>
  )
}

function Failure({onRetry}: {onRetry: () => unknown}) {
  const {styles, colors} = useThemeStyles(getStyles)
  return (
    <TouchableView style={styles.failure} onPress={() => onRetry()}>
      <RcIconEmptyCC width={32} height={32} color={colors['neutral-foot']} />
      <Text style={styles.group}>
        {richText('page.safeQueue.pendingNotLoaded').map(({text, tag}) => (
          <Text key={text} style={tag !== undefined && styles.retry}>
            {text}
          </Text>
        ))}
      </Text>
    </TouchableView>
  )
}

const getStyles = createGetStyles(colors => ({
  spinner: {alignSelf: 'center', marginVertical: 16},
  panel: {padding: 4, borderRadius: 8, backgroundColor: colors['neutral-bg-3']},
  group: {...roundedFont(13, '400', 18), paddingHorizontal: 12, paddingVertical: 8, color: colors['neutral-body']},
  divider: {height: StyleSheet.hairlineWidth, marginHorizontal: 12, backgroundColor: colors['neutral-line']},
  option: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    minHeight: 44,
    paddingHorizontal: 11,
    borderWidth: 1,
    borderRadius: 6,
    borderColor: 'transparent',
  },
  checked: {borderColor: colors['blue-default'], backgroundColor: colors['blue-light-1']},
  title: {...roundedFont(14, '500', 18), flex: 1, color: colors['neutral-title-1']},
  failure: {alignItems: 'center', paddingTop: 12},
  retry: {textDecorationLine: 'underline'},
}))
