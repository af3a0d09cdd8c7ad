/*
 * Gives the approval samples a bordered card and two sizes of line, each with a title part and a
 * value part.
 */
import type {ReactNode} from 'react'
import {Col, Row, SubCol, SubRow, Table} from '@/features/actions/tables'
import {useCommonStyle} from '@/features/actions/useCommonStyle'
import {Text} from '@/ui/components/Text'
import {createGetStyles} from '@/ui/theme/createGetStyles'
import {useThemeStyles} from '@/ui/theme/useThemeStyles'

/** The ground that the lines of an approval stand on. */
export function ApprovalCard({children}: {children: ReactNode}) {
  // The border and background follow the theme, since the styles are built from its colours.
  const {styles} = useThemeStyles(getStyles)
  return <Table style={styles.card}>{children}</Table>
}

interface LineProps {
  title: string
  tip?: string
  children: ReactNode
}

/**
 * The tip belongs to the title row, not to the value. The style hook is called inside the JSX but
 * on every render, so the order of hooks holds.
 */
export function Line({title, tip, children}: LineProps) {
  return (
    <Col>
      <Row isTitle itemsCenter tip={tip}>
        <Text style={useCommonStyle().rowTitleText}>{title}</Text>
      </Row>
      <Row itemsCenter>{children}</Row>
    </Col>
  )
}

/**
 * The same shape as `Line` for use inside a `SubTable`, with the smaller row parts and title
 * style.
 */
export function SubLine({title, tip, children}: LineProps) {
  return (
    <SubCol>
      <SubRow isTitle tip={tip}>
        <Text style={useCommonStyle().subRowTitleText}>{title}</Text>
      </SubRow>
      <SubRow>{children}</SubRow>
    </SubCol>
  )
}

const getStyles = createGetStyles(colors => ({
  card: {
    paddingHorizontal: 16,
    borderRadius: 8,
    borderWidth: 0.5,
    borderColor: colors['neutral-line'],
    backgroundColor: colors['neutral-card-1'],
  },
}))
