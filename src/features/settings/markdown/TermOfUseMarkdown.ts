/** A long text to try the markdown view with. What binds the maker and its users is on the web site. */
export const TermOfUseMarkdown = `# Ferno Terms of Service and Privacy Policy

## Last updated: June 18, 2025

Ferno is a self-custody wallet made by the Ferno company ("we"). This text tells what we learn when you use the app, what we never learn, and what only you can take care of. By using the app you agree to it. If you do not agree, please do not use the app.

## What we collect

To show your balances and to explain what you are about to sign, the app sends requests to our servers. They carry:

- the public addresses that you have added, and the networks that you use them on;
- the transactions and messages that you ask the app to check or to send, and the site that proposed them;
- the version of the app and the kind of device, with reports of errors and of the screens that were opened.

Like every server on the internet, ours see the network address that a request comes from. When you send us feedback, we receive its text and your rating together with the total balance that the app shows.

## What we never collect

The secrets of your wallet are encrypted on your device and are not sent to us. We never collect:

- your seed phrases or their passphrases;
- your private keys;
- your password, your fingerprint or your face.

Nobody who works for us will ever ask you for one of these. Whoever does is trying to take your funds, whatever name or logo they use.

## Your addresses, keys and backups

You alone are responsible for your wallet addresses, private keys and seed phrases, and for their backups. We hold none of them, so we cannot restore a wallet, reset a password, or move or freeze your funds.

Write your seed phrase down and keep it where nobody else can find it. If you lose both your device and your backup, your funds are lost. A transaction that a network has confirmed cannot be taken back, by us or by anybody else.

## The security of your devices

The app can only be as safe as the device that it runs on. Keep its system up to date, protect it with a screen lock, and install the app only from the places that our web site names.

Do not use the app on a device whose protections were removed, or on one that other people can unlock. Set a password in the app, and choose an auto-lock time that suits the way you use your device.

## How we use the information

We use what we collect only to run and to improve the app, which means:

- showing your balances, tokens and history;
- warning you of dangerous sites, contracts and signatures;
- finding and mending errors;
- answering you when you write to us.

Addresses and transactions on a public network can be read by everybody, whichever wallet you use. The sites that you visit in the app have policies of their own, for which we are not responsible.

## Cookies

The sites that you open in the app's browser may store cookies on your device, as they do in any other browser. The app itself keeps a random id, which lets us count installations without knowing who you are.

## Changes to this policy

We may update this text when the app or the law changes. The date at its top tells when we last did so, and the newest version is always on our web site.

If you go on using the app after a change, you agree to the new version. If you do not agree, you can take your seed phrase to any other wallet at any time.

## Contact

If you have a question about this text or about your data, write to [support@ferno.example](mailto:support@ferno.example). Never put a seed phrase, a private key or a password into your message.
`
