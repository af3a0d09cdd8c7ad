import {HelpLink} from './HelpLink'

const SECTIONS = [
  {
    description:
      'A private key is a string of letters and numbers used to access and control your wallet. You can use it to recover your wallet on any device.',
  },
  {title: 'Backup', description: 'If you lose your private key, you won’t be able to restore your wallet.'},
  {
    title: 'Never Share It',
    description: 'Never share your private key—anyone with access to it can control your funds.',
  },
  {
    title: 'Safety',
    description:
      'Your private key is stored locally on your device and encrypted with your password. Only you can access it. Ferno cannot retrieve or access your private key.',
  },
]

export function PrivateKeyHelp() {
  return <HelpLink title="What's a private key" sections={SECTIONS} />
}
