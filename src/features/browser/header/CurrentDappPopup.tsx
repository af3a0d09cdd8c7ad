/*
 * Shows one connected site in a bottom sheet with a selector for its chain, one for its account
 * and a button that ends the connection. Choices are written under the site's origin and no copy
 * is kept here: the chain shown comes from the dapp record passed in, the account from a hook on
 * that record. Whether the sheet is open is up to the parent, which hears of a dismissal and of a
 * disconnect through the same callback.
 */
import type {ReactNode} from 'react'
import {useTranslation} from 'react-i18next'
import {View} from 'react-native'
import {normalizeSceneKeyringAccount} from '@/core/accounts/scenes/sceneAccounts'
import {useDappAccount} from '@/core/browser/useDappAccount'
import {dappService} from '@/core/container'
import type {DappRecord} from '@/core/dapps/DappRecord'
import {updateDappChain} from '@/core/dapps/dappChain'
import {setCurrentAccountForDapp} from '@/core/dapps/setCurrentAccountForDapp'
import type {ChainEnum} from '@/core/foundation/chains/Chain'
import {disconnectDapp} from '@/core/provider/apisDapp'
import {AccountSelector} from '@/features/accounts/AccountSelector'
import {SheetTitle} from '@/features/accounts/SheetTitle'
import {ChainSelector} from '@/features/chains/ChainSelector'
import {Text} from '@/ui/components/Text'
import {TouchableView} from '@/ui/components/TouchableView'
import {DappIcon} from '@/ui/dapps/DappIcon'
import {useSafeSizes} from '@/ui/layout/useSafeSizes'
import {AppBottomSheetModal} from '@/ui/sheets/AppBottomSheetModal'
import {AutoLockView} from '@/ui/sheets/AutoLockView'
import {makeBottomSheetProps} from '@/ui/sheets/makeBottomSheetProps'
import {useControlledSheet} from '@/ui/sheets/useControlledSheet'
import {cardColor} from '@/ui/theme/cardColor'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {RcIconDisconnectCC} from '../sites/browserIcons'

/**
 * The only snap point, so the content has to fit. Site card, two rows, their margins and the
 * button take 64 + 12 + 120 + 12 + 56 = 264, and the bottom padding at least 20 more, which leaves
 * at most 116 for the title and the rest.
 */
const HEIGHT = 400

interface CurrentDappPopupProps {
  visible: boolean
  /**
   * Runs on a disconnect and again if the sheet then reports its dismissal, so it must bear being
   * called twice.
   */
  onClose(): void
  dapp: DappRecord
}

/** Changes the chain and the account that a connected site sees, or disconnects it. Its pages are told at once. */
export function CurrentDappPopup({visible, onClose, dapp}: CurrentDappPopupProps) {
  const {styles, colors2024, isLight} = useTheme2024({getStyle})
  const {t} = useTranslation()
  const {safeOffBottom} = useSafeSizes()
  const sheet = useControlledSheet(visible)
  const account = useDappAccount(dapp)
  const {origin} = dapp

  // Reads the record anew instead of using the one from the last render. If it is gone, the spread
  // adds nothing and the update carries just the origin and the chain.
  function changeChain(chainId: ChainEnum) {
    // The site may have been disconnected while the list of chains was open.
    updateDappChain({...dappService.getDapp(origin), origin, chainId})
  }
  // Ends the connection first and then closes, without waiting for a result.
  function disconnect() {
    disconnectDapp(origin)
    onClose()
  }

  // The bottom padding is the larger of 20 and the safe area: an inset of 34 gives 34, none gives
  // 20. A site without a recorded chain shows ETH in the selector. Picking a chain or an account
  // leaves the sheet open, so both can be changed in one go.
  return (
    <AppBottomSheetModal
      ref={sheet}
      snapPoints={[HEIGHT]}
      onDismiss={onClose}
      {...makeBottomSheetProps({colors: colors2024, linearGradientType: isLight ? 'bg0' : 'bg1'})}
    >
      <AutoLockView style={[styles.sheet, {paddingBottom: Math.max(20, safeOffBottom)}]}>
        <SheetTitle>{t('page.browser.CurrentPopup.title')}</SheetTitle>
        <View style={[styles.card, styles.site]}>
          <DappIcon origin={origin} source={{uri: dapp.icon || dapp.info?.logo_url}} style={styles.logo} />
          <Text numberOfLines={1} ellipsizeMode="head" style={styles.origin}>
            {origin}
          </Text>
        </View>
        <View style={styles.card}>
          <Row label={t('page.browser.CurrentPopup.connectChain')}>
            <ChainSelector value={dapp.chainId ?? 'ETH'} account={account} onChange={changeChain} />
          </Row>
          <Row label={t('page.browser.CurrentPopup.connectWallet')}>
            <AccountSelector
              value={account}
              onChange={chosen => setCurrentAccountForDapp(origin, normalizeSceneKeyringAccount(chosen))}
            />
          </Row>
        </View>
        <TouchableView style={styles.disconnect} onPress={disconnect}>
          <RcIconDisconnectCC width={20} height={20} color={styles.disconnectText.color} />
          <Text style={styles.disconnectText}>{t('page.browser.CurrentPopup.disconnect')}</Text>
        </TouchableView>
      </AutoLockView>
    </AppBottomSheetModal>
  )
}

/**
 * The label takes the free width and the control keeps to the right edge.
 */
function Row({label, children}: {label: string; children: ReactNode}) {
  const {styles} = useTheme2024({getStyle})
  return (
    <View style={styles.row}>
      <Text style={styles.label}>{label}</Text>
      {children}
    </View>
  )
}

/**
 * The sheet fills its height, so the automatic top margin pushes the disconnect button to the
 * bottom. The origin may shrink and is cut at its head, which keeps the end of the host name in
 * view. The icon of the disconnect button reads its colour from the text style, so changing it
 * there changes both.
 */
const getStyle = createGetStyles2024(({colors2024, isLight}) => ({
  sheet: {flex: 1, paddingHorizontal: 20},
  card: {
    marginBottom: 12,
    paddingHorizontal: 16,
    borderRadius: 16,
    backgroundColor: cardColor({colors2024, isLight}),
  },
  site: {minHeight: 64, flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 10},
  logo: {width: 32, height: 32, borderRadius: 8},
  origin: {...roundedFont(17, '700', 22), flexShrink: 1, color: colors2024['neutral-title-1']},
  row: {height: 60, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 12},
  // Long words take a second line: what the site sees must stay readable beside them.
  label: {...roundedFont(16, '400', 20), flex: 1, minWidth: 112, color: colors2024['neutral-body']},
  disconnect: {
    height: 56,
    marginTop: 'auto',
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    borderRadius: 16,
    backgroundColor: colors2024['red-light-1'],
  },
  disconnectText: {...roundedFont(18, '700', 22), color: colors2024[isLight ? 'red-dark' : 'red-default']},
}))
