/*
 * Lays out a popup as a title line over a card of rows. Callers describe each row and name the
 * look-up behind it, and pass on which look-ups went unanswered. From these the frame decides
 * which rows to show and where to put an unknown value, so callers need not handle a failed
 * look-up row by row.
 */
import type {ReactNode} from 'react'
import {View} from 'react-native'
import type {LookedUp, Lookup} from '@/core/actions/ActionRequireData'
import {Text} from '@/ui/components/Text'
import {createGetStyles} from '@/ui/theme/createGetStyles'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useThemeStyles} from '@/ui/theme/useThemeStyles'
import {Col, Row} from '../tables'
import {useCommonStyle} from '../useCommonStyle'
import {UnknownValue} from '../values'

export interface PopupRow {
  /**
   * Also the row's React key, so no two rows of one popup may share a title.
   */
  title: string
  tip?: string
  /**
   * A string is set as text of at most two lines. Anything else is drawn as it is and brings its
   * own style.
   */
  value: ReactNode
  /** The look-up that the value comes from. When it failed, the row says that the value is unknown, even if hidden. */
  from?: Lookup
  hidden?: boolean
}

interface PopupFrameProps extends LookedUp {
  label: string
  /** Whom or what the popup is about. */
  subject: ReactNode
  rows: readonly PopupRow[]
}

/** A title line and a card of facts. */
export function PopupFrame({label, subject, rows, unanswered}: PopupFrameProps) {
  const {styles} = useThemeStyles(getStyle)
  const {detailRowTitleText} = useCommonStyle()
  // A row without `from` is never unknown, nor is any row when `unanswered` is absent.
  const isUnknown = ({from}: PopupRow) => from !== undefined && unanswered?.includes(from)
  // A failed look-up overrules `hidden`, which then rests on an answer that never came. The
  // receiver's token contract row, say, is hidden unless `isTokenContract` is true; if that
  // look-up fails, the row appears as unknown instead of silently suggesting a no.
  const shown = rows.filter(row => !row.hidden || isUnknown(row))

  return (
    <View style={styles.popup}>
      <View style={styles.titleLine}>
        <Text role="heading" style={styles.label}>
          {label}
        </Text>
        {subject}
      </View>
      <View role="list" style={styles.card}>
        {shown.map((row, index) => (
          <View role="listitem" key={row.title} style={index > 0 && styles.ruled}>
            <Col>
              <Row isTitle tip={row.tip}>
                <Text style={[detailRowTitleText, styles.title]}>{row.title}</Text>
              </Row>
              <Row itemsCenter>{isUnknown(row) ? <UnknownValue /> : <Value value={row.value} />}</Row>
            </Col>
          </View>
        ))}
      </View>
    </View>
  )
}

function Value({value}: Pick<PopupRow, 'value'>) {
  const {styles} = useThemeStyles(getStyle)
  const {detailPrimaryText} = useCommonStyle()
  if (typeof value !== 'string') return value
  return (
    <Text numberOfLines={2} style={[detailPrimaryText, styles.value]}>
      {value}
    </Text>
  )
}

const getStyle = createGetStyles(colors => ({
  popup: {paddingHorizontal: 16},
  titleLine: {flexDirection: 'row', alignItems: 'center', gap: 8, minHeight: 48, paddingHorizontal: 4},
  label: {...roundedFont(15, '400', 18), color: colors['neutral-body']},
  card: {paddingHorizontal: 12, borderRadius: 8, backgroundColor: colors['neutral-card-1']},
  ruled: {borderTopWidth: 0.5, borderTopColor: colors['neutral-line']},
  title: {flexShrink: 1},
  value: {maxWidth: '100%', textAlign: 'right'},
}))
