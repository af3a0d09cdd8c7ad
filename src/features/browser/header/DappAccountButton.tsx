/*
 * Draws the wallet icon of the account used for a site, with a badge for the connected chain. A
 * press opens one of two sheets: the connection sheet for a connected site, or a plain choice of
 * account for one that is known but not connected. A single state value names the open sheet, so
 * the two are never shown together.
 */
import {useIsFocused} from '@react-navigation/native'
import {useState} from 'react'
import {useTranslation} from 'react-i18next'
import {View} from 'react-native'
import {normalizeSceneKeyringAccount} from '@/core/accounts/scenes/sceneAccounts'
import {useDappAccount} from '@/core/browser/useDappAccount'
import {useDapps} from '@/core/browser/useDapps'
import {setCurrentAccountForDapp} from '@/core/dapps/setCurrentAccountForDapp'
import {AccountSelectorPopup} from '@/features/accounts/AccountSelector'
import {WalletIcon} from '@/ui/accounts/WalletIcon'
import {TouchableView} from '@/ui/components/TouchableView'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {ChainIconImage} from '@/ui/tokens/ChainIconImage'
import {RcIconDisconnectCC} from '../sites/browserIcons'
import {useConnectedChain} from '../sites/SiteIcon'
import {CurrentDappPopup} from './CurrentDappPopup'

/** Shows the account and the chain that a site sees, and lets them be changed. */
export function DappAccountButton({origin}: {origin: string}) {
  // A sheet that was opened for one site must not go on to change the next one.
  return <ButtonOfSite key={origin} origin={origin} />
}

function ButtonOfSite({origin}: {origin: string}) {
  const {t} = useTranslation()
  const {styles, colors2024} = useTheme2024({getStyle})
  // Undefined for an origin without a record. The button is still drawn then, but a press does
  // nothing and the connection sheet is not rendered.
  const dapp = useDapps().dapps[origin]
  const account = useDappAccount(dapp)
  const chain = useConnectedChain(dapp)
  // Holds which sheet was asked for; whether it shows also depends on the focus of the screen.
  const [opened, setOpened] = useState<'connection' | 'accounts'>()
  // Sheets lie over every screen, that of a locked wallet too.
  const shown = useIsFocused() ? opened : undefined
  const close = () => setOpened(undefined)

  // The label already names the chain, so the badge is hidden from screen readers.
  return (
    <>
      <TouchableView
        aria-label={
          chain ? t('page.browser.controls.connectedOn', {chain: chain.name}) : t('page.browser.controls.notConnected')
        }
        style={styles.button}
        onPress={() => dapp && setOpened(dapp.isConnected ? 'connection' : 'accounts')}
      >
        {account && <WalletIcon type={account.type} address={account.address} width={32} height={32} />}
        <View aria-hidden style={styles.badge}>
          {chain ? (
            <ChainIconImage chainEnum={chain.enum} size={16} style={styles.chain} />
          ) : (
            <RcIconDisconnectCC width={13} height={13} color={colors2024['neutral-secondary']} />
          )}
        </View>
      </TouchableView>
      {dapp && <CurrentDappPopup visible={shown === 'connection'} onClose={close} dapp={dapp} />}
      <AccountSelectorPopup
        visible={shown === 'accounts'}
        value={account}
        onClose={close}
        onChange={chosen => {
          setCurrentAccountForDapp(origin, normalizeSceneKeyringAccount(chosen))
          // One choice finishes this sheet, while the connection sheet stays open after an account
          // is picked.
          close()
        }}
      />
    </>
  )
}

/**
 * The icon of 32 is centred in the 44 wide button and spans 6 to 38. The badge of 19 sits in the
 * lower right corner and spans 25 to 44, so it overlaps the icon by 13 each way.
 */
const getStyle = createGetStyles2024(({colors2024}) => ({
  button: {width: 44, height: 44, alignItems: 'center', justifyContent: 'center'},
  badge: {
    position: 'absolute',
    right: 0,
    bottom: 0,
    width: 19,
    height: 19,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 10,
    backgroundColor: colors2024['neutral-bg-1'],
  },
  chain: {borderRadius: 8},
}))
