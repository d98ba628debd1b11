/*
 * Lets staff write a public answer to a review in two steps inside one modal: first the text
 * field, then the finished text to read through and send. Only the second step calls onSend, and
 * going back returns to the field with the text still there, since both steps share the same
 * state. The customer's comment stays visible above both.
 */
import { Button } from '@screens/kit/button';
import { CancelButton } from '@screens/kit/cancel-button';
import { Field } from '@screens/kit/field';
import { ActionRow, Modal } from '@screens/kit/modal';
import { TextArea } from '@screens/kit/text-area';
import { PLATFORM_REVIEW_ANSWER_MAX } from '@shared/records/integrations/platform-reviews';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';

type AnswerDialogProps = {
  comment: string | null;
  isSending: boolean;
  onSend: (text: string) => void;
  onClose: () => void;
};

// Everybody can read the answer and nobody can change it, so it is read once more before it goes out.
export function AnswerDialog({ comment, isSending, onSend, onClose }: AnswerDialogProps) {
  const { t } = useTranslation();
  const [text, setText] = useState('');
  // False shows the field, true the read-through.
  const [isWritten, setIsWritten] = useState(false);
  // Trimmed once here, so the preview, the count and what is sent are the same text. A text of
  // blanks becomes '' and keeps the next button disabled.
  const answer = text.trim();
  // Counts the trimmed text, while maxLength limits what is typed: '  ok ' counts as 2 although
  // the field holds 5 characters.
  const count = { count: answer.length, max: PLATFORM_REVIEW_ANSWER_MAX };
  return (
    <Modal title={t('integrations.store.reviews.answerTitle')} onClose={onClose} layered>
      {comment && <p className="text-dim">“{comment}”</p>}
      {isWritten ? (
        <>
          <p className="whitespace-pre-wrap">{answer}</p>
          <p className="text-sm text-dim">{t('integrations.store.reviews.answerConfirm')}</p>
          <ActionRow>
            <Button variant="ghost" disabled={isSending} onClick={() => setIsWritten(false)}>
              {t('common.back')}
            </Button>
            <Button disabled={isSending} onClick={() => onSend(answer)}>
              {t('integrations.store.reviews.answerSend')}
            </Button>
          </ActionRow>
        </>
      ) : (
        <>
          <Field
            label={t('integrations.store.reviews.answerField')}
            hint={t('integrations.store.reviews.answerCount', count)}
          >
            <TextArea
              autoFocus
              rows={4}
              maxLength={PLATFORM_REVIEW_ANSWER_MAX}
              value={text}
              onChange={setText}
            />
          </Field>
          <ActionRow>
            <CancelButton onClick={onClose} />
            <Button disabled={!answer} onClick={() => setIsWritten(true)}>
              {t('integrations.store.reviews.answerNext')}
            </Button>
          </ActionRow>
        </>
      )}
    </Modal>
  );
}
