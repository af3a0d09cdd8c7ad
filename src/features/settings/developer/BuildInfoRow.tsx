/*
 * Shows the build's channel and commit hash in a row, and the details of the commit in an alert
 * when the row is pressed.
 */
import dayjs from 'dayjs'
import {BUILD_CHANNEL, BUILD_GIT_INFO} from '@/core/foundation/config/buildFlags'
import {showAlert} from '@/platform/alerts'
import {Block, RightText} from '../Block'
import {RcInfo} from '../settingsIcons'

const {BUILD_GIT_HASH, BUILD_GIT_HASH_TIME, BUILD_GIT_COMMITOR} = BUILD_GIT_INFO
const BUILD = `${BUILD_CHANNEL} - ${BUILD_GIT_HASH}`

export function BuildInfoRow() {
  return (
    <Block.Item
      label="Build Info"
      icon={RcInfo}
      rightNode={() => <RightText>{BUILD}</RightText>}
      onPress={() => void showAlert({title: 'Build Info', message: describeCommit(), confirm: 'OK'})}
    />
  )
}

function describeCommit(): string {
  const lines = [
    `Commit Hash: ${BUILD_GIT_HASH}`,
    '   ',
    BUILD_GIT_HASH_TIME && `Lastest Commit: ${dayjs(BUILD_GIT_HASH_TIME).format('YYYY-MM-DD HH:mm:ss')}`,
    BUILD_GIT_COMMITOR && `Lastest Commitor: ${BUILD_GIT_COMMITOR}`,
  ]
  // A missing time or name leaves a falsy entry, which is dropped here. The spacer is made of
  // spaces, so it is truthy and stays.
  return lines.filter(Boolean).join('\n')
}
