/*
 * Draws one line of an approval's table: the title in the first cell, and the chain's icon beside
 * its name in the second.
 */
import {useTranslation} from 'react-i18next'
import {StyleSheet, View} from 'react-native'
import type {Chain} from '@/core/foundation/chains/Chain'
import {Text} from '@/ui/components/Text'
import {ChainIconImage} from '@/ui/tokens/ChainIconImage'
import {Col, Row} from '../tables'
import {useCommonStyle} from '../useCommonStyle'

export function ChainLine({chain, isShowRPCStatus}: {chain: Chain; isShowRPCStatus?: boolean}) {
  const {t} = useTranslation()
  const {rowTitleText, primaryText, rowFlexCenterItem} = useCommonStyle()
  return (
    <Col>
      <Row isTitle>
        <Text style={rowTitleText}>{t('page.signTx.chain')}</Text>
      </Row>
      <Row>
        <View style={rowFlexCenterItem}>
          <ChainIconImage chainEnum={chain.enum} size={16} badgeSize={8} isShowRPCStatus={isShowRPCStatus} />
          <Text numberOfLines={1} style={[primaryText, styles.name]}>
            {chain.name}
          </Text>
        </View>
      </Row>
    </Col>
  )
}

/**
 * Lets a long name narrow to the room left beside the icon, where `numberOfLines={1}` cuts it.
 * Without it the name could push past the cell.
 */
const styles = StyleSheet.create({name: {flexShrink: 1, marginLeft: 6}})
