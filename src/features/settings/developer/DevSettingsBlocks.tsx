/*
 * Lists the developers' tools as rows and mounts the sheets that they open. Rows and sheets are
 * siblings, joined by visibility flags: a press sets a flag, mostly through a hook from the
 * sheet's own module. The sheet for the service URL differs, as its flag is kept in
 * DevSettingsBlocks and the row gets a callback.
 */
import {useState} from 'react'
import {StyleSheet} from 'react-native'
import {isNonPublicProductionEnv, isSelfhostRegPkg} from '@/core/foundation/config/buildFlags'
import {Block} from '../Block'
import {RcCode, RcGoogleDrive, RcInfo, RcLockWallet} from '../settingsIcons'
import {BuildInfoRow} from './BuildInfoRow'
import {CloudDriveTestItemModal, useCloudDriveTestItemModalVisible} from './sheets/CloudDriveTestItemModal'
import {DevDataPlaygroundModal, useDevDataPlaygroundModalVisible} from './sheets/DevDataPlaygroundModal'
import {DevForceLocalVersionSelector, useLocalVersionSelectorModalVisible} from './sheets/DevForceLocalVersionSelector'
import {DevUIPlaygroundModal, useDevUIPlaygroundModalVisible} from './sheets/DevUIPlaygroundModal'
import {DevUIWipModal, useUIDevWipModalVisiable} from './sheets/DevUIWipModal'
import {MockBatchRevokeModal, useDevMockBatchRevokeVisible} from './sheets/MockBatchRevokeModal'
import {OpenApiPopup} from './sheets/OpenApiPopup'
import {useWalletLockTestItemModalVisible, WalletLockTestItemModal} from './sheets/WalletLockTestItemModal'
import {SwitchAllowScreenshot, SwitchShowFloatingAutoLockCountdown} from './switchRows'

/** The developers' rows and their sheets. Only a package for regression tests has the rows. */
export function DevSettingsBlocks() {
  // OpenApiPopup takes its visibility as a prop, so the flag lives in the nearest parent of both
  // the popup and the row that opens it.
  const [showsOpenApi, setShowsOpenApi] = useState(false)
  // The package flag gates only the rows. The sheets are mounted wherever this component is
  // rendered, even when there is no row to open them.
  return (
    <>
      {isSelfhostRegPkg && <TestKitsBlock onPressOpenApi={() => setShowsOpenApi(true)} />}
      <DevForceLocalVersionSelector />
      <CloudDriveTestItemModal />
      <WalletLockTestItemModal />
      <DevUIWipModal />
      <DevUIPlaygroundModal />
      <DevDataPlaygroundModal />
      <OpenApiPopup visible={showsOpenApi} onClose={() => setShowsOpenApi(false)} />
      <MockBatchRevokeModal />
    </>
  )
}

/**
 * Takes little more than setters from the hooks; currentLocalVersion is the one value it reads,
 * for the text on the right of its row.
 */
function TestKitsBlock({onPressOpenApi}: {onPressOpenApi: () => void}) {
  const {currentLocalVersion, setLocalVersionSelectorModalVisible} = useLocalVersionSelectorModalVisible()
  const {setWalletTestItemModalVisible} = useWalletLockTestItemModalVisible()
  const {setCloudDriveTestItemModalVisible} = useCloudDriveTestItemModalVisible()
  const {setDevUIWipModalVisible} = useUIDevWipModalVisiable()
  const {setDevUIPlaygroundModalVisible} = useDevUIPlaygroundModalVisible()
  const {setDataPlaygroundModalVisible} = useDevDataPlaygroundModalVisible()
  const {setMockBatchRevokeVisible} = useDevMockBatchRevokeVisible()
  // The setters are wrapped because a bare one would receive the press event in place of true.
  // Rows only ever open a sheet, so a second press sets the same value again. The screenshot
  // switch has a condition of its own, on top of the one that brought in this block.
  return (
    <Block label="Test Kits (Not present on production package)" style={styles.block}>
      <BuildInfoRow />
      <Block.Item
        label="Force local version"
        icon={RcInfo}
        rightTextNode={`Runtime: ${currentLocalVersion}`}
        onPress={() => setLocalVersionSelectorModalVisible(true)}
      />
      <Block.Item label="Backend Service URL" icon={RcCode} onPress={onPressOpenApi} />
      <Block.Item
        label="[Security] Wallet Lock & Password"
        icon={RcLockWallet}
        onPress={() => setWalletTestItemModalVisible(true)}
      />
      <Block.Item
        label="[Cloud] Test Memonics Backup"
        icon={RcGoogleDrive}
        onPress={() => setCloudDriveTestItemModalVisible(true)}
      />
      <Block.Item label="[UI] Wip Helpers" icon={RcCode} onPress={() => setDevUIWipModalVisible(true)} />
      <Block.Item label="UI Playground" icon={RcCode} onPress={() => setDevUIPlaygroundModalVisible(true)} />
      <Block.Item label="Data Playground" icon={RcCode} onPress={() => setDataPlaygroundModalVisible(true)} />
      {isNonPublicProductionEnv && <SwitchAllowScreenshot />}
      <SwitchShowFloatingAutoLockCountdown />
      <Block.Item label="Mock Batch Revoke" icon={RcCode} onPress={() => setMockBatchRevokeVisible(true)} />
    </Block>
  )
}

/**
 * Block puts this on its outer View, so the 16 lies above the label and not between the label and
 * the card.
 */
const styles = StyleSheet.create({block: {marginTop: 16}})
