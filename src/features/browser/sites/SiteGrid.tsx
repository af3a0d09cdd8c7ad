/*
 * Arranges sites as rows of four icons with a name under each. The gaps and name widths are worked
 * out from the window's width, so the grid must stand in a page with the margins assumed here.
 */
import {useWindowDimensions, View} from 'react-native'
import {formatDappOriginToShow} from '@/core/browser/links/dappLinks'
import {addressOf, type SiteEntry} from '@/core/browser/sites/SiteEntry'
import {chunk} from '@/core/foundation/lists'
import {Text} from '@/ui/components/Text'
import {TouchableView} from '@/ui/components/TouchableView'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {SiteIcon} from './SiteIcon'

const COLUMNS = 4
const ICON = 56
/**
 * Both sides together: 2 × (20 padding of the start page + 4 padding of the grid).
 */
const MARGINS = 48

/** Two rows of the grid. */
export const FOLDED_SITES = 2 * COLUMNS

/** Favourite sites as icons, four in a row. */
export function SiteGrid({sites, onPress}: {sites: readonly SiteEntry[]; onPress(site: SiteEntry): void}) {
  const {styles} = useTheme2024({getStyle})
  const room = useWindowDimensions().width - MARGINS
  // Rounded down so that a row never outgrows its room. A window 390 wide leaves 342, so the gap
  // is floor(118 / 3) = 39 and the row takes 341.
  const gap = Math.floor((room - COLUMNS * ICON) / (COLUMNS - 1))
  // Names may be wider than their 56 wide cell and stick out on both sides. At a width of 390 they
  // get 80; at 320 they get 68 - 2 = 66, which still fits the step of 72 between icons.
  const nameWidth = Math.min(80, Math.round(room / COLUMNS) - 2)
  // The fixed gap keeps a last row of fewer than four sites in line with the columns above. An
  // empty name falls back to the address.
  return (
    <View style={styles.grid}>
      {chunk(sites, COLUMNS).map(row => (
        <View key={row.map(addressOf).join()} style={[styles.row, {gap}]}>
          {row.map(site => (
            <TouchableView key={addressOf(site)} style={styles.cell} onPress={() => onPress(site)}>
              <SiteIcon site={site} size={ICON} badgeSize={20} />
              <Text numberOfLines={1} style={[styles.name, {width: nameWidth, maxWidth: nameWidth}]}>
                {site.name || formatDappOriginToShow(site.origin)}
              </Text>
            </TouchableView>
          ))}
        </View>
      ))}
    </View>
  )
}

const getStyle = createGetStyles2024(({colors2024}) => ({
  grid: {gap: 16, paddingHorizontal: 4, marginBottom: 18},
  row: {flexDirection: 'row'},
  cell: {width: ICON, alignItems: 'center', gap: 8},
  name: {...roundedFont(13, '500', 16), textAlign: 'center', color: colors2024['neutral-body']},
}))
