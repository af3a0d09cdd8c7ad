import {useEffect} from 'react'
import {useTranslation} from 'react-i18next'
import {View} from 'react-native'
import {WALLET_INFO} from '@/core/accounts/walletInfo'
import {WALLET_NAME} from '@/core/keyring/keyringTypes'
import {useCommonPopupView} from '@/core/signing/approval/useCommonPopupView'
import {Text} from '@/ui/components/Text'
import {RcIconTickCC} from '@/ui/icons/commonIcons'
import {glyphIcon, type IconComponent} from '@/ui/icons/glyphIcon'
import {AppBottomSheetModalTitle} from '@/ui/sheets/AppBottomSheetModalTitle'
import {AutoLockView} from '@/ui/sheets/AutoLockView'
import {createGetStyles} from '@/ui/theme/createGetStyles'
import {useThemeStyles} from '@/ui/theme/useThemeStyles'

const NAMED_WALLETS = [WALLET_NAME.MetaMask, WALLET_NAME.TP, WALLET_NAME.imToken, WALLET_NAME.TRUSTWALLET]
const AddressIcon = glyphIcon('wallet')
const ChainIcon = glyphIcon('arrowLeftRight')

export function SwitchAddress() {
  return <HowToSwitch Icon={AddressIcon} />
}

export function SwitchChain() {
  return <HowToSwitch Icon={ChainIcon} />
}

/** A sketch of the list in another wallet app from which its address or chain is chosen. */
function HowToSwitch({Icon}: {Icon: IconComponent}) {
  const {styles, colors} = useThemeStyles(getStyles)
  const {t} = useTranslation()
  const {account, setTitle, setHeight} = useCommonPopupView()
  const title = t('page.dashboard.hd.howToSwitch')
  const wallet = NAMED_WALLETS.find(name => name === account?.brandName)

  useEffect(() => {
    setTitle(title)
    setHeight(420)
  }, [title, setTitle, setHeight])

  return (
    <AutoLockView as="BottomSheetView" style={styles.popup}>
      <AppBottomSheetModalTitle title={title} />
      <View role="img" aria-label={title} style={styles.phone}>
        {wallet && <Text style={styles.wallet}>{WALLET_INFO[wallet].name}</Text>}
        {['above', 'chosen', 'below'].map(row => (
          <View key={row} style={[styles.row, row === 'chosen' && styles.chosen]}>
            <Icon width={18} height={18} color={colors['neutral-foot']} />
            <View style={styles.name} />
            {row === 'chosen' && <RcIconTickCC width={18} height={18} color={colors['blue-default']} />}
          </View>
        ))}
      </View>
    </AutoLockView>
  )
}

const getStyles = createGetStyles(colors => ({
  popup: {flex: 1, alignItems: 'center', paddingBottom: 32},
  phone: {
    flex: 1,
    justifyContent: 'center',
    gap: 8,
    width: 220,
    padding: 14,
    borderRadius: 24,
    borderWidth: 2,
    borderColor: colors['neutral-line'],
  },
  wallet: {fontSize: 14, fontWeight: '600', textAlign: 'center', color: colors['neutral-title-1']},
  row: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    maxHeight: 48,
    paddingHorizontal: 12,
    borderRadius: 8,
    backgroundColor: colors['neutral-card-2'],
  },
  chosen: {borderWidth: 1, borderColor: colors['blue-default']},
  name: {flex: 1, height: 8, borderRadius: 4, backgroundColor: colors['neutral-line']},
}))
