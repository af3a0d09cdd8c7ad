export const securityEngine = {
  ignoreAlert: 'Ignore Alert',
  no: 'No',
  riskProcessed: 'Alert Ignored, Tap to Undo',
  ruleDetailTitle: 'Risk Details',
  unknownResult: 'The security check is not available right now, so the result is unknown',
  yes: 'Yes',
  level: {
    closed: 'Switched off',
    danger: 'Danger',
    error: 'Check failed',
    forbidden: 'Forbidden',
    proceed: 'Ignored',
    safe: 'Safe',
    warning: 'Warning',
  },
}
