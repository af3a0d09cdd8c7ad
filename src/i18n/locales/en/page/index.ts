import {activities} from './activities'
import {addChain} from './addChain'
import {addressDetail} from './addressDetail'
import {addToken} from './addToken'
import {approvals} from './approvals'
import {approvalsAddressList} from './approvalsAddressList'
import {backupPrivateKey} from './backupPrivateKey'
import {backupSeedPhrase} from './backupSeedPhrase'
import {bridge} from './bridge'
import {browser} from './browser'
import {browserManage} from './browserManage'
import {buy} from './buy'
import {component} from './component'
import {confirmAddress} from './confirmAddress'
import {connect} from './connect'
import {copyTrading} from './copyTrading'
import {createPassword} from './createPassword'
import {customRpc} from './customRpc'
import {customTestnet} from './customTestnet'
import {dashboard} from './dashboard'
import {defiDetail} from './defiDetail'
import {eip7702} from './eip7702'
import {ethSign} from './ethSign'
import {fernoPoints} from './fernoPoints'
import {gasAccount} from './gasAccount'
import {gasTopUp} from './gasTopUp'
import {getStart} from './getStart'
import {home} from './home'
import {importSafe} from './importSafe'
import {importSeedPhrase} from './importSeedPhrase'
import {importSuccess} from './importSuccess'
import {manageAddress} from './manageAddress'
import {miniSignFooterBar} from './miniSignFooterBar'
import {multiAddressAssets} from './multiAddressAssets'
import {newAddress} from './newAddress'
import {nextComponent} from './nextComponent'
import {receive} from './receive'
import {receiveAddressList} from './receiveAddressList'
import {safeMessageQueue} from './safeMessageQueue'
import {safeQueue} from './safeQueue'
import {scan} from './scan'
import {search} from './search'
import {securityEngine} from './securityEngine'
import {selectAddress} from './selectAddress'
import {sendNFT} from './sendNFT'
import {sendPoly} from './sendPoly'
import {sendToken} from './sendToken'
import {sendTokenComponents} from './sendTokenComponents'
import {setting} from './setting'
import {settingModal} from './settingModal'
import {sign} from './sign'
import {signFooterBar} from './signFooterBar'
import {signText} from './signText'
import {signTx} from './signTx'
import {signTypedData} from './signTypedData'
import {singleHome} from './singleHome'
import {swap} from './swap'
import {switchChain} from './switchChain'
import {syncExtension} from './syncExtension'
import {tokenDetail} from './tokenDetail'
import {transactions} from './transactions'
import {unlock} from './unlock'
import {whitelist} from './whitelist'

/** The texts of screens, one file for each screen or feature. */
export const page = {
  activities,
  addChain,
  addressDetail,
  addToken,
  approvals,
  approvalsAddressList,
  backupPrivateKey,
  backupSeedPhrase,
  bridge,
  browser,
  browserManage,
  buy,
  component,
  confirmAddress,
  connect,
  copyTrading,
  createPassword,
  customRpc,
  customTestnet,
  dashboard,
  defiDetail,
  eip7702,
  ethSign,
  fernoPoints,
  gasAccount,
  gasTopUp,
  getStart,
  home,
  importSafe,
  importSeedPhrase,
  importSuccess,
  manageAddress,
  miniSignFooterBar,
  multiAddressAssets,
  newAddress,
  nextComponent,
  receive,
  receiveAddressList,
  safeMessageQueue,
  safeQueue,
  scan,
  search,
  securityEngine,
  selectAddress,
  sendNFT,
  sendPoly,
  sendToken,
  sendTokenComponents,
  setting,
  settingModal,
  sign,
  signFooterBar,
  signText,
  signTx,
  signTypedData,
  singleHome,
  swap,
  switchChain,
  syncExtension,
  tokenDetail,
  transactions,
  unlock,
  whitelist,
}
