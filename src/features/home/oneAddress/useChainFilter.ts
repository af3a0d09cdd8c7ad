/*
 * Holds the chain picked for a list of assets and opens the sheet in which it is picked. Only the
 * chain's id is kept in state, and the entry is looked up in the current list on each render.
 */
import {useState} from 'react'
import {useTranslation} from 'react-i18next'
import {
  createGlobalBottomSheetModal2024,
  removeGlobalBottomSheetModal2024,
} from '@/core/foundation/sheets/globalSheets2024'
import type {ChainAssets} from '@/core/portfolio/single/chainsInfo'
import type {ChainFilter} from './AssestAllHeader'

/** Which of the chains the list shows. A chain on which nothing is held any more no longer filters. */
export function useChainFilter(chainList: readonly ChainAssets[]): ChainFilter {
  const {t} = useTranslation()
  const [chosen, setChosen] = useState<string>()
  // A chosen chain that drops out of the list gives undefined here, but its id stays in state, so
  // the filter applies again if the chain returns.
  const value = chainList.find(({chain}) => chain === chosen)

  function choose() {
    const id: string = createGlobalBottomSheetModal2024({
      name: 'SELECT_CHAIN_WITH_DISTRIBUTE',
      value,
      chainList,
      titleText: t('page.receiveAddressList.selectChainTitle'),
      bottomSheetModalProps: {enableContentPanningGesture: true, enablePanDownToClose: true},
      onChange({chain}) {
        setChosen(chain)
        removeGlobalBottomSheetModal2024(id)
      },
    })
  }

  return {
    chainLength: chainList.length,
    chainServerId: value?.chain,
    onChainClick: remove => (remove ? setChosen(undefined) : choose()),
  }
}
