import {StyleSheet, View} from 'react-native'
import {Card} from '@/features/actions/Card'
import {Skeleton} from '@/ui/components/Skeleton'

const LEVELS = ['slow', 'normal', 'fast', 'custom']

export function GasSelectorSkeleton() {
  return (
    <Card style={styles.card}>
      <Skeleton width={120} height={18} />
      <View style={styles.levels}>
        {LEVELS.map(level => (
          <Skeleton key={level} width="22%" height={52} />
        ))}
      </View>
    </Card>
  )
}

const styles = StyleSheet.create({
  card: {gap: 12, padding: 16},
  levels: {flexDirection: 'row', justifyContent: 'space-between'},
})
