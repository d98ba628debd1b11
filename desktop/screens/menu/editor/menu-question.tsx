/*
 * Shows a confirmation and runs its action through `useRunOnce`, with the modal pending for as
 * long as the action is busy.
 */
import { useRunOnce } from '@screens/base/run-once';
import { ConfirmModal } from '@screens/kit/confirm-modal';
import { useTranslation } from 'react-i18next';

type MenuQuestionProps = {
  message: string;
  // It opens over a form.
  layered?: boolean;
  onClose: () => void;
  /**
   * Must return the promise of the whole action, as its end is the only sign that the work is
   * over.
   */
  onConfirm: () => Promise<unknown>;
};

// Asks before something goes.
export function MenuQuestion({ message, layered, onClose, onConfirm }: MenuQuestionProps) {
  const { t } = useTranslation();
  // `run` and `isBusy` have to be given the same key, or `pending` would not follow the action.
  const { run, isBusy } = useRunOnce();
  const confirm = t('common.confirm');
  return (
    <ConfirmModal
      title={confirm}
      message={message}
      confirmLabel={confirm}
      danger
      layered={layered}
      pending={isBusy('confirm')}
      onClose={onClose}
      onConfirm={() => run('confirm', onConfirm)}
    />
  );
}
