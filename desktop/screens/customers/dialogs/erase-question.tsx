/*
 * Turns one button into a question with two answers, so that `onErase` is called on the second
 * press at the earliest.
 */
import { Button } from '@screens/kit/button';
import { CancelButton } from '@screens/kit/cancel-button';
import { Hint } from '@screens/kit/hint';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';

// Nobody erases a customer with one press.
export function EraseQuestion({ isBusy, onErase }: { isBusy: boolean; onErase: () => void }) {
  const { t } = useTranslation();
  // Not reset by `onErase`: after a refusal the question is still open and can be confirmed again.
  // Cancelling closes it and sends nothing. While a change is running, confirming is disabled but
  // cancelling is not.
  const [isAsking, setIsAsking] = useState(false);
  if (!isAsking) {
    return (
      <Button
        variant="ghost"
        size="sm"
        className="mr-auto -ml-3.5 hover:text-err"
        onClick={() => setIsAsking(true)}
      >
        {t('customers.erasePermanent')}
      </Button>
    );
  }
  // One ground holds the question and its two answers, apart from the dialog's own.
  return (
    <div className="mr-auto -ml-2 flex min-w-0 items-center gap-1 rounded-control bg-err-wash py-1 pr-1 pl-3">
      <Hint className="mr-1 text-ink">{t('customers.eraseHint')}</Hint>
      <Button variant="destructive" size="xs" disabled={isBusy} onClick={() => onErase()}>
        {t('customers.eraseConfirm')}
      </Button>
      <CancelButton size="xs" onClick={() => setIsAsking(false)} />
    </div>
  );
}
