import { CheckBox } from '@screens/kit/check-box';
import { Field } from '@screens/kit/field';
import { PasswordInput } from '@screens/kit/password-input';
import { TextInput } from '@screens/kit/text-input';
import { useTranslation } from 'react-i18next';
import { AccountForm } from './account-form';
import { MobileInput } from './mobile-input';
import { type SignupDetails, signupInput } from './signup-details';

type SignupFormProps = {
  typed: SignupDetails;
  onChange: (typed: SignupDetails) => void;
  isBusy: boolean;
  errorKey?: string;
  onSubmit: () => void;
};

export function SignupForm({ typed, onChange, ...request }: SignupFormProps) {
  const { t } = useTranslation();
  const change = (part: Partial<SignupDetails>) => onChange({ ...typed, ...part });
  return (
    <AccountForm
      {...request}
      title={t('auth.signupTitle')}
      submitLabel={t('signup.submit')}
      isReady={signupInput(typed) !== null}
    >
      <div className="grid grid-cols-2 gap-4">
        <Field label={t('signup.restaurantName')}>
          <TextInput
            autoFocus
            autoComplete="organization"
            placeholder={t('signup.restaurantPlaceholder')}
            value={typed.restaurantName}
            onChange={(restaurantName) => change({ restaurantName })}
          />
        </Field>
        <Field label={t('signup.ownerName')}>
          <TextInput
            autoComplete="name"
            placeholder={t('signup.ownerPlaceholder')}
            value={typed.ownerName}
            onChange={(ownerName) => change({ ownerName })}
          />
        </Field>
        <Field label={t('signup.phone')}>
          <MobileInput
            autoComplete="tel"
            placeholder="05xx xxx xx xx"
            value={typed.phone}
            onChange={(phone) => change({ phone })}
          />
        </Field>
        <Field label={t('auth.email')}>
          <TextInput
            type="email"
            autoComplete="email"
            placeholder={t('auth.emailPlaceholder')}
            value={typed.email}
            onChange={(email) => change({ email })}
          />
        </Field>
      </div>
      <Field label={t('auth.password')}>
        <PasswordInput
          autoComplete="new-password"
          placeholder={t('signup.passwordPlaceholder')}
          value={typed.password}
          onChange={(password) => change({ password })}
        />
      </Field>
      <CheckBox
        label={t('signup.accept')}
        className="-my-3"
        checked={typed.acceptTerms}
        onChange={(acceptTerms) => change({ acceptTerms })}
      />
    </AccountForm>
  );
}
