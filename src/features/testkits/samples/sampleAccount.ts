import {getAddress} from 'viem'

export const SAMPLE_ADDRESS = '0x5853ed4f26a3fcea565b3fbc698bb19cdf6deb85'

/** Whoever shows it adds the kind of keyring. */
export const SAMPLE_ACCOUNT = {address: getAddress(SAMPLE_ADDRESS), balance: 2_039_078, aliasName: 'Boss'}
