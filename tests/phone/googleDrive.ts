interface DriveFile {
  id: string
  name: string
  parents: string[]
  mimeType: string
  text?: string
}

/** What Google's drive answers to the app. Phones that are given the same one share it. */
export class GoogleDrive {
  readonly url = 'https://www.googleapis.com/'
  readonly files: DriveFile[] = []

  answer({pathname, searchParams}: URL, {method, body}: RequestInit) {
    if (method === 'POST') return reply(this.#create(String(Buffer.from(body as Uint8Array))))
    const id = pathname.split('/files/')[1]
    if (!id) return reply({files: this.#find(searchParams.get('q') ?? '')})
    const file = this.files.find(file => file.id === id)
    if (!file || method !== 'GET') throw new Error(`This drive does not answer ${method} ${pathname}`)
    return reply(searchParams.get('alt') === 'media' ? file.text : {...file, size: String(file.text?.length)})
  }

  /** A folder comes as JSON, a file in several parts: the JSON, then the text. */
  #create(body: string) {
    const [description = '', text] = body.split('\r\n').filter(line => line && !/^(--|Content-Type:)/.test(line))
    const file = {mimeType: 'text/plain', ...JSON.parse(description), id: `file-${this.files.length}`, text}
    this.files.push(file)
    return file
  }

  #find(query: string) {
    const wanted = (pattern: RegExp) => pattern.exec(query)?.[1]
    const [name, parent] = [wanted(/name = '([^']+)'/), wanted(/'([^']+)' in parents/)]
    return this.files.filter(file => (!name || file.name === name) && (!parent || file.parents.includes(parent)))
  }
}

function reply(content: unknown) {
  const text = typeof content === 'string' ? content : JSON.stringify(content)
  return {status: 200, headers: [['content-type', 'application/json']], text}
}
