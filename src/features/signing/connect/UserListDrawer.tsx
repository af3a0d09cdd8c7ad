/*
 * Wraps the shared trust sheet for use with a site, putting the site's logo and origin above the
 * choices. The current mark, visibility and callbacks pass through untouched, so the state stays
 * with the parent.
 */
import {useTranslation} from 'react-i18next'
import {View} from 'react-native'
import {TrustMarkSheet, type TrustMarkSheetProps} from '@/features/actions/TrustMarkSheet'
import {Text} from '@/ui/components/Text'
import {DappIcon} from '@/ui/dapps/DappIcon'
import {createGetStyles} from '@/ui/theme/createGetStyles'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useThemeStyles} from '@/ui/theme/useThemeStyles'

/**
 * Title, subject and children are left out because the drawer sets them itself.
 */
interface UserListDrawerProps extends Omit<TrustMarkSheetProps, 'title' | 'subject' | 'children'> {
  origin: string
  logo: string
}

/** Lets a person trust or block a site. */
export function UserListDrawer({origin, logo, ...sheet}: UserListDrawerProps) {
  const {t} = useTranslation()
  const {styles} = useThemeStyles(getStyles)
  return (
    <TrustMarkSheet {...sheet} subject="site" title={t('page.connect.manageWhiteBlackList')}>
      <View style={styles.site}>
        <DappIcon origin={origin} source={{uri: logo}} style={styles.logo} />
        <Text numberOfLines={1} style={styles.origin}>
          {origin}
        </Text>
      </View>
    </TrustMarkSheet>
  )
}

/**
 * The origin may shrink, so together with its one-line limit a long one is cut short instead of
 * pushing the logo out.
 */
const getStyles = createGetStyles(colors => ({
  site: {flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 8, marginBottom: 16},
  logo: {width: 24, height: 24, borderRadius: 4},
  origin: {...roundedFont(20, '500', 26), flexShrink: 1, color: colors['neutral-title-1']},
}))
