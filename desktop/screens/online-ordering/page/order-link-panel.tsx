/*
 * Makes an order link for one customer's phone number and shows it ready to copy or to open in
 * WhatsApp. The typed text is turned into an E.164 number first; that number goes to the cloud and
 * is kept beside the answer, so the result still names the right customer while the next number is
 * being typed. An error and the last made link are separate states, and a failed attempt leaves
 * the earlier link in place.
 */
import { daysLeft, linkPhoneE164, waMeUrl } from '@core/online-ordering/links';
import { sendCloud } from '@screens/base/cloud-send';
import { useErrorText } from '@screens/base/error-text';
import { displayPhone } from '@screens/base/format';
import { useSend } from '@screens/base/use-send';
import { Button } from '@screens/kit/button';
import { Card, CardTitle } from '@screens/kit/card';
import { Chip } from '@screens/kit/chip';
import { CopyButton } from '@screens/kit/copy-button';
import { Field } from '@screens/kit/field';
import { Form, SubmitButton } from '@screens/kit/form';
import { Hint } from '@screens/kit/hint';
import { TextInput } from '@screens/kit/text-input';
import {
  type OrderLinkCreatedDto,
  orderLinkCreatedDtoSchema,
} from '@shared/records/online-ordering/order-links';
import { MessageCircle } from 'lucide-react';
import { useEffect, useId, useState } from 'react';
import { useTranslation } from 'react-i18next';

/**
 * `phone` is the number the link was asked for, not whatever the field holds now.
 */
type MadeLink = OrderLinkCreatedDto & { phone: string };

// A customer's own way to the order page. Each `focusRequest` other than 0 leads to the phone field.
export function OrderLinkPanel({ focusRequest = 0 }: { focusRequest?: number }) {
  const { t } = useTranslation();
  const errorText = useErrorText();
  // Shared by the `Field` below and the effect, which finds the input by this id.
  const fieldId = useId();
  const [typed, setTyped] = useState('');
  const [error, setError] = useState<string | null>(null);
  const { send } = useSend((key) => setError(errorText(key, 'whatsapp.admin.link.failed')));
  const [link, setLink] = useState<MadeLink | null>(null);

  // The effect runs when the number changes, so a caller has to pass a new one for each request: 1
  // and then 2 focuses twice, 1 and again 1 focuses once. A value other than 0 on the first render
  // focuses at once.
  useEffect(() => {
    if (focusRequest === 0) return;
    const field = document.getElementById(fieldId);
    field?.scrollIntoView({ block: 'nearest' });
    field?.focus();
  }, [focusRequest, fieldId]);

  async function create() {
    // A number that can't be used stops here, before any request is sent.
    const phone = linkPhoneE164(typed);
    if (!phone) return setError(t('whatsapp.admin.link.invalidPhone'));
    setError(null);
    // The service is asked not to send the message; staff do that themselves from the result.
    const body = { phone, sendViaWhatsApp: false };
    const made = await send('link', () => sendCloud('POST', '/order-links', body, orderLinkCreatedDtoSchema));
    // A failed send gives nothing back, and its error has already been set through the `useSend`
    // callback. `phone` comes after the spread, so it would win over a field of the same name in
    // the answer.
    if (made) setLink({ ...made.data, phone });
  }

  // Typing clears the error, as it spoke of the old text, but not the link.
  function type(text: string) {
    setTyped(text);
    setError(null);
  }

  // `Result` is keyed by the link's id, so a new link starts with fresh state and doesn't inherit
  // a refused copy from the one before. The `role="status"` wrapper is there even while empty, so
  // that a screen reader can announce what appears in it.
  return (
    <Card className="gap-3 px-4 py-3 xl:px-5 xl:py-4">
      <CardTitle>{t('whatsapp.admin.link.title')}</CardTitle>
      <Form onSubmit={create}>
        <Field
          id={fieldId}
          label={t('whatsapp.admin.link.phone')}
          error={error && <span role="alert">{error}</span>}
        >
          <div className="flex gap-2">
            <TextInput
              type="tel"
              // The next one is for another customer.
              isReplaced={link !== null}
              value={typed}
              onChange={type}
              placeholder={t('whatsapp.admin.link.phonePlaceholder')}
            />
            <SubmitButton variant={link ? 'outline' : 'default'} disabled={!typed.trim()}>
              {t('whatsapp.admin.link.create')}
            </SubmitButton>
          </div>
        </Field>
      </Form>
      <div role="status">{link && <Result key={link.linkId} link={link} />}</div>
    </Card>
  );
}

function Result({ link: { phone, url, expiresAt } }: { link: MadeLink }) {
  const { t } = useTranslation();
  // Set after each copy attempt, so a later success takes the hint away again. The address can
  // still be copied by hand: `select-all` selects it whole at one click.
  const [isCopyRefused, setCopyRefused] = useState(false);
  // The message is built on the click and carries the link's address. With `noopener` the opened
  // page gets no handle on this window.
  const open = () =>
    window.open(waMeUrl(phone, t('whatsapp.admin.link.message', { url })), '_blank', 'noopener');
  return (
    <div className="flex flex-col gap-3 border-t pt-3">
      <p className="flex flex-wrap items-center justify-between gap-2 font-semibold">
        {t('whatsapp.admin.link.resultFor', { phone: displayPhone(phone) })}
        <Chip tone="ok">{t('whatsapp.admin.link.validFor', { count: daysLeft(expiresAt, Date.now()) })}</Chip>
      </p>
      <code className="rounded-control bg-wash px-3 py-2.5 font-[inherit] text-sm break-all select-all">
        {url}
      </code>
      <div className="flex flex-wrap gap-2 max-xl:*:grow">
        <CopyButton text={url} size="default" onEnd={(isCopied) => setCopyRefused(!isCopied)} />
        <Button onClick={open} className="flex-1">
          <MessageCircle />
          {t('whatsapp.admin.link.openWhatsApp')}
        </Button>
      </div>
      {isCopyRefused && (
        <Hint role="alert" className="text-err">
          {t('whatsapp.admin.link.copyFailed')}
        </Hint>
      )}
    </div>
  );
}
