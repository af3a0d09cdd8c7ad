/*
 * Builds the middle of a screen's header: a title above the account that the scene uses, with a
 * caret. A press toggles the switch state that `useAccountSwitch` keeps for the scene, and the
 * caret turns with that state. `SceneAccount` reads the scene's account separately and shows it, a
 * count of addresses, or nothing. `forScene` ties these together, so both hooks must get the same
 * scene.
 */
import type {ReactElement} from 'react'
import {useTranslation} from 'react-i18next'
import {useWindowDimensions, View} from 'react-native'
import {LEADING_ACCOUNTS} from '@/core/accounts/list/useAccountInfo'
import type {AccountSwitcherScene} from '@/core/accounts/scenes/sceneAccounts'
import {useSceneAccountInfo} from '@/core/accounts/scenes/useSceneAccountInfo'
import {ellipsisAddress} from '@/core/foundation/format/address'
import {WalletIcon} from '@/ui/accounts/WalletIcon'
import {MAX_SCALE_IN_BOX, Text} from '@/ui/components/Text'
import {TouchableView} from '@/ui/components/TouchableView'
import {glyphIcon} from '@/ui/icons/glyphIcon'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {useAccountSwitch} from './useAccountSwitch'

const Caret = glyphIcon('chevronDown', {size: 14, strokeWidth: 3})

/** For the buttons at both ends of the header. */
const HEADER_BUTTONS_WIDTH = 144

interface ScreenHeaderAccountSwitcherProps {
  /**
   * A string is drawn in the header's own style, on one line. An element is placed as it is and
   * brings its own style.
   */
  titleText?: string | ReactElement
  forScene: AccountSwitcherScene
  disableSwitch?: boolean
}

/** A header's title with the account that the screen acts for. It opens the screen's `AccountSwitcherModal`. */
export function ScreenHeaderAccountSwitcher(props: ScreenHeaderAccountSwitcherProps) {
  const {titleText = '', forScene, disableSwitch = false} = props
  const {styles, colors2024} = useTheme2024({getStyle})
  // Read through the hook, so the limit on the header's width follows a change of the window: at
  // 390 it is 390 - 144 = 246.
  const {width} = useWindowDimensions()
  const {isVisible, toggle} = useAccountSwitch(forScene)

  // With `disableSwitch` the spread adds nothing, so the header has neither a press handler nor an
  // expanded state for screen readers. The caret is left out as well.
  return (
    <TouchableView
      style={[styles.header, {maxWidth: width - HEADER_BUTTONS_WIDTH}]}
      {...(!disableSwitch && {onPress: toggle, 'aria-expanded': isVisible})}
    >
      {typeof titleText === 'string' ? (
        <Text numberOfLines={1} maxFontSizeMultiplier={MAX_SCALE_IN_BOX} style={styles.title}>
          {titleText}
        </Text>
      ) : (
        titleText
      )}
      <View style={styles.row}>
        <SceneAccount forScene={forScene} />
        {!disableSwitch && (
          <View style={[styles.caret, isVisible && styles.turned]}>
            <Caret color={colors2024['neutral-foot']} />
          </View>
        )}
      </View>
    </TouchableView>
  )
}

/**
 * Returns a fragment, so that icon and text become direct children of the header's row and share
 * its gap with the caret.
 */
function SceneAccount({forScene}: {forScene: AccountSwitcherScene}) {
  const {styles} = useTheme2024({getStyle})
  const {t} = useTranslation()
  const {isSceneUsingAllAccounts, finalSceneCurrentAccount, myAddresses} = useSceneAccountInfo({forScene})
  // A scene that uses all accounts ignores its current account, even if it has one. That leaves
  // three cases: an account with icon and name, all accounts with a count, or neither, where
  // nothing is drawn beside the caret.
  const account = isSceneUsingAllAccounts ? null : finalSceneCurrentAccount
  if (!account && !isSceneUsingAllAccounts) return null

  // The count stops at `LEADING_ACCOUNTS`, however many addresses the wallet has. It is used only
  // when no single account is shown; an account without an alias shows its shortened address
  // instead.
  const count = Math.min(myAddresses.length, LEADING_ACCOUNTS)
  return (
    <>
      {account && (
        <WalletIcon type={account.brandName} address={account.address} width={18} height={18} borderRadius={4} />
      )}
      <Text numberOfLines={1} maxFontSizeMultiplier={MAX_SCALE_IN_BOX} style={styles.name}>
        {account
          ? account.aliasName || ellipsisAddress(account.address)
          : t('component.accountSwitcher.screenHeaderSubTitle', {count})}
      </Text>
    </>
  )
}

/**
 * `name` may shrink while `caret` has a fixed size, so a long name is cut before it pushes the
 * caret out. `turned` rotates the down chevron by half a turn, so it points up while the switcher
 * is open.
 */
const getStyle = createGetStyles2024(({colors2024}) => ({
  header: {minHeight: 44, alignItems: 'center', justifyContent: 'center'},
  title: {...roundedFont(20, '900', 24), color: colors2024['neutral-title-1']},
  row: {maxWidth: '100%', flexDirection: 'row', alignItems: 'center', gap: 4},
  name: {...roundedFont(16, '500', 20), flexShrink: 1, color: colors2024['neutral-foot']},
  caret: {
    width: 18,
    height: 18,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 9,
    backgroundColor: colors2024['neutral-bg-4'],
  },
  turned: {transform: [{rotate: '180deg'}]},
}))
