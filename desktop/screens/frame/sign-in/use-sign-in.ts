/*
 * Sends logins and sign-ups over the bridge and keeps a refusal for the form that it came from.
 * Both pass through send under the same key, so both forms are busy together. A success ends in
 * onLoggedIn; a failure becomes a text key and goes to tellWherever, with a callback that puts it
 * into errors.
 */
import { bridge } from '@screens/base/bridge';
import { useErrorText } from '@screens/base/error-text';
import { useRunOnce } from '@screens/base/run-once';
import { useTellWherever } from '@screens/kit/window-toast';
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
  const errorText = useErrorText();
  const tellWherever = useTellWherever();

  // Failure is inferred from ask, so errorKeyOf has to fit the errors that this request can give.
  async function send<Failure extends { ok: false }>(
    form: keyof Errors,
    ask: () => Promise<{ ok: true } | Failure>,
    errorKeyOf: (failure: Failure) => string,
  ) {
    setErrors({});
    const outcome = await run(SIGN_IN, async () => {
      const answer = await ask();
      if (!answer.ok) refuse(form, errorKeyOf(answer));
      return answer;
    });
    // An attempt without an outcome counts as not logged in.
    if (outcome?.ok) onLoggedIn();
  }

  // Whoever has gone on without the cloud hears of it there.
  function refuse(form: keyof Errors, errorKey: string) {
    tellWherever(errorText(errorKey), () => setErrors({ [form]: errorKey }));
  }

  return {
    isBusy: isBusy(SIGN_IN),
    errors,
    clearErrors: () => setErrors({}),
    // Only the user name is trimmed; spaces may belong to the password.
    logIn: ({ username, password, remember }: Credentials) =>
      send('logIn', () => bridge.session.login(username.trim(), password, remember), loginErrorKey),
    signUp: (input: SignupInput) => send('signUp', () => bridge.session.signup(input), signupFailureKey),
  };
}
