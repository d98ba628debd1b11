/*
 * Asks for a reason in a dialog and hands it on only when there is one. The text lives here while
 * it is typed; the parent runs the action, reports it through isBusy and closes the dialog.
 */
import { useState } from 'react';
import { CancelButton } from './cancel-button';
import { Field } from './field';
import { Form, SubmitButton } from './form';
import { ActionRow, Modal } from './modal';
import { TextArea } from './text-area';

type ReasonModalProps = {
  title: string;
  label: string;
  confirmLabel: string;
  /**
   * Only the starting text: a later change doesn't reach an open dialog.
   */
  firstReason?: string;
  maxLength?: number;
  isBusy: boolean;
  onConfirm: (reason: string) => void;
  onClose: () => void;
};

// For what is not stopped without saying why.
export function ReasonModal(props: ReasonModalProps) {
  const { title, label, confirmLabel, firstReason = '', maxLength, isBusy, onConfirm, onClose } = props;
  const [text, setText] = useState(firstReason);
  // Spaces alone count as no reason, and " too late " is passed on as "too late". The submit
  // handler asks the same as the button, so no other way of submitting gets round it.
  const reason = text.trim();
  return (
    <Modal title={title} onClose={onClose}>
      <Form onSubmit={() => reason && !isBusy && onConfirm(reason)}>
        <Field label={label}>
          <TextArea autoFocus maxLength={maxLength} value={text} onChange={setText} />
        </Field>
        <ActionRow>
          <CancelButton onClick={onClose} />
          <SubmitButton variant="destructive" disabled={isBusy || !reason}>
            {confirmLabel}
          </SubmitButton>
        </ActionRow>
      </Form>
    </Modal>
  );
}
