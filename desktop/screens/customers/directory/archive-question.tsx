/*
 * Asks for confirmation before a customer is taken off the list. The dialog holds no state and
 * archives nothing itself: the caller does the work in onConfirm and closes it through onClose.
 * While isBusy holds, only the confirm button is locked, so cancelling stays possible.
 */
import { Button } from '@screens/kit/button';
import { CancelButton } from '@screens/kit/cancel-button';
import { Hint } from '@screens/kit/hint';
import { ActionRow, Modal } from '@screens/kit/modal';
import { useTranslation } from 'react-i18next';

type ArchiveQuestionProps = { name: string; isBusy: boolean; onConfirm: () => void; onClose: () => void };

export function ArchiveQuestion({ name, isBusy, onConfirm, onClose }: ArchiveQuestionProps) {
  const { t } = useTranslation();
  return (
    <Modal title={t('customers.deleteTitle')} onClose={onClose}>
      <div className="flex flex-col gap-1">
        <p>{t('customers.deleteBody', { name })}</p>
        <Hint>{t('customers.deleteHint')}</Hint>
      </div>
      <ActionRow>
        <CancelButton onClick={() => onClose()} />
        <Button variant="destructive" disabled={isBusy} onClick={() => onConfirm()}>
          {t('customers.deleteConfirm')}
        </Button>
      </ActionRow>
    </Modal>
  );
}
