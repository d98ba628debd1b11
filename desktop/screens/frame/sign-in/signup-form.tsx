/*
 * The form for a new account. What is typed belongs to the parent: each change goes up as a whole
 * new set of details and comes back through typed, while the form keeps only which fields were
 * left. A wrong field is marked once it has been left, but the hint for a short password shows
 * from its first character on.
 */
import { CheckBox } from '@screens/kit/check-box';
import { Field } from '@screens/kit/field';
import { PasswordInput } from '@screens/kit/password-input';
import { TextInput } from '@screens/kit/text-input';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { AccountForm } from './account-form';
import { MobileInput } from './mobile-input';
import { rightDetails, type SignupDetails, signupInput } from './signup-details';

type SignupFormProps = {
  typed: SignupDetails;
  onChange: (typed: SignupDetails) => void;
  isBusy: boolean;
  errorKey?: string;
  onSubmit: () => unknown;
};

export function SignupForm({ typed, onChange, ...request }: SignupFormProps) {
  const { t } = useTranslation();
  // Fields that were left with something in them. None is taken out again, so in a field that
  // somebody returns to, the mark goes as soon as the text is right and comes back as soon as it
  // is wrong.
  const [finished, setFinished] = useState<ReadonlySet<string>>(new Set());
  const right = rightDetails(typed);
  // Until a field is left, somebody is still typing.
  const field = (name: keyof typeof right) => ({
    value: typed[name],
    // Builds on the details of this render, so the parent has to hand the new ones back before the
    // next change.
    onChange: (text: string) => onChange({ ...typed, [name]: text }),
    // A field left empty isn't noted, so tabbing through the form marks nothing. The set is copied
    // because React skips an update that brings the same object.
    onBlur: () => typed[name] !== '' && setFinished(new Set(finished).add(name)),
    'aria-invalid': (finished.has(name) && typed[name] !== '' && !right[name]) || undefined,
  });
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
            {...field('restaurantName')}
            autoFocus
            autoComplete="organization"
            placeholder={t('signup.restaurantPlaceholder')}
          />
        </Field>
        <Field label={t('signup.ownerName')}>
          <TextInput {...field('ownerName')} autoComplete="name" placeholder={t('signup.ownerPlaceholder')} />
        </Field>
        <Field label={t('signup.phone')}>
          <MobileInput {...field('phone')} autoComplete="tel" placeholder="05xx xxx xx xx" />
        </Field>
        <Field label={t('auth.email')}>
          <TextInput
            {...field('email')}
            type="email"
            autoComplete="email"
            placeholder={t('auth.emailPlaceholder')}
          />
        </Field>
      </div>
      <Field
        label={t('auth.password')}
        hint={typed.password !== '' && !right.password && t('signup.passwordPlaceholder')}
      >
        <PasswordInput
          {...field('password')}
          autoComplete="new-password"
          placeholder={t('signup.passwordPlaceholder')}
        />
      </Field>
      <CheckBox
        label={t('signup.accept')}
        className="-my-3"
        checked={typed.acceptTerms}
        onChange={(acceptTerms) => onChange({ ...typed, acceptTerms })}
      />
    </AccountForm>
  );
}
