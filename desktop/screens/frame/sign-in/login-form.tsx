/*
 * Draws the fields for signing in and keeps nothing itself: each keystroke goes up through
 * onChange, and the new values come back as typed. The frame, the error and the button are left to
 * AccountForm, which learns from here when the fields suffice. A user name of blanks does not
 * count as filled in, but a password of blanks does.
 */
import { bridge } from '@screens/base/bridge';
import { CheckBox } from '@screens/kit/check-box';
import { Field } from '@screens/kit/field';
import { PasswordInput } from '@screens/kit/password-input';
import { TextInput } from '@screens/kit/text-input';
import { useTranslation } from 'react-i18next';
import { AccountForm } from './account-form';
import type { Credentials } from './use-sign-in';

type LoginFormProps = {
  typed: Credentials;
  onChange: (typed: Credentials) => void;
  isBusy: boolean;
  errorKey?: string;
  onSubmit: () => unknown;
};

/**
 * What is left in request, namely isBusy, errorKey and onSubmit, goes to AccountForm untouched.
 */
export function LoginForm({ typed, onChange, ...request }: LoginFormProps) {
  const { t } = useTranslation();
  // Passes on a whole new object with one part replaced: { username: 'kasa', password: '',
  // remember: true } and { password: 'x' } give the same name and tick with password 'x'. The old
  // object is never altered, which matters to an owner that compares by identity.
  const change = (part: Partial<Credentials>) => onChange({ ...typed, ...part });
  return (
    <AccountForm
      {...request}
      title={t('auth.loginTitle')}
      submitLabel={t('auth.continue')}
      isReady={typed.username.trim() !== '' && typed.password !== ''}
    >
      <Field label={t('auth.email')}>
        <TextInput
          autoFocus
          inputMode="email"
          autoComplete="username"
          autoCapitalize="none"
          spellCheck={false}
          placeholder={t('auth.emailPlaceholder')}
          value={typed.username}
          onChange={(username) => change({ username })}
        />
      </Field>
      <Field label={t('auth.password')}>
        <PasswordInput
          autoComplete="current-password"
          placeholder={t('auth.passwordPlaceholder')}
          value={typed.password}
          onChange={(password) => change({ password })}
        />
      </Field>
      {bridge.platform !== 'web' && (
        <CheckBox
          label={t('auth.remember')}
          className="-my-3"
          checked={typed.remember}
          onChange={(remember) => change({ remember })}
        />
      )}
    </AccountForm>
  );
}
