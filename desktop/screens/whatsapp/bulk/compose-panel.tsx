/*
 * Composes the message for the open list, shows how it will read, opens a test of it in a chat and
 * hands it on for sending. One draft drives all of this: each change goes to the state and to the
 * device, and the gift and the checks are derived from it at each render. Preview and test build
 * their text with the same function, but the preview uses a made-up link and the test a real one
 * from the cloud.
 */
import { linkPhoneE164, waMeUrl } from '@core/online-ordering/links';
import {
  BULK_PRESETS,
  bulkDraftOf,
  bulkPreview,
  giftOfDraft,
  isMessageWrong,
} from '@core/whatsapp/bulk-message';
import { SAMPLE_OPT_OUT_CODE } from '@core/winback/message-text';
import { sendCloud } from '@screens/base/cloud-send';
import { readStoredJson, writeStored } from '@screens/base/device-storage';
import type { ShowToast } from '@screens/base/show-toast';
import { Button } from '@screens/kit/button';
import { Card, CardTitle } from '@screens/kit/card';
import { Hint } from '@screens/kit/hint';
import { TextArea } from '@screens/kit/text-area';
import { TextInput } from '@screens/kit/text-input';
import { ToggleChip } from '@screens/kit/toggle-chip';
import { MessageBubble } from '@screens/winback/message-bubble';
import { orderLinkCreatedDtoSchema } from '@shared/records/online-ordering/order-links';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { GiftFields } from './gift-fields';
import { SendToList } from './send-to-list';
import type { CustomerLists } from './use-customer-lists';

const DRAFT_KEY = 'dazazedere.bulk.draft';
/**
 * Counts characters, not digits: "532 111 22" has 10 with its spaces and enables the button.
 * Whether it is a phone number is decided in sendTest.
 */
const TEST_PHONE_MIN = 10;
// Only the form of a personal link: real ones come from the cloud.
const ORDER_SITE = 'https://siparis.example';
/**
 * Fills the opt-out link of a test, which belongs to no customer.
 */
const TEST_CODE = 'DENEME';

type ComposePanelProps = { lists: CustomerLists; readOnly: boolean; showToast: ShowToast };

export function ComposePanel({ lists, readOnly, showToast }: ComposePanelProps) {
  const { t } = useTranslation();
  // Given as a function, so the stored draft is read once at mount and not at each render.
  const [draft, setDraft] = useState(() => bulkDraftOf(readStoredJson(DRAFT_KEY)));
  const [testPhone, setTestPhone] = useState('');
  const { open, isBusy } = lists;
  // The gift is judged apart from the message text; null in wrong means that nothing is amiss with
  // it.
  const { gift, wrong } = giftOfDraft(draft);
  const isWrong = isMessageWrong(draft.message);
  const sampleName = t('whatsapp.admin.bulk.test.sampleName');

  // Starts from the draft of the current render, so fields that change together belong in one
  // call. The same object is shown and stored, which keeps the two alike.
  function change(changes: Partial<typeof draft>) {
    const next = { ...draft, ...changes };
    setDraft(next);
    writeStored(DRAFT_KEY, JSON.stringify(next));
  }

  // Gives the code both bare and inside the link, so the two can't differ. For TEST_CODE the link
  // ends in kod=DENEME.
  const optOutAt = (site: string, code: string) => ({ code, url: `${site}/iptal?kod=${code}` });

  // Checks the number first, so a bad one creates no order link. Then it gets a real link, fills
  // in the message and opens the chat, where staff send it by hand.
  async function sendTest() {
    const phone = linkPhoneE164(testPhone);
    if (!phone) return showToast(t('whatsapp.admin.bulk.test.badPhone'), 'err');
    const body = { phone, sendViaWhatsApp: false };
    const link = await lists.change(() => sendCloud('POST', '/order-links', body, orderLinkCreatedDtoSchema));
    // Without a link there is no text to build, so no chat is opened.
    if (!link) return;
    const { url } = link.data;
    // Takes only the origin of the new link, so opting out leads to the same site as ordering,
    // whatever path the link has.
    const optOut = optOutAt(new URL(url).origin, TEST_CODE);
    const text = bulkPreview(draft.message, gift, { name: sampleName, link: url, optOut });
    // With noopener the opened page gets no handle on this window.
    window.open(waMeUrl(phone, text), '_blank', 'noopener');
  }

  // Sending to the list needs a right message, a right gift and the right to edit, while the test
  // looks at the message, the number's length and whether a call is under way. The preview greets
  // the first member of the open list; a blank name trims to nothing and gives way to the sample
  // name. Going on without the gift switches it off in the draft itself, so the preview and the
  // stored draft follow.
  return (
    <Card className="min-h-0 gap-0 py-0">
      <div className="flex min-h-0 flex-1 flex-col gap-3 overflow-y-auto px-4 py-3">
        <CardTitle>{t('whatsapp.admin.bulk.compose.title')}</CardTitle>
        <fieldset aria-label={t('whatsapp.admin.bulk.compose.presets')} className="flex flex-wrap gap-1.5">
          {BULK_PRESETS.map(({ key, message }) => (
            <ToggleChip
              key={key}
              picked={draft.message === message}
              disabled={readOnly}
              onClick={() => change({ message })}
            >
              {t(`whatsapp.admin.bulk.compose.preset.${key}`)}
            </ToggleChip>
          ))}
        </fieldset>
        <div className="flex flex-col gap-1">
          <TextArea
            rows={6}
            aria-label={t('whatsapp.admin.bulk.compose.title')}
            aria-invalid={isWrong || undefined}
            placeholder={t('whatsapp.admin.bulk.compose.placeholder')}
            disabled={readOnly}
            value={draft.message}
            onChange={(message) => change({ message })}
          />
          <Hint>{'{ad} · {link} · {hediye}'}</Hint>
        </div>
        <GiftFields draft={draft} wrong={wrong} readOnly={readOnly} onChange={change} />
        <h3 className="text-sm font-medium text-dim">{t('whatsapp.admin.bulk.compose.preview')}</h3>
        <MessageBubble>
          {bulkPreview(draft.message, gift, {
            name: open?.members[0]?.name.trim() || sampleName,
            link: `${ORDER_SITE}/s/ornek`,
            optOut: optOutAt(ORDER_SITE, SAMPLE_OPT_OUT_CODE),
          })}
        </MessageBubble>
        <div className="flex gap-2">
          <TextInput
            type="tel"
            size="xs"
            aria-label={t('whatsapp.admin.bulk.test.phone')}
            placeholder={t('whatsapp.admin.bulk.test.phone')}
            value={testPhone}
            onChange={setTestPhone}
          />
          <Button
            variant="outline"
            size="xs"
            disabled={isBusy || isWrong || testPhone.trim().length < TEST_PHONE_MIN}
            onClick={sendTest}
          >
            {t('whatsapp.admin.bulk.test.send')}
          </Button>
        </div>
      </div>
      {/* In reach whatever the message and its gift take up. */}
      <SendToList
        lists={lists}
        message={draft.message}
        gift={gift}
        disabled={readOnly || isWrong || wrong !== null}
        onWithoutGift={() => change({ giftEnabled: false })}
        showToast={showToast}
      />
    </Card>
  );
}
