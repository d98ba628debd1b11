import { useErrorText } from '@screens/base/error-text';
import { ErrorBox } from '@screens/kit/error-box';
import { keepFocus } from '@screens/kit/focus';
import { Form, SubmitButton } from '@screens/kit/form';
import { type ReactNode, useEffect, useRef } from 'react';
import { useTranslation } from 'react-i18next';

type AccountFormProps = {
  title: string;
  submitLabel: string;
  isReady: boolean;
  isBusy: boolean;
  errorKey?: string;
  onSubmit: () => void;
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
  const rememberField = useFocusAfterwards(isBusy);

  function submit() {
    rememberField();
    onSubmit();
  }

  return (
    <Form onSubmit={submit} className="max-xl:gap-3">
      <h1 className="text-xl font-semibold">{title}</h1>
      <fieldset disabled={isBusy} className="flex min-w-0 flex-col gap-4 max-xl:gap-3">
        {children}
      </fieldset>
      <ErrorBox>{errorKey && errorText(errorKey)}</ErrorBox>
      <SubmitButton disabled={isBusy || !isReady}>{isBusy ? t('auth.wait') : submitLabel}</SubmitButton>
    </Form>
  );
}

// Disabled fields lose the focus. After a refusal, typing goes on in the same one.
function useFocusAfterwards(isBusy: boolean) {
  const giveBack = useRef(() => {});
  useEffect(() => {
    if (!isBusy && document.activeElement === document.body) giveBack.current();
  }, [isBusy]);
  return () => {
    giveBack.current = keepFocus().giveBack;
  };
}
