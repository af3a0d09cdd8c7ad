export const approvalsAddressList = {
  title: 'Approvals',
}
