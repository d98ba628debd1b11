/*
 * Turns a failed login or sign-up into the key of the text to show. Both forms share one table,
 * which has to name each login error or it doesn't compile; only a sign-up that was rejected goes
 * on to its code.
 */
import type { LoginOutcome, SignupOutcome } from '@shared/device/session';

type Failure<Outcome> = Extract<Outcome, { ok: false }>;

const LOGIN_ERRORS = {
  'no-server': 'login.error.noServer',
  'invalid-url': 'login.error.invalidUrl',
  network: 'login.error.network',
  invalid: 'login.error.invalid',
  'rate-limited': 'login.error.rateLimited',
  server: 'login.error.server',
  'pending-sync': 'login.error.pendingSync',
} as const satisfies Record<Failure<LoginOutcome>['error'], string>;

export const loginErrorKey = ({ error }: Failure<LoginOutcome>) => LOGIN_ERRORS[error];

export const signupFailureKey = ({ error, code }: Failure<SignupOutcome>) =>
  error === 'rejected' ? signupErrorKey(code) : LOGIN_ERRORS[error];

/**
 * Anchored at both ends: signup.email_no_mx yields email_no_mx, while a longer or unknown code
 * matches nothing and ends as generic.
 */
const NAMED_REASON =
  /^(?:signup\.)?(email_taken|invalid_phone|email_disposable|email_domain|email_no_mx|disabled)$/;

// Why the cloud refused a sign-up, as a text for the form.
export function signupErrorKey(code: string | null): string {
  if (code === 'http_429' || code?.startsWith('ThrottlerException')) return 'signup.error.too_many';
  if (code === 'validation.failed') return 'signup.error.validation';
  return `signup.error.${NAMED_REASON.exec(code ?? '')?.[1] ?? 'generic'}`;
}
