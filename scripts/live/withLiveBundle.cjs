/**
 * Lets the bundler of `npm start` also make the live bundle, which shots and single browser tests open: the current
 * source in one file, without hot reload, and with unfinished files replaced by modules that throw when they are used.
 * Only a request with `resolver.live` and `transform.live` gets any of this.
 */
const {existsSync, readFileSync} = require('node:fs')
const {relative} = require('node:path')

const HOT_RELOAD = /\/expo\/src\/async-require\/setup\.ts$/
const UNRESOLVED = require.resolve('./unresolvedImport.cjs')

/** Imports that led nowhere, each with a way to try it again. */
const unresolved = new Map()

module.exports = function withLiveBundle(config) {
  config.transformerPath = require.resolve('./liveTransformer.cjs')

  const {resolveRequest} = config.resolver
  config.resolver.resolveRequest = (context, name, platform) => {
    if (!context.customResolverOptions.live) return resolveRequest(context, name, platform)
    return resolveLive(context, name === './src/app/Root' ? './tests/Root' : name, platform)
  }

  const {enhanceMiddleware} = config.server
  config.server.enhanceMiddleware = metro => {
    const answer = enhanceMiddleware(metro)
    return (request, response, next) => {
      if (request.url !== '/unresolved-imports') return answer(request, response, next)
      response.end(JSON.stringify(reviewUnresolved()))
    }
  }
}

function resolveLive(context, name, platform) {
  const importer = context.originModulePath
  const resolve = () => context.resolveRequest(context, name, platform)
  if (HOT_RELOAD.test(importer)) return {type: 'empty'}
  // Libraries rely on failing imports to find out what is installed.
  if (importer.includes('/node_modules/')) return resolve()
  try {
    return resolve()
  } catch {
    unresolved.set(`${relative('.', importer)} imports '${name}'`, {importer, name, resolve})
    return {type: 'sourceFile', filePath: UNRESOLVED}
  }
}

/** The bundler does not look at an import again when its file appears: `isOutdated` tells the caller to make it. */
function reviewUnresolved() {
  let isOutdated = false
  for (const [description, {importer, name, resolve}] of unresolved) {
    const isStillImported = existsSync(importer) && readFileSync(importer, 'utf8').includes(`'${name}'`)
    if (isStillImported && !succeeds(resolve)) continue
    unresolved.delete(description)
    isOutdated ||= isStillImported
  }
  return {imports: [...unresolved.keys()], isOutdated}
}

function succeeds(attempt) {
  try {
    attempt()
    return true
  } catch {
    return false
  }
}
