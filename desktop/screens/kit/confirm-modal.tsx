/*
 * Asks one question in a modal and passes the answer to its caller. It holds no state and doesn't
 * close itself after a confirmation: the caller does that, and sets pending while its work runs.
 */
import { Button } from './button';
import { CancelButton } from './cancel-button';
import { ActionRow, Modal } from './modal';

type ConfirmModalProps = {
  title: string;
  message: string;
  confirmLabel: string;
  danger?: boolean;
  /**
   * Disables both buttons, so that a second press can't confirm twice.
   */
  pending?: boolean;
  onClose: () => void;
  onConfirm: () => void;
  layered?: boolean;
  opensByItself?: boolean;
};

export function ConfirmModal({
  title,
  message,
  confirmLabel,
  danger = false,
  pending = false,
  onClose,
  onConfirm,
  layered,
  opensByItself,
}: ConfirmModalProps) {
  return (
    <Modal title={title} onClose={onClose} layered={layered} opensByItself={opensByItself}>
      <p className="wrap-break-word">{message}</p>
      <ActionRow>
        <CancelButton disabled={pending} onClick={() => onClose()} />
        <Button variant={danger ? 'destructive' : 'default'} disabled={pending} onClick={() => onConfirm()}>
          {confirmLabel}
        </Button>
      </ActionRow>
    </Modal>
  );
}
