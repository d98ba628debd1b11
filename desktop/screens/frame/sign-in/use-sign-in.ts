import { bridge } from '@screens/base/bridge';
import { useRunOnce } from '@screens/base/run-once';
import type { SignupInput } from '@shared/records/accounts/sign-up';
import { useState } from 'react';
import { loginErrorKey, signupFailureKey } from './refusals';

export type Credentials = { username: string; password: string; remember: boolean };

const SIGN_IN = 'sign in';

// One request at a time, from whichever form.
export function useSignIn(onLoggedIn: () => void) {
  const { run, isBusy } = useRunOnce();
  const [errorKey, setErrorKey] = useState<string | null>(null);

  async function send<Failure extends { ok: false }>(
    ask: () => Promise<{ ok: true } | Failure>,
    errorKeyOf: (failure: Failure) => string,
  ) {
    setErrorKey(null);
    const outcome = await run(SIGN_IN, ask);
    if (outcome?.ok) onLoggedIn();
    else if (outcome) setErrorKey(errorKeyOf(outcome));
  }

  return {
    isBusy: isBusy(SIGN_IN),
    errorKey,
    clearError: () => setErrorKey(null),
    logIn: ({ username, password, remember }: Credentials) =>
      send(() => bridge.session.login(username.trim(), password, remember), loginErrorKey),
    signUp: (input: SignupInput) => send(() => bridge.session.signup(input), signupFailureKey),
  };
}
