import {createGetStyles} from '@/ui/theme/createGetStyles'

/** The layout of an approval's cards. The skeleton that stands in for them while they load has the same. */
export const getActionsStyle = createGetStyles(() => ({
  actionWrapper: {gap: 12},
  actionHeader: {flexDirection: 'row', alignItems: 'center', gap: 6, minHeight: 48, paddingHorizontal: 16},
  container: {paddingHorizontal: 16, paddingVertical: 4},
}))
