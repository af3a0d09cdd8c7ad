/*
 * Builds the HTML page whose script posts the form as JSON to /safe and shows the new address or
 * the error. The field names in the form, the keys in the script and the arguments that makeSafe
 * reads have to stay in step.
 */
import type {ChainFacts} from '../chain/catalog'
import {SAFE_VERSIONS} from './createSafe'

/** A form that makes a Safe for the addresses that a person names. */
export function safePage(chains: readonly ChainFacts[]): string {
  // Reversed so that the newest version stands first and is preselected; map has made a copy, so
  // the shared list keeps its order.
  const versions = SAFE_VERSIONS.map(version => `<option>${version}</option>`).reverse()
  // All chains are ticked at first. The script gathers the ticked ids as chainIds.
  const boxes = chains.map(
    ({id, name}) => `<label><input type="checkbox" name="chain" value="${id}" checked> ${name}</label>`,
  )
  // Inside this template a backslash must be doubled to reach the browser, as in the pattern that
  // splits the owners at white space.
  return `<!doctype html>
<html lang="en">
<head>
<meta charset="utf-8">
<title>Make a Safe</title>
<meta name="viewport" content="width=device-width, initial-scale=1">
<style>
body { font: 16px/1.4 sans-serif; max-width: 440px; margin: 16px auto; padding: 0 16px; }
form { display: grid; gap: 16px; }
textarea, select, input[type=number], button { display: block; box-sizing: border-box; width: 100%; padding: 12px; }
output { font-family: monospace; overflow-wrap: anywhere; user-select: all; }
</style>
</head>
<body>
<main>
<h1>Make a Safe</h1>
<p>It comes with play money. Add its address in the wallet as a Safe address. Its queue lasts until this network stops.</p>
<form>
<label>Owners, one address a line <textarea name="owners" rows="4" required></textarea></label>
<label>Signatures needed <input type="number" name="threshold" value="2" min="1" required></label>
<label>Version <select name="version">${versions.join('')}</select></label>
${boxes.join('\n')}
<button>Make the Safe</button>
<output></output>
</form>
</main>
<script>
document.forms[0].onsubmit = async event => {
  event.preventDefault()
  const form = new FormData(event.target)
  const wish = {
    owners: form.get('owners').match(/\\S+/g),
    threshold: form.get('threshold'),
    version: form.get('version'),
    chainIds: form.getAll('chain'),
  }
  const reply = await (await fetch('/safe', {method: 'POST', body: JSON.stringify(wish)})).json()
  document.querySelector('output').textContent = reply.address ?? reply.nonFieldErrors ?? reply.error_msg
}
</script>
</body>
</html>
`
}
