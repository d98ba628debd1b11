// Apart from the records: the sign-in screen is there before the code that reads those.
export const ACCOUNT_PASSWORD_MIN = 8;
export const ACCOUNT_PASSWORD_MAX = 128;
