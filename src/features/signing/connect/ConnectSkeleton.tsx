/*
 * Draws grey blocks in the place of the connection screen while the site is being reviewed. It
 * uses the same styles and the same bottom padding as the real screen, so a change of layout there
 * has to be matched by the block sizes here.
 */
import {useTranslation} from 'react-i18next'
import {type DimensionValue, View} from 'react-native'
import {CustomSkeleton} from '@/ui/components/CustomSkeleton'
import {useSafeSizes} from '@/ui/layout/useSafeSizes'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {getConnectStyles} from './connectStyles'

export function ConnectSkeleton() {
  const {styles, colors2024} = useTheme2024({getStyle: getConnectStyles})
  const {t} = useTranslation()
  const {safeOffBottom} = useSafeSizes()
  const backgroundColor = colors2024['neutral-line']
  // A number gives a fixed size, while '100%' fills the parent, as in the two buttons that share
  // the row equally.
  const block = (width: DimensionValue, height: number) => <CustomSkeleton style={{width, height, backgroundColor}} />
  // The role and label tell a screen reader that something is loading, since the blocks have no
  // text.
  return (
    <View role="progressbar" aria-label={t('page.connect.title')} style={styles.screen}>
      <View style={[styles.content, {flex: 1, overflow: 'hidden'}]}>
        <View style={styles.titleRow}>
          {block(150, 26)}
          {block(120, 36)}
        </View>
        <View style={styles.site}>
          {block(44, 44)}
          {block(200, 24)}
        </View>
        <View>
          {[1, 2, 3, 4].map(row => (
            <View key={row} style={styles.rule}>
              {block(130, 20)}
              {block(60, 20)}
            </View>
          ))}
        </View>
      </View>
      <View style={[styles.footer, {paddingBottom: 20 + safeOffBottom}]}>
        <View style={styles.titleRow}>
          {block(110, 20)}
          {block(130, 32)}
        </View>
        <View style={styles.buttons}>
          <View style={styles.button}>{block('100%', 56)}</View>
          <View style={styles.button}>{block('100%', 56)}</View>
        </View>
      </View>
    </View>
  )
}
