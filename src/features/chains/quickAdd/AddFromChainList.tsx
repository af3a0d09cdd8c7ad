import {useState} from 'react'
import {useTranslation} from 'react-i18next'
import {View} from 'react-native'
import Animated, {SlideInRight, SlideOutRight} from 'react-native-reanimated'
import type {TestnetChain} from '@/core/foundation/chains/createTestnetChain'
import {Text} from '@/ui/components/Text'
import {TouchableView} from '@/ui/components/TouchableView'
import {glyphIcon} from '@/ui/icons/glyphIcon'
import {createGetStyles} from '@/ui/theme/createGetStyles'
import {useThemeStyles} from '@/ui/theme/useThemeStyles'
import {ChainSearchInput} from '../parts/ChainSearchInput'
import {Empty} from '../parts/Empty'
import {CustomTestnetList} from './CustomTestnetList'
import {SkeletonCard} from './SkeletonCard'
import {type PublicChains, usePublicChains} from './usePublicChains'

const BackIcon = glyphIcon('chevronLeft')

const slideIn = SlideInRight.duration(400)
const slideOut = SlideOutRight.duration(400)

interface AddFromChainListProps {
  visible: boolean
  onClose: () => void
  onSelect: (chain: TestnetChain) => void
}

/** A panel that slides over its parent, to pick a network from the public list. Hidden, it keeps its search. */
export function AddFromChainList({visible, onClose, onSelect}: AddFromChainListProps) {
  const {styles, colors} = useThemeStyles(getStyles)
  const {t} = useTranslation()
  const [search, setSearch] = useState('')
  const chains = usePublicChains({search, visible})
  if (!visible) return null
  return (
    <Animated.View entering={slideIn} exiting={slideOut} style={styles.panel}>
      <View style={styles.header}>
        <TouchableView aria-label={t('global.backButton')} style={styles.back} onPress={onClose}>
          <BackIcon color={colors['neutral-title-1']} />
        </TouchableView>
        <Text role="heading" style={styles.title}>
          {t('page.customTestnet.AddFromChainList.title')}
        </Text>
      </View>
      <ChainSearchInput
        placeholder={t('page.customTestnet.AddFromChainList.search')}
        value={search}
        onChangeText={setSearch}
      />
      <View style={styles.content}>
        <Content chains={chains} onSelect={onSelect} />
      </View>
    </Animated.View>
  )
}

function Content({chains, onSelect}: {chains: PublicChains} & Pick<AddFromChainListProps, 'onSelect'>) {
  const {t} = useTranslation()
  if (chains.isLoading) return <SkeletonCard rows={4} />
  if (chains.isEmpty) return <Empty description={t('page.customTestnet.AddFromChainList.empty')} />
  return <CustomTestnetList chains={chains} onSelect={onSelect} />
}

const getStyles = createGetStyles(colors => ({
  panel: {position: 'absolute', inset: 0, paddingHorizontal: 20, backgroundColor: colors['neutral-bg-1']},
  header: {flexDirection: 'row', alignItems: 'center', marginBottom: 8},
  back: {width: 44, height: 44, justifyContent: 'center', marginLeft: -12, paddingLeft: 6},
  title: {
    flex: 1,
    marginRight: 32,
    fontSize: 20,
    lineHeight: 23,
    fontWeight: '500',
    textAlign: 'center',
    color: colors['neutral-title-1'],
  },
  content: {flex: 1, marginTop: 16},
}))
