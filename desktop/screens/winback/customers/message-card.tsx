/*
 * Edits the message template and shows beneath it how the message would read. The text belongs to
 * the parent: typing and token buttons both hand the new template up through onChange, and it
 * comes back as a prop. Only the cursor position waiting to be restored after an insertion is kept
 * here. The preview and the warning about a missing link are worked out from the template on each
 * render, so they follow every keystroke.
 */
import type { ChatCustomer } from '@core/winback/manual-queue';
import { insertToken, MESSAGE_TOKENS, messagePreview, SAMPLE_OPT_OUT_CODE } from '@core/winback/message-text';
import { Button } from '@screens/kit/button';
import { Card, CardTitle } from '@screens/kit/card';
import { Hint } from '@screens/kit/hint';
import { TextArea } from '@screens/kit/text-area';
import { templateHasLink } from '@shared/records/winback/winback-message';
import { useId, useLayoutEffect, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { MessageBubble } from '../message-bubble';

type WinbackMessageCardProps = {
  template: string;
  // Whoever is listed; the first is the example.
  customers: readonly ChatCustomer[];
  isInvalid: boolean;
  onChange: (template: string) => void;
};

// What staff send from the restaurant's own WhatsApp.
export function WinbackMessageCard({ template, customers, isInvalid, onChange }: WinbackMessageCardProps) {
  const { t } = useTranslation();
  const titleId = useId();
  const field = useRef<HTMLTextAreaElement>(null);
  // Where the cursor must go once the inserted token has been rendered; null when nothing is
  // waiting.
  const [cursor, setCursor] = useState<number | null>(null);

  // Changing the value from outside makes the browser move the cursor, and the click took the
  // focus to the button. Both are put right after the new text is in the field but before the
  // screen is painted, so nothing is seen to jump.
  useLayoutEffect(() => {
    if (cursor === null) return;
    field.current?.focus();
    field.current?.setSelectionRange(cursor, cursor);
    // Without the reset, a second insertion ending at the same position would leave the state
    // unchanged, and the effect wouldn't run.
    setCursor(null);
  }, [cursor]);

  function insert(token: string) {
    // The field keeps its selection after losing focus, so the token goes where staff last were.
    // Without a field both ends fall back to the end of the text: for a template of 40 characters,
    // 40 and 40.
    const { selectionStart = template.length, selectionEnd = selectionStart } = field.current ?? {};
    const next = insertToken(template, selectionStart, selectionEnd, token);
    onChange(next.text);
    setCursor(next.cursor);
  }

  const preview = messagePreview(template, customers, {
    name: t('whatsapp.admin.winback.message.sampleName'),
    link: t('whatsapp.admin.winback.message.sampleLink'),
    optOut: { code: SAMPLE_OPT_OUT_CODE, url: t('whatsapp.admin.winback.message.sampleOptOut') },
  });

  return (
    <Card className="gap-2.5 px-4 py-3">
      <header>
        <CardTitle id={titleId}>{t('whatsapp.admin.winback.message.title')}</CardTitle>
        <Hint>{t('whatsapp.admin.winback.message.pathNote')}</Hint>
      </header>
      <TextArea
        ref={field}
        rows={5}
        value={template}
        onChange={onChange}
        aria-labelledby={titleId}
        aria-invalid={isInvalid || undefined}
      />
      <fieldset aria-label={t('whatsapp.admin.winback.message.tokens')} className="flex flex-wrap gap-1.5">
        {MESSAGE_TOKENS.map(({ token, label }) => (
          <Button
            key={token}
            variant="outline"
            size="xs"
            className="h-8 px-2.5 font-medium"
            onClick={() => insert(token)}
          >
            <span className="text-accent">{token}</span>
            {t(`whatsapp.admin.winback.message.${label}`)}
          </Button>
        ))}
      </fieldset>
      <Hint>{t('whatsapp.admin.winback.message.optOutNote')}</Hint>
      {!templateHasLink(template) && (
        <Hint role="status" className="text-warn">
          {t('whatsapp.admin.winback.message.noLink')}
        </Hint>
      )}
      <h3 className="text-sm font-medium text-dim">{t('whatsapp.admin.winback.message.preview')}</h3>
      <MessageBubble>{preview || '—'}</MessageBubble>
    </Card>
  );
}
