/*
 * Chooses between a switch, a plain note and nothing. A token that can be added by hand gets the
 * switch, whatever its present state; of the others, only a blocked one gets the note. The state
 * stays with the owner: the switch shows the owner's flag and hands each change back through the
 * owner's callback.
 */
import {useTranslation} from 'react-i18next'
import {View} from 'react-native'
import {isTestnet} from '@/core/foundation/chains/findChain'
import {isValidHexAddress} from '@/core/foundation/format/address'
import type {DisplayedToken} from '@/core/foundation/tokens/DisplayedToken'
import {AppSwitch} from '@/ui/classic/AppSwitch'
import {Text} from '@/ui/components/Text'
import {useAction} from '@/ui/hooks/useAction'
import {createGetStyles} from '@/ui/theme/createGetStyles'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useThemeStyles} from '@/ui/theme/useThemeStyles'

interface TokenListNoteProps {
  token: DisplayedToken
  /** Of a token that the wallet lists, it means blocked. */
  isAdded: boolean
  setIsAdded: (isAdded: boolean) => Promise<void>
}

/** Says why a token is or is not in the token list. One that the wallet does not list can be added here. */
export function TokenListNote({token, ...state}: TokenListNoteProps) {
  // On a testnet the contract address decides and `is_core` is not looked at, so a coin without
  // such an address gets no switch. On other chains `is_core` decides, and a missing flag counts
  // as not listed.
  const canBeAdded = isTestnet(token.chain) ? isValidHexAddress(token._tokenId) : !token.is_core
  if (canBeAdded) return <CustomizedSwitch {...state} />
  // From here on `isAdded` stands for blocked, which is why true leads to the note and not to a
  // switch.
  return state.isAdded ? <BlockedButton /> : null
}

function CustomizedSwitch({isAdded, setIsAdded}: Omit<TokenListNoteProps, 'token'>) {
  const {t} = useTranslation()
  const {styles, colors} = useThemeStyles(getStyles)
  // There is no local copy of the flag. The text and the switch both read `isAdded`, so they
  // change together once the owner passes the new value.
  const {run: change} = useAction(setIsAdded)
  const label = t('page.dashboard.tokenDetail.customized')
  return (
    <View style={styles.box}>
      <Text style={[styles.text, styles.tip]}>
        {t(`page.dashboard.tokenDetail.${isAdded ? 'selectedCustom' : 'notSelectedCustom'}`)}
      </Text>
      <View style={styles.control}>
        <AppSwitch aria-label={label} value={isAdded} onValueChange={change} activeColor={colors['green-default']} />
        <Text style={styles.text}>{label}</Text>
      </View>
    </View>
  )
}

/** Only a note: nothing here blocks a token or lifts the block. */
function BlockedButton() {
  const {t} = useTranslation()
  const {styles} = useThemeStyles(getStyles)
  return (
    <View style={styles.box}>
      <Text style={[styles.text, styles.tip]}>{t('page.dashboard.tokenDetail.blockedTip')}</Text>
    </View>
  )
}

/**
 * The text takes the width that the control leaves, so a long translation wraps instead of pushing
 * the switch out of the box.
 */
const getStyles = createGetStyles(colors => ({
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    padding: 12,
    borderRadius: 6,
    backgroundColor: colors['orange-light'],
  },
  text: {...roundedFont(13, '500', 16), color: colors['orange-default']},
  tip: {flex: 1},
  control: {alignItems: 'center', gap: 4},
}))
