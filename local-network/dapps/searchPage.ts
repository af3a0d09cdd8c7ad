import {matchesSearch, type SampleDapp} from './sampleDapps'

/** Like a real search engine it also finds the phishing site. Words that find nothing get every site as a hint. */
export function writeSearchResults(dapps: readonly (SampleDapp & {url: string})[], words: string): string {
  const found = dapps.filter(dapp => matchesSearch(dapp, words))
  const heading = found.length ? 'Results' : 'Nothing was found. These are all the sites of the local network:'
  const links = (found.length ? found : dapps).map(
    ({name, url}) => `<p><a href="${url}" style="display: block; padding: 12px 0">${name}</a><small>${url}</small></p>`,
  )
  return `<p>${heading}</p>${links.join('')}`
}
