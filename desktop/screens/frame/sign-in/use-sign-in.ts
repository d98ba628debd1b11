import { bridge } from '@screens/base/bridge';
import { useRunOnce } from '@screens/base/run-once';
import type { SignupInput } from '@shared/records/accounts/sign-up';
import { useState } from 'react';
import { loginErrorKey, signupFailureKey } from './refusals';

export type Credentials = { username: string; password: string; remember: boolean };

const SIGN_IN = 'sign in';

type Errors = { logIn?: string; signUp?: string };

// One request at a time, from whichever form. Its refusal belongs to that one.
export function useSignIn(onLoggedIn: () => void) {
  const { run, isBusy } = useRunOnce();
  const [errors, setErrors] = useState<Errors>({});

  async function send<Failure extends { ok: false }>(
    form: keyof Errors,
    ask: () => Promise<{ ok: true } | Failure>,
    errorKeyOf: (failure: Failure) => string,
  ) {
    setErrors({});
    const outcome = await run(SIGN_IN, ask);
    if (outcome?.ok) onLoggedIn();
    else if (outcome) setErrors({ [form]: errorKeyOf(outcome) });
  }

  return {
    isBusy: isBusy(SIGN_IN),
    errors,
    clearErrors: () => setErrors({}),
    logIn: ({ username, password, remember }: Credentials) =>
      send('logIn', () => bridge.session.login(username.trim(), password, remember), loginErrorKey),
    signUp: (input: SignupInput) => send('signUp', () => bridge.session.signup(input), signupFailureKey),
  };
}
