/** How long the switch to free gas is shown, in the offer and on the submit button alike. */
export const SWEEP_MS = 900
