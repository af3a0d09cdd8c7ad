import {StyleSheet, View} from 'react-native'
import type {SecurityEngineResult} from '@/core/securityEngine/SecurityRule'
import {SecurityListItemTag} from '../SecurityListItem'

/** The tags at the end of a line. Several stand one under the other, so that none hides another. */
export function FindingTags({results}: {results: readonly SecurityEngineResult[]}) {
  if (results.length === 0) return null
  return (
    <View style={styles.column}>
      {results.map(result => (
        <View key={result.id} style={styles.place}>
          <SecurityListItemTag id={result.id} engineResult={result} />
        </View>
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  column: {alignSelf: 'center', gap: 18, marginLeft: 12},
  place: {height: 18},
})
