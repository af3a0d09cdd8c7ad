import {INITIAL_OPENAPI_URL} from '../config/constants'
import {APP_STORE_NAMES} from '../storage/appStoreNames'
import type {StorageAdapter} from '../storage/StorageAdapter'
import {StoreServiceBase} from '../storage/StoreServiceBase'

/** Keeps the host of the remote API that somebody chose. Its `host` reads and writes like that of a plain record. */
export class OpenApiStore extends StoreServiceBase<{api: {host: string}}> {
  constructor(options: {storageAdapter: StorageAdapter}) {
    super(APP_STORE_NAMES.openapi, {api: {host: INITIAL_OPENAPI_URL}}, options)
  }

  get host() {
    return this.store.api.host
  }

  set host(host: string) {
    this.store.api = {host}
  }
}
