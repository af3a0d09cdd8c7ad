/*
 * Tells migrations the app's version and compares versions part by part as numbers, so '0.10.0' is
 * at least '0.6.12'.
 */
import {compareVersions} from 'compare-versions'
import {APP_VERSIONS} from '../../config/constants'

export interface MigrationConditions {
  appVersion: string
  semverModule: {gte(version: string, least: string): boolean}
}

export const migrationConditions: MigrationConditions = {
  appVersion: APP_VERSIONS.fromJs,
  semverModule: {gte: (version, least) => compareVersions(version, least) >= 0},
}
