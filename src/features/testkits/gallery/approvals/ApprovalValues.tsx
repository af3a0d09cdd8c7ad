/*
 * Shows the small values that approvals are built from, such as amounts, addresses, protocols and
 * times, at their ordinary and their awkward ends. Token symbols come from a table of names that
 * are long, empty or written in another direction; the rest are single lines with fixed inputs.
 * Where an own address is needed, the wallet's first account is used if there is one.
 */
import {useAccounts} from '@/core/accounts/list/useAccounts'
import {FRIEND, inDays, PROTOCOL, STRANGER} from '@/core/actions/samples/sampleParties'
import {AddressMemo} from '@/features/actions/AddressMemo'
import {AccountAlias, Address, AddressWithCopy, KnownAddress} from '@/features/actions/addressValues'
import {Divide, SubTable} from '@/features/actions/tables'
import {TokenAmountItem, TokenLabel, TokenSymbol} from '@/features/actions/tokenValues'
import {useCommonStyle} from '@/features/actions/useCommonStyle'
import {
  BooleanValue,
  DisplayChain,
  LogoWithText,
  Percentage,
  ProtocolListItem,
  TimeSpan,
  TimeSpanFuture,
  USDValue,
} from '@/features/actions/values'
import {Text} from '@/ui/components/Text'
import {toast} from '@/ui/toast/toast'
import {LONG, MIRRORED, RIGHT_TO_LEFT} from '../hostileNames'
import {Section} from '../Section'
import {ApprovalCard, Line, SubLine} from './ApprovalCard'

/**
 * The largest value of a uint256, which stands for an unlimited allowance. It is computed as a
 * bigint and passed as text, because a number would round its 78 digits.
 */
const UNLIMITED = (2n ** 256n - 1n).toString()
/**
 * The keys become the titles of the lines, so the empty symbol can still be told from the others.
 */
const SYMBOLS = {Ordinary: 'USDC', Long: LONG, Empty: '', 'Right to left': RIGHT_TO_LEFT, Mirrored: MIRRORED}

export function ApprovalValues() {
  // The second style is renamed because it goes to many of the sub lines as `style` or
  // `textStyle`.
  const {primaryText, subRowText: style} = useCommonStyle()
  // With an empty wallet the sample friend takes the place of the own address, so the lines below
  // still have something to show.
  const ownAddress = useAccounts().accounts[0]?.address ?? FRIEND
  // The label compares the symbol itself: the mirrored one is marked as fake, the long one as scam
  // and the others as neither. Amount and symbol sit in one text, so the limit of one line cuts
  // them together. An amount of 20 with a balance of 20 tests the boundary, where all of it is
  // spent but nothing is missing. Among the last lines, `false` is an answer, while a missing
  // value means there was none.
  return (
    <Section title="Approval values">
      <ApprovalCard>
        {Object.entries(SYMBOLS).map(([title, symbol]) => (
          <Line key={title} title={title}>
            <LogoWithText
              logoRadius={8}
              text={
                <Text numberOfLines={1} style={primaryText}>
                  12.5 <TokenSymbol token={{symbol}} />
                </Text>
              }
              icon={<TokenLabel isFake={symbol === MIRRORED} isScam={symbol === LONG} />}
            />
          </Line>
        ))}
        <Line title="Within balance">
          <TokenAmountItem token={{symbol: 'USDC'}} amount="20" balance="20" />
        </Line>
        <Line title="Over balance">
          <TokenAmountItem token={{symbol: 'USDC'}} amount={UNLIMITED} balance="20" onEdit={() => toast.info('Edit')} />
        </Line>
        <Line title="Long name">
          <LogoWithText logoRadius={8} text={LONG} textStyle={primaryText} icon={<TokenLabel isFake isScam />} />
        </Line>
        <Divide />
        <Line title="With copy" tip="Copies the whole address">
          <AddressWithCopy address={STRANGER} />
        </Line>
        <Line title="Own address">
          <Address address={ownAddress} />
        </Line>
        <SubTable>
          <SubLine title="Source">
            <KnownAddress address={ownAddress} textStyle={style} />
          </SubLine>
          <SubLine title="Alias">
            <AccountAlias address={ownAddress} />
          </SubLine>
          <SubLine title="Note">
            <AddressMemo address={ownAddress} />
          </SubLine>
          <SubLine title="Protocol">
            <ProtocolListItem protocol={PROTOCOL} />
          </SubLine>
          <SubLine title="Long protocol">
            <ProtocolListItem protocol={{...PROTOCOL, name: LONG}} />
          </SubLine>
          <SubLine title="No protocol">
            <ProtocolListItem />
          </SubLine>
          <SubLine title="Chain">
            <DisplayChain chainServerId="eth" textStyle={style} />
          </SubLine>
          <SubLine title="Deployed">
            <TimeSpan value={inDays(-2)} style={style} />
          </SubLine>
          <SubLine title="Expires in">
            <TimeSpanFuture to={inDays(0.2)} style={style} />
          </SubLine>
          <SubLine title="Slippage">
            <Percentage value={0.0123} style={style} />
          </SubLine>
          <SubLine title="Worth">
            <USDValue value={1520.5} style={style} />
          </SubLine>
          <SubLine title="Answered">
            <BooleanValue value={false} />
          </SubLine>
          <SubLine title="Not answered">
            <BooleanValue />
          </SubLine>
        </SubTable>
      </ApprovalCard>
    </Section>
  )
}
