/*
 * Decides between leaving for another sign-in page and showing the forms, and holds what staff
 * type into them. The forms report each change up to the card, which passes the finished input to
 * useSignIn and shows the errors that come back. A session that returns by itself can end the
 * screen too, but only while nothing has been typed.
 */
import { bridge } from '@screens/base/bridge';
import { lockedServerUrl } from '@screens/base/locked-server-url';
import type { ScreenProps } from '@screens/base/views/screen-props';
import { BrandLogo } from '@screens/brand/brand-logo';
import { Card, CardContent } from '@screens/kit/card';
import { useEffect, useEffectEvent, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { LoginForm } from './login-form';
import { ServerLine } from './server-line';
import { Showcase } from './showcase';
import { NO_SIGNUP_DETAILS, signupInput } from './signup-details';
import { SignupForm } from './signup-form';
import { TextLink } from './text-link';
import { useSignIn } from './use-sign-in';

/**
 * Also the mark of an untouched form: the card compares with this very object, so it must be
 * passed as it is and never copied.
 */
const NO_CREDENTIALS = { username: '', password: '', remember: true };

export default function Login(ways: ScreenProps['login']) {
  // True when the page brings no address with it, so the till has to know one and the server line
  // is shown.
  const hasOwnAddress = lockedServerUrl(document) === null;
  const signsInElsewhere = !hasOwnAddress && bridge.platform === 'web';
  // Leaving is a side effect and so waits for an effect; until it happens, the null below keeps
  // the forms from appearing.
  useEffect(() => {
    if (signsInElsewhere) location.replace('/api/pos');
  }, [signsInElsewhere]);

  if (signsInElsewhere) return null;
  return (
    <main className="flex min-h-0 flex-1 gap-4 p-2 xl:p-4">
      <div className="flex flex-1 overflow-y-auto">
        <AccountCard {...ways} hasOwnAddress={hasOwnAddress} />
      </div>
      <Showcase />
    </main>
  );
}

type AccountCardProps = ScreenProps['login'] & { hasOwnAddress: boolean };

function AccountCard({ onLoggedIn, onContinueOffline, onOpenSettings, hasOwnAddress }: AccountCardProps) {
  const { t } = useTranslation();
  const [isNew, setIsNew] = useState(false);
  // Both sets of values live here rather than in the forms, because changing over unmounts one
  // form and would lose what it held.
  const [credentials, setCredentials] = useState(NO_CREDENTIALS);
  const [details, setDetails] = useState(NO_SIGNUP_DETAILS);
  const { isBusy, errors, clearErrors, logIn, signUp } = useSignIn(onLoggedIn);

  // The last sign-in can come back late, once the internet does.
  const giveWay = useEffectEvent(() => {
    // Compared by identity, not content: a letter typed and deleted again leaves a new object, and
    // the form then stays. Someone is at work there.
    if (!isNew && credentials === NO_CREDENTIALS && details === NO_SIGNUP_DETAILS) onLoggedIn();
  });
  // Subscribes once, yet giveWay sees the latest values, as an effect event does. A change to no
  // user is ignored, and what onChanged returns becomes the cleanup.
  useEffect(() => bridge.session.onChanged((user) => user && giveWay()), []);

  function submitDetails() {
    // Without a usable input nothing is sent, and the result is handed back as it is.
    const input = signupInput(details);
    return input && signUp(input);
  }

  function changeForm() {
    setIsNew(!isNew);
    // Otherwise an old error would still stand there when staff come back to the first form.
    clearErrors();
  }

  // Going on offline is offered beneath the sign-in form only: as part of the server line when the
  // page has no address, as a plain link when it has one.
  return (
    <Card className="m-auto w-120 max-w-full max-xl:py-4">
      <CardContent className="max-xl:gap-3">
        <BrandLogo />
        {isNew ? (
          <SignupForm
            typed={details}
            onChange={setDetails}
            isBusy={isBusy}
            errorKey={errors.signUp}
            onSubmit={submitDetails}
          />
        ) : (
          <LoginForm
            typed={credentials}
            onChange={setCredentials}
            isBusy={isBusy}
            errorKey={errors.logIn}
            onSubmit={() => logIn(credentials)}
          />
        )}
        <p className="text-center text-sm text-dim">
          {t(isNew ? 'auth.hasAccount' : 'auth.noAccount')}{' '}
          <TextLink onClick={changeForm}>{t(isNew ? 'auth.loginLink' : 'auth.signupLink')}</TextLink>
        </p>
        {!isNew && hasOwnAddress && (
          <ServerLine onContinueOffline={onContinueOffline} onOpenSettings={onOpenSettings} />
        )}
        {!isNew && !hasOwnAddress && (
          <p className="text-center text-sm">
            <TextLink onClick={onContinueOffline}>{t('login.continueOffline')}</TextLink>
          </p>
        )}
      </CardContent>
    </Card>
  );
}
