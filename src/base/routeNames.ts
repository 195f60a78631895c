/** Where a user goes who needs an account and has none. */
export const LOGIN_ROUTE_NAME = 'PasswordLogin'
