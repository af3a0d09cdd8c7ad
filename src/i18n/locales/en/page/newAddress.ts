export const newAddress = {
  addContacts: {
    cameraTitle: 'Scan the QR code of an address',
  },
  createNewAddress: 'Create New Wallet',
  createNewSeedPhrase: 'Create New Seed Phrase',
  hd: {
    balance: 'Balance',
    customAddressHdPath: 'Custom Address HD Path',
    deviceChanged: 'The connected device does not have the selected address. Please connect it again.',
    keystone: {
      hdPathType: {
        bip44: 'Standard HD path defined by BIP44',
        ledgerLive: 'HD path of the Ledger Live app',
        legacy: 'HD path of older wallet apps',
      },
      hdPathTypeNoChain: {
        bip44: 'Standard HD path defined by BIP44. No on-chain activity found.',
        ledgerLive: 'HD path of the Ledger Live app. No on-chain activity found.',
        legacy: 'HD path of older wallet apps. No on-chain activity found.',
      },
    },
    ledger: {
      hdPathType: {
        bip44: 'Standard HD path defined by BIP44',
        ledgerLive: 'HD path of the Ledger Live app',
        legacy: 'HD path of older wallet apps',
      },
      hdPathTypeNoChain: {
        bip44: 'Standard HD path defined by BIP44. No on-chain activity found.',
        ledgerLive: 'HD path of the Ledger Live app. No on-chain activity found.',
        legacy: 'HD path of older wallet apps. No on-chain activity found.',
      },
    },
    manageAddressFrom: 'Addresses {{0}} to {{1}} will be listed',
    onekey: {
      hdPathType: {
        bip44: 'Standard HD path defined by BIP44',
      },
      hdPathTypeNoChain: {
        bip44: 'Standard HD path defined by BIP44. No on-chain activity found.',
      },
    },
    qrCode: {
      switch: {
        content:
          'To connect another {{0}}, the wallets imported from the current one will be removed from Ferno.',
        title: 'Switch to Another {{0}}',
      },
    },
    selectIndexTip: 'Start the list at address number',
  },
  keystone: {
    camera: {
      description: 'Ferno needs your camera to scan the QR code on your Keystone',
      title: 'Allow Camera Access',
    },
    scan: {
      description: 'Scan the QR code on your Keystone',
      invalid: 'Invalid QR code. Please scan the sync QR code of the hardware wallet.',
      title: 'Connect Your Keystone',
    },
  },
  ledger: {
    ble: {
      description: 'Ferno connects to your Ledger over Bluetooth. Please turn on Bluetooth and allow access.',
      title: 'Allow Bluetooth Access',
    },
    error: {
      ethereum_app_not_installed_error: 'The Ethereum app is not installed on your Ledger. Please install it first.',
      ethereum_app_open_error: "Can't open the Ethereum app. Please open it on your Ledger.",
      ethereum_app_unconfirmed_error: 'Opening the Ethereum app was not confirmed on your Ledger',
      lockedOrNoEthApp: 'Please unlock your Ledger and open the Ethereum app',
      running_app_close_error: "Can't close the app that is running on your Ledger. Please close it there.",
      unknown: 'Something went wrong. Please try again.',
    },
    imported: 'You have already added this wallet',
    notFound: {
      buttonText: 'How to Fix Bluetooth Issues',
      description: 'Make sure that your Ledger is unlocked, nearby, and has Bluetooth turned on. It will then show up here.',
      title: 'No Ledger Found',
    },
    openEthApp: {
      description: 'Please open the Ethereum app and confirm on your Ledger',
      title: 'Open the Ethereum App',
    },
    scan: {
      description: 'Unlock your Ledger, turn on its Bluetooth and keep it nearby',
      title: 'Searching for Your Ledger',
    },
    select: {
      currentDevice: 'Current device',
      description: 'Select the Ledger to connect',
      title: 'Select Your Ledger',
    },
  },
  onekey: {
    ble: {
      description: 'Ferno connects to your OneKey over Bluetooth. Please turn on Bluetooth and allow access.',
      title: 'Allow Bluetooth Access',
    },
    connect: {
      description: 'Please continue on your OneKey. Enter your PIN or passphrase there if it asks for one.',
      title: 'Continue on Your OneKey',
    },
    error: {
      cancelled: 'The request to your OneKey was cancelled',
      connectionLost: "Can't reach your OneKey. Please switch it on, keep it nearby and try again.",
      noBluetooth: 'Please turn on Bluetooth and allow Ferno to use it. On Android, also turn on location.',
      otherPassphrase: 'This wallet needs the passphrase that it was imported with. Please enter it on your OneKey.',
      wrongPin: 'The PIN was wrong. Please try again.',
    },
    inputPassphrase: {
      description: 'Enter the passphrase of the hidden wallet on your OneKey',
      onDevice: 'Enter Passphrase on Device',
      title: 'Enter Passphrase',
    },
    inputPin: {
      description: 'Look at the number positions on your OneKey and tap the matching places here',
      key: 'Row {{row}}, column {{column}}',
      onDevice: 'Enter PIN on Device',
      title: 'Enter PIN',
    },
    notFound: {
      description: 'Make sure that your OneKey is unlocked, nearby, and has Bluetooth turned on. Then try again.',
      title: 'No OneKey Found',
    },
    scan: {
      description: 'Unlock your OneKey, turn on its Bluetooth and keep it nearby',
      title: 'Searching for Your OneKey',
    },
    searchAgain: 'Search Again',
    select: {
      currentDevice: 'Current device',
      description: 'Select the OneKey to connect',
      title: 'Select Your OneKey',
    },
  },
  privateKey: {
    isItSafeToImportItInFerno: {
      answer: "Yes. Your private key is encrypted and stored only on this device. Ferno can't access it.",
      question: 'Is it safe to import it in Ferno?',
    },
    repeatImportTips: 'You have already added this wallet. Do you want to switch to it?',
    whatIsAPrivateKey: {
      answer: 'A long string of letters and numbers that controls one address and the assets on it.',
      question: 'What is a private key?',
    },
  },
  Quick: 'Quick',
  seedPhrase: {
    backupErrorCloudNotAvailable: 'Cloud storage is not available. Please check that you are signed in on this device.',
    backupFailedButton: 'Try Again',
    backupFailedTitle: 'Backup failed',
    backupLeft: 'The earlier wallet was not created. Its backup was saved to {{cloud}}.',
    backupRestoreButton: 'Restore',
    backupRestoreCreatedAt: 'Backed up: ',
    backupRestoreDownloadTitle: 'Restoring your backup',
    backupRestoreEmpty: 'No backup found',
    backupRestoreFailedTitle: 'Restore failed',
    backupRestoreImported: 'Imported',
    backupRestoreListFailed: 'Your backups could not be read. Please check your connection and that you are signed in.',
    backupRestoreLoadingText: 'Looking for your backups',
    backupRestoreSkipped: 'Backups not restored: {{count}}. This password does not open them.',
    backupRestoreTitle: 'Backups found: {{count}}',
    backupRestoreUnlockDesc: 'Enter the password that was in use when you made this backup',
    backupRestoreUnlockTitle: 'Enter Password to Restore',
    backupSuccessGDrive: 'Backed up to Google Drive',
    backupSuccessICloud: 'Backed up to iCloud',
    backupTips:
      'Write down these words in order and keep them offline. Never share them: anyone who has them can take your assets.',
    backupUnlockButton: 'Confirm',
    backupUnlockDesc: 'Enter the password that unlocks Ferno. It encrypts the backup, and you will need it to restore your wallet.',
    backupUnlockPlaceholder: 'Enter your password',
    backupUnlockTitle: 'Enter Password to Back Up',
    backupUploadToGDrive: 'Backing up to Google Drive',
    backupUploadToICloud: 'Backing up to iCloud',
    chooseBackupMethodDesc: 'Without a backup, you lose your assets if you lose this device.',
    chooseBackupMethodTitle: 'Choose a Backup Method',
    createdSuccess: 'Seed phrase created',
    googleDriveBackup: 'Google Drive Backup',
    icloudBackup: 'iCloud Backup',
    importQuestion1: 'If you lose your seed phrase, you lose access to your assets forever.',
    importQuestion2: 'If you share your seed phrase, others can take your assets.',
    importQuestion3: "Ferno never has your seed phrase and can't recover it for you.",
    isItSafeToImportItInFerno: {
      answer: "Yes. Your seed phrase is encrypted and stored only on this device. Ferno can't access it.",
      question: 'Is it safe to import it in Ferno?',
    },
    manuallyBackup: 'Manual Backup',
    maxAccountCount: 'You have reached the maximum number of wallets for one import',
    passwordMinTip: 'Must be at least 8 characters',
    pastedAndClear: 'Pasted, and clipboard cleared',
    riskTips: 'Before you start, please read these security points and keep them in mind',
    showSeedPhrase: 'Show Seed Phrase',
    whatIsASeedPhrase: {
      answer: 'A list of words, mostly 12 or 24, that controls all wallets made from it.',
      question: 'What is a seed phrase?',
    },
  },
  whatIsSeedPhrase: {
    description1: 'A seed phrase is a list of words that gives full access to your wallets and everything in them.',
    description2: 'If you lose your device or delete the app, you need your seed phrase to restore your wallets.',
    description3: 'Anyone who has your seed phrase can take your assets. Ferno will never ask you for it.',
    description4: 'Write it down on paper and keep it in a safe place. Avoid screenshots and messages.',
    GotIt: 'I Got It.',
    title: 'What is a seed phrase?',
    title1: 'Backup',
    title2: 'Never Share It',
    title3: 'Safety',
  },
}
