/** Expo's transformer, with two changes for the live bundle. */
const {stripVTControlCharacters} = require('node:util')
const expo = require(require('@expo/metro-config').unstable_transformerPath)

async function transform(config, projectRoot, filename, source, options) {
  if (!options.customTransformOptions?.live) return expo.transform(config, projectRoot, filename, source, options)
  try {
    // The bundler copies JSON into the bundle without reading it.
    if (filename.endsWith('.json')) JSON.parse(source)
    return inOneFile(await expo.transform(config, projectRoot, filename, source, options))
  } catch (error) {
    const message = `${filename} does not compile: ${stripVTControlCharacters(error.message)}`
    const thrower = Buffer.from(`throw new Error(${JSON.stringify(message)})`)
    return expo.transform(config, projectRoot, `${filename}.js`, thrower, options)
  }
}

/** What `import()` loads joins the bundle, so that a run sees the source of one moment. A worker needs its own file. */
function inOneFile(result) {
  const dependencies = result.dependencies.map(dependency =>
    ['async', 'prefetch'].includes(dependency.data.asyncType)
      ? {...dependency, data: {...dependency.data, asyncType: null}}
      : dependency,
  )
  return {...result, dependencies}
}

module.exports = {...expo, transform}
