// biome-ignore-all lint/suspicious/noArrayIndexKey: lines have no identity but their place, and never move

import {useTranslation} from 'react-i18next'
import {View} from 'react-native'
import {present} from '@/core/foundation/lists'
import type {SecurityEngineResult} from '@/core/securityEngine/SecurityRule'
import {Text} from '@/ui/components/Text'
import {RcIconWarningCircleCC} from '@/ui/icons/commonIcons'
import {createGetStyles} from '@/ui/theme/createGetStyles'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useThemeStyles} from '@/ui/theme/useThemeStyles'
import {Col, Row, Table} from '../tables'
import {useCommonStyle} from '../useCommonStyle'
import type {Line} from '../views/Line'
import {findingsWithoutLine} from '../views/linesOf'
import {FindingTags} from './FindingTags'
import {type FindingsById, LineDetails} from './LineDetails'
import {LineValue} from './LineValue'
import {useWords} from './useWords'

/**
 * Both lists describe one action: the lines say what to draw, and the results are matched to them
 * by rule id.
 */
interface ActionLinesProps {
  lines: readonly Line[]
  engineResults: readonly SecurityEngineResult[]
}

/** The table of one action. A finding without a line of its own gets one at the end: none may stay unseen. */
export function ActionLines({lines, engineResults}: ActionLinesProps) {
  const say = useWords()
  // Indexed by id so that tags and details can look a finding up by the rule they name. Of two
  // results with the same id the Map keeps the later one, and the extra rows below read the Map's
  // values, so their keys stay unique.
  const findings = new Map(engineResults.map(result => [result.id, result]))
  return (
    <Table>
      {lines.map(({title, ...line}, index) => (
        <MainLine key={index} {...line} title={title && say(title)} findings={findings} />
      ))}
      {findingsWithoutLine(lines, [...findings.values()]).map(({id, valueDescription}) => (
        <MainLine key={id} title={say(valueDescription)} tags={[id]} findings={findings} />
      ))}
    </Table>
  )
}

/**
 * The title is already translated here, because the rows added for leftover findings take theirs
 * from `valueDescription` and not from a line.
 */
interface MainLineProps extends Omit<Line, 'title'> {
  title?: string
  findings: FindingsById
}

/**
 * Puts the title and values in one column with the finding tags beside it, then the details box
 * and the alert underneath. `tags` holds rule ids, and an id without a finding draws no tag.
 */
function MainLine({title, tip, value, tags, details, alert, findings}: MainLineProps) {
  const {t} = useTranslation()
  const say = useWords()
  const {styles} = useThemeStyles(getStyles)
  const {rowTitleText, primaryText} = useCommonStyle()
  // Wrapping and flattening bring one value and a list to the same shape: 'a' gives ['a'], ['a',
  // 'b'] stays as it is, and an absent value gives [undefined], which `present` has to drop. The
  // count also decides the layout, since the title is centred only beside exactly one value.
  const values = present([value].flat())
  return (
    <>
      <View style={styles.line}>
        <Col style={styles.cells}>
          <Row isTitle tip={tip && t(tip)} itemsCenter={values.length === 1}>
            <Text style={[rowTitleText, styles.title]}>{title}</Text>
          </Row>
          <Row style={styles.values}>
            {values.map((each, index) => (
              <LineValue key={index} value={each} style={primaryText} />
            ))}
          </Row>
        </Col>
        <FindingTags results={present(tags?.map(id => findings.get(id)))} />
      </View>
      <LineDetails details={present(details)} findings={findings} />
      {alert ? <Alert text={say(alert)} /> : null}
    </>
  )
}

/**
 * The alert role marks the text as important for screen readers, which get no label from the icon.
 */
function Alert({text}: {text: string}) {
  const {styles, colors} = useThemeStyles(getStyles)
  return (
    <View role="alert" style={styles.alert}>
      <RcIconWarningCircleCC width={16} height={16} color={colors['orange-default']} />
      <Text style={styles.alertText}>{text}</Text>
    </View>
  )
}

/**
 * `cells` takes the width that the tags leave over, and `title` may shrink so that a long one
 * wraps.
 */
const getStyles = createGetStyles(colors => ({
  line: {flexDirection: 'row'},
  cells: {flex: 1},
  title: {flexShrink: 1},
  values: {justifyContent: 'center', gap: 12},
  alert: {flexDirection: 'row', gap: 6, marginBottom: 12},
  alertText: {...roundedFont(13, '500', 17), flex: 1, color: colors['neutral-title-1']},
}))
