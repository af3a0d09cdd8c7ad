/*
 * Lists search results, narrowed by a chain that this component keeps itself. The parent supplies
 * the tokens, the status and the retry; ResultsHeader changes the chain, and the tokens are then
 * filtered on rendering, without another search. NoRows stands in when the search has given no
 * tokens, and tells by the status whether to show placeholders, a failure or an empty result.
 */
import {useState} from 'react'
import {useTranslation} from 'react-i18next'
import {View} from 'react-native'
import {useSafeAreaInsets} from 'react-native-safe-area-context'
import type {ListStatus} from '@/core/accounts/list/loadedListAtom'
import type {TokenItemWithEntity} from '@/core/foundation/api/records/tokens'
import type {ChainEnum} from '@/core/foundation/chains/Chain'
import {useFindChain} from '@/core/foundation/chains/useFindChain'
import {EmptyPicture} from '@/features/tokens/EmptyPicture'
import {ExternalTokenRow} from '@/features/tokens/ExternalTokenRow'
import {CustomSkeleton} from '@/ui/components/CustomSkeleton'
import {LoadFailure} from '@/ui/components/LoadFailure'
import {NO_ANCHOR, RowList} from '@/ui/components/RowList'
import {Text} from '@/ui/components/Text'
import {glyphIcon} from '@/ui/icons/glyphIcon'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {openTokenDetail} from '../parts/openTokenDetail'
import {ResultsHeader} from './ResultsHeader'

const NotFoundIcon = glyphIcon('searchX')
const OfflineIcon = glyphIcon('wifiOff')
const SKELETONS = [1, 2, 3, 4, 5, 6, 7, 8]

interface SearchAssetsProps {
  searchState: string
  resultTokens: readonly TokenItemWithEntity[]
  status: ListStatus
  onRetry: () => void
}

/** The tokens that a search has found. */
export function SearchAssets({searchState, resultTokens, status, onRetry}: SearchAssetsProps) {
  const {styles} = useTheme2024({getStyle})
  const {bottom} = useSafeAreaInsets()
  // Undefined means no filter. The choice outlives a change of `searchState`, because it lasts as
  // long as the component is mounted.
  const [chainEnum, setChainEnum] = useState<ChainEnum>()
  // The state holds the enum, but tokens name their chain by `serverId`, hence this lookup. While
  // it gives nothing, the filter below lets every token through.
  const chain = useFindChain({enum: chainEnum})
  // NoRows depends on the unfiltered tokens: five results of which none is on the chosen chain
  // leave the list blank, without the text that nothing was found.
  return (
    <>
      <ResultsHeader searchState={searchState} chain={chain} onChainChange={setChainEnum} />
      <RowList
        data={resultTokens.filter(token => !chain || token.chain === chain.serverId)}
        renderItem={({item}) => (
          <View testID="search-result" style={styles.row}>
            <ExternalTokenRow data={item} onTokenPress={openTokenDetail} />
          </View>
        )}
        ListEmptyComponent={resultTokens.length ? null : <NoRows status={status} onRetry={onRetry} />}
        maintainVisibleContentPosition={NO_ANCHOR}
        keyboardShouldPersistTaps="handled"
        keyboardDismissMode="on-drag"
        contentContainerStyle={{paddingHorizontal: 16, paddingBottom: bottom}}
      />
    </>
  )
}

function NoRows({status, onRetry}: Pick<SearchAssetsProps, 'status' | 'onRetry'>) {
  const {t} = useTranslation()
  const {styles} = useTheme2024({getStyle})
  if (status === 'pending')
    return SKELETONS.map(key => <CustomSkeleton key={key} speed={600} style={styles.skeleton} />)
  // A failure shows up here just when there are no tokens; with tokens in hand the list stays as
  // it is. A status other than 'pending' and 'error' is shown as a search without results.
  const hasFailed = status === 'error'
  return (
    <View style={styles.empty}>
      <EmptyPicture Icon={hasFailed ? OfflineIcon : NotFoundIcon} isFailure={hasFailed} />
      {hasFailed ? (
        <LoadFailure onRetry={onRetry} />
      ) : (
        <Text style={styles.text}>{t('page.search.searchWeb.noResults')}</Text>
      )}
    </View>
  )
}

/**
 * A skeleton takes 74 + 8 = 82, and its margin equals the bottom padding of a row, so the gaps
 * stay the same when results arrive.
 */
const getStyle = createGetStyles2024(({colors2024}) => ({
  row: {paddingBottom: 8},
  skeleton: {height: 74, marginBottom: 8, borderRadius: 16, backgroundColor: colors2024['neutral-line']},
  empty: {alignItems: 'center', paddingTop: 80},
  text: {...roundedFont(16, '500', 20), padding: 16, color: colors2024['neutral-body']},
}))
