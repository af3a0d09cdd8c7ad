export const importSeedPhrase = {
  enterYourSeedPhrase: 'Enter your seed phrase, separating each word with a space',
}
