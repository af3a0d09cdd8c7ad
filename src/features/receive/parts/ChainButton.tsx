import {useState} from 'react'
import {useTranslation} from 'react-i18next'
import {View} from 'react-native'
import type {Account} from '@/core/accounts/Account'
import type {ChainEnum} from '@/core/foundation/chains/Chain'
import {useFindChain} from '@/core/foundation/chains/useFindChain'
import {
  createGlobalBottomSheetModal2024,
  removeGlobalBottomSheetModal2024,
} from '@/core/foundation/sheets/globalSheets2024'
import {Text} from '@/ui/components/Text'
import {TouchableView} from '@/ui/components/TouchableView'
import {RcIconAddressRight} from '@/ui/icons/addressIcons'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {ChainIconImage} from '@/ui/tokens/ChainIconImage'
import {ChainLogos, useSafeChains} from './safeChains'

/** The chain that is named above the code. It is only a label: nothing else on the screen depends on it. */
export function ChainButton({account, preselected}: {account: Account; preselected?: ChainEnum}) {
  const {styles, colors2024} = useTheme2024({getStyle})
  const {t} = useTranslation()
  const [selected, setSelected] = useState(preselected)
  const [lastPreselected, setLastPreselected] = useState(preselected)
  if (preselected && preselected !== lastPreselected) {
    setLastPreselected(preselected)
    setSelected(preselected)
  }
  const safeChains = useSafeChains(account)
  const chain = useFindChain({enum: selected}) ?? (safeChains?.length === 1 ? safeChains[0] : undefined)

  function choose() {
    const close = () => void removeGlobalBottomSheetModal2024(id)
    const id = createGlobalBottomSheetModal2024({
      name: 'SELECT_CHAIN_WITH_SUMMARY',
      value: selected,
      account,
      supportChains: safeChains?.map(safeChain => safeChain.enum),
      titleText: t('page.receiveAddressList.selectChainTitle'),
      bottomSheetModalProps: {enableContentPanningGesture: true, enablePanDownToClose: true},
      onChange(chainEnum) {
        setSelected(chainEnum)
        close()
      },
      onClose: close,
    })
  }

  const arrow = <RcIconAddressRight width={16} height={16} color={colors2024['neutral-foot']} />
  if (safeChains && !chain) {
    const names = safeChains.map(({name}) => name).join(', ') || t('page.receiveAddressList.selectChainTitle')
    return (
      <TouchableView aria-label={names} style={styles.button} onPress={choose}>
        <ChainLogos chains={safeChains} ringColor={colors2024['neutral-bg-2']} />
        {arrow}
      </TouchableView>
    )
  }

  const label = chain?.name ?? t('page.receive.allEVMChain')
  return (
    <TouchableView style={styles.button} onPress={choose}>
      {chain && (
        <View aria-hidden>
          <ChainIconImage chainEnum={chain.enum} size={23} />
        </View>
      )}
      <Text numberOfLines={1} style={styles.label}>
        {label}
      </Text>
      {arrow}
    </TouchableView>
  )
}

const getStyle = createGetStyles2024(({colors2024}) => ({
  button: {
    minHeight: 44,
    maxWidth: '100%',
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    paddingLeft: 16,
    paddingRight: 12,
    borderRadius: 22,
    backgroundColor: colors2024['neutral-bg-2'],
  },
  label: {...roundedFont(16, '700', 20), flexShrink: 1, color: colors2024['neutral-title-1']},
}))
