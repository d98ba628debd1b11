/*
 * Lets staff write or change one campaign in a dialog, with a live preview of the message beside
 * the steps. The stored campaign is turned into a draft once, on opening, and the fields then read
 * and change that draft alone. Saving turns the draft back into a campaign: a valid one goes to
 * the parent, an invalid one marks the first field reported and sends nothing. Closing, deleting
 * and sending now are left to the parent, which also decides when the dialog goes away.
 */
import {
  type CampaignDraft,
  type CampaignField,
  campaignFromDraft,
  campaignPreview,
  draftFromCampaign,
} from '@core/winback/campaign-draft';
import { hourLabel, SEND_HOURS } from '@core/winback/settings-draft';
import { Button } from '@screens/kit/button';
import { ErrorBox } from '@screens/kit/error-box';
import { Field } from '@screens/kit/field';
import { Form, SubmitButton } from '@screens/kit/form';
import { Hint } from '@screens/kit/hint';
import { ActionRow, Modal } from '@screens/kit/modal';
import { Options } from '@screens/kit/options';
import { Segmented } from '@screens/kit/segmented';
import { Select } from '@screens/kit/select';
import { SwitchRow } from '@screens/kit/switch-row';
import { TextArea } from '@screens/kit/text-area';
import { TextInput } from '@screens/kit/text-input';
import { ToggleChip } from '@screens/kit/toggle-chip';
import {
  WINBACK_CAMPAIGN_NAME_MAX,
  WINBACK_GIFT_KINDS,
  type WinbackCampaign,
} from '@shared/records/winback/winback-campaigns';
import { WINBACK_SEGMENTS } from '@shared/records/winback/winback-lists';
import { WINBACK_TEMPLATE_MAX } from '@shared/records/winback/winback-settings';
import { Send, Trash2 } from 'lucide-react';
import { type ReactNode, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { MessageBubble } from '../message-bubble';

/**
 * These numbers are stored in the draft and also end the translation keys of the day names; as
 * const keeps them literal so that the keys can be type-checked.
 */
const WEEKDAYS = [1, 2, 3, 4, 5, 6, 7] as const;

type CampaignEditorProps = {
  /**
   * Read for the first draft and for the title. A later change of this prop does not reach a draft
   * already begun, so another campaign needs a fresh mount, such as through a new key.
   */
  campaign: WinbackCampaign;
  isNew: boolean;
  isBusy: boolean;
  /**
   * The promise should settle only when saving is over, because the form stays locked for that
   * long.
   */
  onSave: (campaign: WinbackCampaign) => Promise<unknown>;
  onDelete: () => void;
  // Sends the campaign as it is stored.
  onSendNow: () => void;
  onClose: () => void;
};

export function CampaignEditor({
  campaign,
  isNew,
  isBusy,
  onSave,
  onDelete,
  onSendNow,
  onClose,
}: CampaignEditorProps) {
  const { t } = useTranslation();
  // The function form converts the campaign on the first render only, so later renders leave what
  // was typed alone.
  const [draft, setDraft] = useState(() => draftFromCampaign(campaign));
  // Holds one field at a time: it picks both the text in the error box and the input that is
  // marked invalid.
  const [wrong, setWrong] = useState<CampaignField | null>(null);

  // The single way into the draft for all steps. It takes only the keys that change and leaves the
  // others as they are.
  function change(changes: Partial<CampaignDraft>) {
    // An edit to any field clears the mark, even one elsewhere, since the draft has not been
    // checked again since. The next save checks it anew.
    setWrong(null);
    // Merging into the latest known draft keeps two changes made before a render from overwriting
    // each other.
    setDraft((known) => ({ ...known, ...changes }));
  }

  // The promise of onSave must be returned, or the form would take the submit as finished at once
  // and unlock its fields during the save. For an invalid draft nothing is returned, so the fields
  // are free to be corrected.
  function save() {
    const result = campaignFromDraft(draft);
    if (result.ok) return onSave(result.campaign);
    setWrong(result.field);
  }

  // Names the campaign as it is stored, so the title does not change while the name is being
  // typed.
  const title = isNew
    ? t('whatsapp.admin.winback.campaigns.newTitle')
    : t('whatsapp.admin.winback.campaigns.editTitle', { name: campaign.name });

  // Closing is ignored while the parent is busy, so the dialog is still there with its draft if
  // the save fails. Deleting and sending now are offered for a stored campaign only, as a new one
  // has nothing in the cloud to act on. An empty preview shows a dash instead of an empty bubble.
  return (
    <Modal title={title} onClose={() => !isBusy && onClose()} className="w-230">
      <Form onSubmit={save}>
        <div className="grid grid-cols-[minmax(0,1fr)_260px] items-start gap-5 xl:grid-cols-[minmax(0,1fr)_300px]">
          <Steps draft={draft} proposedName={isNew ? campaign.name : null} wrong={wrong} onChange={change} />
          <div className="sticky top-0 flex flex-col gap-2">
            <h3 className="text-sm font-medium text-dim">
              {t('whatsapp.admin.winback.campaigns.previewWho')}
            </h3>
            <MessageBubble>{campaignPreview(draft) || '—'}</MessageBubble>
            <Hint>{t('whatsapp.admin.winback.campaigns.previewNote')}</Hint>
            <ErrorBox>{wrong && t(`whatsapp.admin.winback.campaigns.invalid.${wrong}`)}</ErrorBox>
          </div>
        </div>
        <ActionRow>
          {!isNew && (
            <>
              <Button variant="ghost-err" disabled={isBusy} onClick={onDelete} className="mr-auto">
                <Trash2 />
                {t('whatsapp.admin.winback.campaigns.delete')}
              </Button>
              <Button variant="outline" disabled={isBusy} onClick={onSendNow}>
                <Send />
                {t('whatsapp.admin.winback.campaigns.runNow')}
              </Button>
            </>
          )}
          <SubmitButton disabled={isBusy}>{t('whatsapp.admin.winback.campaigns.save')}</SubmitButton>
        </ActionRow>
      </Form>
    </Modal>
  );
}

type StepsProps = {
  draft: CampaignDraft;
  // Of a new one: staff type theirs over it.
  proposedName: string | null;
  /**
   * Compared with the label of each checked input, so the names here must match those passed to
   * typed below.
   */
  wrong: CampaignField | null;
  onChange: (changes: Partial<CampaignDraft>) => void;
};

/**
 * Maps each key of the draft to itself if its value is a string and to never if not, then reads
 * out all the values as a union, from which never drops out. So minOrdersText stays and
 * giftEnabled, a boolean, goes. A union of strings such as giftKind passes too, so the type alone
 * does not single out free text.
 */
type TextField = {
  [Key in keyof CampaignDraft]: CampaignDraft[Key] extends string ? Key : never;
}[keyof CampaignDraft];

/**
 * Draws the four steps from the draft and reports each edit as a partial change, keeping no state.
 * Its helper typed is called as a function and not used as a component: a component created anew
 * in each render would be mounted again at each keystroke, and the input would lose its focus.
 */
function Steps({ draft, proposedName, wrong, onChange }: StepsProps) {
  const { t } = useTranslation();

  // A figure or an amount, kept as it is typed.
  const typed = (label: CampaignField, field: TextField, inputMode: 'numeric' | 'decimal' = 'numeric') => (
    <Field label={t(`whatsapp.admin.winback.campaigns.${label as Exclude<CampaignField, 'message'>}`)}>
      <TextInput
        size="sm"
        inputMode={inputMode}
        value={draft[field]}
        placeholder={inputMode === 'decimal' ? '0' : undefined}
        onChange={(text) => onChange({ [field]: text })}
        aria-invalid={wrong === label || undefined}
      />
    </Field>
  );

  // Takes out a day that is picked and appends one that is not: with [1, 3], pressing 3 gives [1],
  // and pressing 2 gives [1, 3, 2]. The list keeps the order of pressing. Taking out the last day
  // leaves it empty, which stands for every day, as the hint beside the chips then says.
  const toggleDay = (day: number) =>
    onChange({
      weekdays: draft.weekdays.includes(day)
        ? draft.weekdays.filter((known) => known !== day)
        : [...draft.weekdays, day],
    });

  // Hidden gift fields keep their text. Switching the gift off changes only giftEnabled, and
  // changing its kind only giftKind, so whatever was typed is back when staff switch again. The
  // select works with strings, so the hour is converted on the way in and out. The name takes the
  // focus only for a new campaign; for a stored one proposedName is null, which no name equals, so
  // isReplaced stays false.
  return (
    <div className="flex min-w-0 flex-col gap-4">
      <Field label={t('whatsapp.admin.winback.campaigns.name')}>
        <TextInput
          autoFocus={proposedName !== null}
          isReplaced={draft.name === proposedName}
          value={draft.name}
          maxLength={WINBACK_CAMPAIGN_NAME_MAX}
          onChange={(name) => onChange({ name })}
          aria-invalid={wrong === 'name' || undefined}
        />
      </Field>
      <Step number={1} title={t('whatsapp.admin.winback.campaigns.step.who')}>
        <Segmented
          label={t('whatsapp.admin.winback.campaigns.step.who')}
          value={draft.segment}
          onChange={(segment) => onChange({ segment })}
          options={WINBACK_SEGMENTS.map((segment) => ({
            value: segment,
            label: t(`whatsapp.admin.winback.campaigns.segmentShort.${segment}`),
          }))}
        />
        <Hint>{t(`whatsapp.admin.winback.campaigns.segmentHint.${draft.segment}`)}</Hint>
        <div className="grid grid-cols-2 gap-3">
          {typed('minOrders', 'minOrdersText')}
          {typed('minSpent', 'minSpentText', 'decimal')}
        </div>
      </Step>
      <Step number={2} title={t('whatsapp.admin.winback.campaigns.step.when')}>
        <fieldset
          aria-label={t('whatsapp.admin.winback.campaigns.weekdays')}
          className="flex flex-wrap items-center gap-1.5"
        >
          {WEEKDAYS.map((day) => (
            <ToggleChip key={day} picked={draft.weekdays.includes(day)} onClick={() => toggleDay(day)}>
              {t(`whatsapp.admin.winback.campaigns.day.${day}`)}
            </ToggleChip>
          ))}
          {draft.weekdays.length === 0 && <Hint>{t('whatsapp.admin.winback.campaigns.everyDay')}</Hint>}
        </fieldset>
        <div className="grid grid-cols-3 items-end gap-3">
          <Field label={t('whatsapp.admin.winback.campaigns.hour')}>
            <Select
              size="sm"
              value={String(draft.sendHour)}
              onChange={(hour) => onChange({ sendHour: Number(hour) })}
            >
              <Options values={SEND_HOURS} text={hourLabel} />
            </Select>
          </Field>
          {typed('dailyCap', 'dailyCapText')}
          {typed('cooldown', 'cooldownText')}
        </div>
      </Step>
      <Step number={3} title={t('whatsapp.admin.winback.campaigns.step.gift')}>
        <SwitchRow
          label={t('whatsapp.admin.winback.campaigns.giftOn')}
          hint={t('whatsapp.admin.winback.campaigns.giftHint')}
          checked={draft.giftEnabled}
          onCheckedChange={(giftEnabled) => onChange({ giftEnabled })}
        />
        {draft.giftEnabled && (
          <>
            <Segmented
              label={t('whatsapp.admin.winback.campaigns.step.gift')}
              value={draft.giftKind}
              onChange={(giftKind) => onChange({ giftKind })}
              options={WINBACK_GIFT_KINDS.map((kind) => ({
                value: kind,
                label: t(`whatsapp.admin.winback.campaigns.giftKind.${kind}`),
              }))}
            />
            <div className="grid grid-cols-3 items-end gap-3">
              {draft.giftKind === 'percent' && typed('giftPercent', 'giftPercentText')}
              {draft.giftKind === 'amount' && typed('giftAmount', 'giftAmountText', 'decimal')}
              {typed('giftValidDays', 'giftValidDaysText')}
              {typed('giftMinBasket', 'giftMinBasketText', 'decimal')}
            </div>
          </>
        )}
      </Step>
      <Step number={4} title={t('whatsapp.admin.winback.campaigns.step.message')}>
        <Field
          label={t('whatsapp.admin.winback.campaigns.messageLabel')}
          hint={t('whatsapp.admin.winback.campaigns.placeholders')}
        >
          <TextArea
            rows={3}
            maxLength={WINBACK_TEMPLATE_MAX}
            value={draft.message}
            onChange={(message) => onChange({ message })}
            aria-invalid={wrong === 'message' || undefined}
          />
        </Field>
      </Step>
    </div>
  );
}

/**
 * Frames one numbered part of the form. The number comes from the caller, so adding or moving a
 * step means renumbering the ones after it.
 */
const Step = ({ number, title, children }: { number: number; title: string; children: ReactNode }) => (
  <section className="flex flex-col gap-2.5 border-t pt-3">
    <h3 className="flex items-center gap-2.5 text-lg font-semibold">
      <span className="text-dim">{number}</span>
      {title}
    </h3>
    {children}
  </section>
);
