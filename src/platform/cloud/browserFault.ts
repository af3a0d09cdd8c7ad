import {CLOUD_FAULTS, type CloudFault} from './Cloud'

const KEY = 'ferno.simulation.cloudFault'

/** It lies in the browser's storage, where the controls beside the phone and a test can change it. */
export function cloudFault(): CloudFault {
  return CLOUD_FAULTS.find(fault => fault === localStorage.getItem(KEY)) ?? 'none'
}

export function pretendCloudFault(fault: string) {
  localStorage.setItem(KEY, fault)
}
