/*
 * Puts the gas account's screen together and decides which sheets are open. The login state
 * switches between the login card and the funds, while the history stays in place below either.
 * Login and logout sheets are opened by shared flags, whereas the deposit and withdrawal sheets
 * are held in local state. The child components report presses, and the state kept here turns them
 * into visible sheets.
 */
import {useIsFocused} from '@react-navigation/native'
import {useEffect, useState} from 'react'
import {useAccounts} from '@/core/accounts/list/useAccounts'
import {
  useGasAccountLogin,
  useGasAccountLoginVisible,
  useGasAccountLogoutVisible,
} from '@/core/gasAccount/gasAccountLogin'
import {useGasAccountInfo} from '@/core/gasAccount/useGasAccountInfo'
import {NormalScreenContainer2024} from '@/ui/components/NormalScreenContainer2024'
import {useFernoAppNavigation} from '@/ui/navigation/useFernoAppNavigation'
import {GasAccountDepositPopup} from '../deposit/GasAccountDepositPopup'
import {GasAccountHeader} from '../login/GasAccountHeader'
import {GasAccountLoginCard} from '../login/GasAccountLoginCard'
import {GasAccountLoginPopup} from '../login/GasAccountLoginPopup'
import {GasAccountLogoutPopup} from '../login/GasAccountLogoutPopup'
import type {DepositMethod} from '../parts/methodButtons'
import {WithDrawPopup} from '../withdraw/WithDrawPopup'
import {GasAccountCard} from './GasAccountCard'
import {GasAccountHistory} from './GasAccountHistory'

export function GasAccountScreen() {
  const navigation = useFernoAppNavigation()
  // The sheets take the accounts as they find them, and go by their balances.
  useAccounts()
  const {isLogin} = useGasAccountLogin()
  // The two flags belong to the whole app, and the screen may be in the stack twice.
  const isFocused = useIsFocused()
  const [isLoginOpen, setIsLoginOpen] = useGasAccountLoginVisible()
  const [isLogoutOpen, setIsLogoutOpen] = useGasAccountLogoutVisible()

  // Header options are set in an effect because they update the navigator, which must not happen
  // during render. After a logout the effect runs again and the header button gives way to null.
  useEffect(() => {
    navigation.setOptions({headerRight: () => (isLogin ? <GasAccountHeader /> : null)})
  }, [navigation, isLogin])

  // The login and logout sheets stand outside the branch on `isLogin`, so they are not unmounted
  // when that value flips while they are closing.
  return (
    <NormalScreenContainer2024>
      {isLogin ? <Funds /> : <GasAccountLoginCard onLoginPress={() => setIsLoginOpen(true)} />}
      <GasAccountHistory />
      <GasAccountLoginPopup visible={isLoginOpen && isFocused} onClose={() => setIsLoginOpen(false)} />
      <GasAccountLogoutPopup visible={isLogoutOpen && isFocused} onClose={() => setIsLogoutOpen(false)} />
    </NormalScreenContainer2024>
  )
}

/** The balance, and the sheets that change it. They go with the login. */
function Funds() {
  // Undefined until the info has arrived. The sheets below need the account's id and balance, so
  // they are not mounted before then.
  const account = useGasAccountInfo().value?.account
  // Each opening writes the method anew. After "pay" and a close the state is `{isOpen: false,
  // type: 'pay'}`, and a press without a method then sets `type` to undefined, so the old choice
  // does not carry over.
  const [deposit, setDeposit] = useState<{isOpen: boolean; type?: DepositMethod | undefined}>({isOpen: false})
  const [isWithdrawOpen, setIsWithdrawOpen] = useState(false)
  // The method stays while the sheet slides away.
  const closeDeposit = () => setDeposit(now => ({...now, isOpen: false}))

  return (
    <>
      <GasAccountCard
        onDepositPress={type => setDeposit({isOpen: true, type})}
        onWithdrawPress={() => setIsWithdrawOpen(true)}
      />
      {account && (
        <>
          <GasAccountDepositPopup
            visible={deposit.isOpen}
            type={deposit.type}
            gasAccountAddress={account.id}
            onClose={closeDeposit}
          />
          <WithDrawPopup visible={isWithdrawOpen} balance={account.balance} onClose={() => setIsWithdrawOpen(false)} />
        </>
      )}
    </>
  )
}
