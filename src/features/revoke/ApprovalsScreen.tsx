/*
 * Shows the approvals of one account in two tabs, by contract and by asset, with a search in the
 * header, a button that revokes what is ticked and a sheet for one item. The loaded page, the
 * selections and the revoking are held here once and handed to the lists, the button and the
 * sheet, so these stay in step. Ticks are kept per tab, and the button acts on the tab in front.
 */
import {useState} from 'react'
import {useTranslation} from 'react-i18next'
import {useWindowDimensions} from 'react-native'
import type {Account} from '@/core/accounts/Account'
import {type ApprovalItem, encodeApprovalKey} from '@/core/revoke/approvals/ApprovalItem'
import {type FilterType, useApprovalsPage} from '@/core/revoke/approvals/useApprovalsPage'
import {useRevokeSelection} from '@/core/revoke/selection/revokeSelection'
import {CustomMaterialTabBar} from '@/ui/components/CustomMaterialTabBar'
import {NormalScreenContainer2024} from '@/ui/components/NormalScreenContainer2024'
import {Pages} from '@/ui/components/Pages'
import {useSettledValue} from '@/ui/hooks/useSettledValue'
import {useRouteParams} from '@/ui/navigation/useRouteParams'
import {ApprovalSheet} from './detail/ApprovalSheet'
import {ApprovalList} from './page/ApprovalList'
import {useApprovalsHeader} from './page/useApprovalsHeader'
import {useBatchRevoke} from './page/useBatchRevoke'
import {RevokeButton} from './parts/RevokeButton'

/**
 * The order is that of the tabs: index 0 is contract, index 1 assets.
 */
const FILTER_TYPES: readonly FilterType[] = ['contract', 'assets']
const SEARCH_WAIT_MS = 250

/** Everybody who may take the tokens or NFTs of one address. */
export function ApprovalsScreen() {
  const {account} = useRouteParams<'Approvals'>()
  // The key ties the state to the address. Another address starts again on the first tab, with an
  // empty search and no open sheet.
  return (
    <NormalScreenContainer2024>
      {account?.address ? <Approvals key={account.address} account={account} /> : null}
    </NormalScreenContainer2024>
  )
}

function Approvals({account}: {account: Account}) {
  const {t} = useTranslation()
  const {width} = useWindowDimensions()
  const [index, setIndex] = useState(0)
  const [searchKw, setSearchKw] = useState('')
  // This keeps the item as it was when tapped. Below, its key finds the newer copy in the current
  // tab; if a reload no longer has it, the sheet goes on showing the tapped one instead of
  // vanishing.
  const [focused, setFocused] = useState<ApprovalItem>()
  // The page gets the settled keyword, while the header and the lists get the one being typed, so
  // the field keeps up with the fingers.
  const page = useApprovalsPage(account, useSettledValue(searchKw, SEARCH_WAIT_MS))
  const tab = FILTER_TYPES[index] ?? 'contract'
  const revokes = useRevokeSelection(account.address, page)
  // Ticks in the other tab are neither sent nor counted when the button is disabled for an empty
  // selection.
  const {selection} = revokes[tab]
  const revoke = useBatchRevoke(account, page)
  useApprovalsHeader({account, searchKw, setSearchKw, isLoading: page.isLoading})

  // As it was loaded last.
  const opened = focused && page.all[tab].find(item => encodeApprovalKey(item) === encodeApprovalKey(focused))
  // The route key is the filter type itself, so a scene can use it to pick its list and its own
  // selection.
  const routes = FILTER_TYPES.map(key => ({key, title: t(`page.approvals.tab-switch.${key}`)}))
  return (
    <>
      <Pages
        lazy
        style={{marginTop: 8}}
        navigationState={{index, routes}}
        initialLayout={{width}}
        onIndexChange={setIndex}
        renderTabBar={tabs => <CustomMaterialTabBar {...tabs} />}
        renderScene={({route}) => (
          <ApprovalList
            filterType={route.key}
            page={page}
            revokes={revokes[route.key]}
            searchKw={searchKw}
            onClearSearch={() => setSearchKw('')}
            onOpen={setFocused}
          />
        )}
      />
      <RevokeButton
        selection={selection}
        disabled={Object.keys(selection).length === 0}
        loading={revoke.isBusy}
        onPress={() => revoke.run(selection)}
      />
      {focused && (
        <ApprovalSheet
          key={encodeApprovalKey(focused)}
          item={opened ?? focused}
          ofPage={selection}
          revoke={revoke}
          onClose={() => setFocused(undefined)}
        />
      )}
    </>
  )
}
