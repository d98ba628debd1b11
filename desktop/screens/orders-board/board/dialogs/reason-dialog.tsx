/*
 * Asks for a reason before something is stopped and hands it over trimmed. It does not close
 * itself after confirming; that is left to the caller, which also sets `isBusy` while the request
 * runs.
 */
import { Button } from '@screens/kit/button';
import { Field } from '@screens/kit/field';
import { Form, SubmitButton } from '@screens/kit/form';
import { ActionRow, Modal } from '@screens/kit/modal';
import { TextArea } from '@screens/kit/text-area';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';

type ReasonDialogProps = {
  title: string;
  label: string;
  confirmLabel: string;
  firstReason?: string;
  isBusy: boolean;
  onConfirm: (reason: string) => void;
  onClose: () => void;
};

// An order is not stopped without saying why.
export function ReasonDialog(props: ReasonDialogProps) {
  const { title, label, confirmLabel, firstReason = '', isBusy, onConfirm, onClose } = props;
  const { t } = useTranslation();
  // `firstReason` is only the start. If it changes while the dialog is open, what staff have typed
  // stays.
  const [text, setText] = useState(firstReason);
  // Three blanks become an empty string, which counts as no reason and disables the button; '
  // Adres yanlış ' is passed on without its outer blanks.
  const reason = text.trim();
  // The form checks the same two conditions as the button, so a submit that does not come from a
  // click can't send an empty reason or a second request either.
  return (
    <Modal title={title} onClose={onClose}>
      <Form onSubmit={() => reason && !isBusy && onConfirm(reason)}>
        <Field label={label}>
          <TextArea autoFocus value={text} onChange={setText} />
        </Field>
        <ActionRow>
          <Button variant="ghost" onClick={onClose}>
            {t('common.cancel')}
          </Button>
          <SubmitButton variant="destructive" disabled={isBusy || !reason}>
            {confirmLabel}
          </SubmitButton>
        </ActionRow>
      </Form>
    </Modal>
  );
}
