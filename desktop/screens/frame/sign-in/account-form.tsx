/*
 * Lays out a title, the caller's fields, an error and a submit button. What was typed and when it
 * is complete stay with the caller; the form only reports the submit.
 */
import { useErrorText } from '@screens/base/error-text';
import { ErrorBox } from '@screens/kit/error-box';
import { Form, SubmitButton } from '@screens/kit/form';
import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';

type AccountFormProps = {
  title: string;
  submitLabel: string;
  /**
   * The caller's verdict on its fields. The button needs it to be true and isBusy to be false, so
   * a second press cannot send while a request runs.
   */
  isReady: boolean;
  isBusy: boolean;
  /**
   * A key, not a text: it is translated when drawn, and without one the error box gets nothing to
   * show.
   */
  errorKey?: string;
  onSubmit: () => unknown;
  children: ReactNode;
};

// What signing in and signing up have in common.
export function AccountForm({
  title,
  submitLabel,
  isReady,
  isBusy,
  errorKey,
  onSubmit,
  children,
}: AccountFormProps) {
  const { t } = useTranslation();
  const errorText = useErrorText();
  return (
    <Form onSubmit={onSubmit} className="max-xl:gap-3">
      <h1 className="text-xl font-semibold">{title}</h1>
      {children}
      <ErrorBox>{errorKey && errorText(errorKey)}</ErrorBox>
      <SubmitButton disabled={isBusy || !isReady}>{isBusy ? t('auth.wait') : submitLabel}</SubmitButton>
    </Form>
  );
}
