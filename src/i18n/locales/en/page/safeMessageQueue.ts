export const safeMessageQueue = {
  loading: 'Loading messages',
  noData: 'No pending messages',
}
