/*
 * Draws the settings of the automatic order messages: a master switch, one switch per kind with
 * its template status, and a preview of one kind. The switches change the draft in `state` through
 * `update`, and `SaveBar` works on that same draft. The template status comes separately from
 * `useMessageTemplates` and goes down to `ActionRow` and `StatusChip`, so a failed status read
 * doesn't keep the switches from working. Until there is a draft, only `AwaitedSettings` is drawn.
 */
import { canSubmit, messageStatus, rejectionOf, sampleMessage } from '@core/whatsapp/order-message-templates';
import { useErrorText } from '@screens/base/error-text';
import { useRestaurantName } from '@screens/base/restaurant-name';
import type { ShowToast } from '@screens/base/show-toast';
import { Button } from '@screens/kit/button';
import { Card, CardTitle } from '@screens/kit/card';
import { Chip } from '@screens/kit/chip';
import { classes } from '@screens/kit/classes';
import { Hint } from '@screens/kit/hint';
import { AwaitedSettings } from '@screens/kit/settings-draft/awaited-settings';
import { SaveBar } from '@screens/kit/settings-draft/save-bar';
import type { SettingsDraft } from '@screens/kit/settings-draft/use-settings-draft';
import { Switch } from '@screens/kit/switch';
import {
  ORDER_MESSAGE_APPROACH_RADIUS_M,
  ORDER_MESSAGE_BUTTONS,
  ORDER_MESSAGE_FOOTER,
  ORDER_MESSAGE_KINDS,
  ORDER_MESSAGE_SWITCH,
  type OrderMessageKind,
  type OrderMessages,
  orderMessageEnabled,
} from '@shared/records/whatsapp/order-messages';
import { Link2 } from 'lucide-react';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { type MessageTemplates, useMessageTemplates } from './use-message-templates';

type OrderMessagesTabProps = {
  // Over `MESSAGES_SPEC`. The screen around this tab holds it.
  state: SettingsDraft<OrderMessages>;
  /**
   * Disables the switches and hides both the save bar and the submit button. Retrying a failed
   * read and opening the connection stay possible.
   */
  readOnly: boolean;
  showToast: ShowToast;
  onOpenConnection: () => void;
};

// What the cloud writes to customers while their order is on its way.
export function OrderMessagesTab({ state, readOnly, showToast, onOpenConnection }: OrderMessagesTabProps) {
  const { t } = useTranslation();
  const templates = useMessageTemplates(showToast);
  // Null until staff click a kind.
  const [chosen, setChosen] = useState<OrderMessageKind | null>(null);
  const { draft, update } = state;
  // Has to stay below the hooks: React needs them to run in the same order at every draw, with or
  // without a draft.
  if (!draft) return <AwaitedSettings />;
  // What Meta refused needs a look first.
  const rejected = ORDER_MESSAGE_KINDS.find((each) => templates.state && rejectionOf(templates.state, each));
  // A click comes first, then the first refused kind in the order of `ORDER_MESSAGE_KINDS`, then
  // RECEIVED. As long as nothing was clicked, the preview can therefore move to a refused kind
  // when the status arrives; after a click it stays where it is.
  const kind = chosen ?? rejected ?? 'RECEIVED';
  const master = t('whatsapp.admin.messages.master');

  return (
    <>
      <div className="grid items-start gap-2 min-[900px]:grid-cols-[minmax(0,1fr)_380px] xl:max-w-300 xl:gap-3">
        <div className="flex flex-col gap-2 xl:gap-3">
          <Card className="gap-2 px-4 py-3">
            <div className="flex items-center justify-between gap-3">
              <CardTitle>{master}</CardTitle>
              <Switch
                aria-label={master}
                checked={draft.enabled}
                disabled={readOnly}
                onCheckedChange={(enabled) => update((known) => ({ ...known, enabled }))}
              />
            </div>
            <ActionRow templates={templates} readOnly={readOnly} onOpenConnection={onOpenConnection} />
          </Card>
          <Card className="gap-0 overflow-hidden py-0">
            <h2 className="sr-only">{t('whatsapp.admin.messages.listTitle')}</h2>
            {ORDER_MESSAGE_KINDS.map((each) => (
              <div
                key={each}
                className="flex min-h-13 items-center gap-3 border-t pr-4 first-of-type:border-t-0 has-aria-pressed:bg-accent-wash"
              >
                <button
                  type="button"
                  aria-pressed={each === kind || undefined}
                  onClick={() => setChosen(each)}
                  className="min-h-13 flex-1 px-4 text-left text-base font-medium -outline-offset-2"
                >
                  {t(`whatsapp.admin.messages.kind.${each}`)}
                  {each === 'APPROACHING' && (
                    <span className="ml-2 text-sm font-normal text-dim">
                      {t('whatsapp.admin.messages.radius', { meters: ORDER_MESSAGE_APPROACH_RADIUS_M })}
                    </span>
                  )}
                </button>
                <StatusChip kind={each} templates={templates} />
                <Switch
                  aria-label={t(`whatsapp.admin.messages.kind.${each}`)}
                  checked={draft[ORDER_MESSAGE_SWITCH[each]]}
                  disabled={readOnly || !draft.enabled}
                  onCheckedChange={(isOn) =>
                    update((known) => ({ ...known, [ORDER_MESSAGE_SWITCH[each]]: isOn }))
                  }
                />
              </div>
            ))}
          </Card>
        </div>
        <MessagePreview
          kind={kind}
          isOn={orderMessageEnabled(draft, kind)}
          reason={templates.state && rejectionOf(templates.state, kind)}
        />
      </div>
      {!readOnly && <SaveBar state={state} label={t('whatsapp.admin.tabs.messages')} />}
    </>
  );
}

/**
 * Takes the whole result of `useMessageTemplates`, since the row needs its error, its state and
 * its actions together.
 */
type ActionRowProps = { templates: MessageTemplates; readOnly: boolean; onOpenConnection: () => void };

// The one thing that is to be done before messages can go out.
function ActionRow({ templates, readOnly, onOpenConnection }: ActionRowProps) {
  const { t } = useTranslation();
  const errorText = useErrorText();
  const { state, errorKey, retry, submit, isSubmitting } = templates;
  // Shared by the three buttons. `as const` keeps the values as literal types instead of widening
  // them to plain strings.
  const look = { variant: 'outline', size: 'sm', className: 'self-start' } as const;
  // The checks run in the order in which things block each other: a failed read, a read on its
  // way, a missing connection, and last the submission. The first that applies decides, so at most
  // one button shows.
  if (errorKey) {
    return (
      <>
        <Hint role="alert" className="text-err">
          {errorText(errorKey)}
        </Hint>
        <Button {...look} onClick={retry}>
          {t('whatsapp.admin.messages.retry')}
        </Button>
      </>
    );
  }
  // No error and no state means that the read is still on its way. The row stays empty, since the
  // chips in the list already say so.
  if (!state) return null;
  if (!state.connected) {
    return (
      <Button {...look} onClick={onOpenConnection}>
        {t('whatsapp.inbox.openConnection')}
      </Button>
    );
  }
  // Submitting changes something in the cloud, so it is closed to read-only staff; the steps above
  // are not.
  if (readOnly || !canSubmit(state)) return null;
  return (
    <Button {...look} disabled={isSubmitting} onClick={submit}>
      {t(`whatsapp.admin.messages.${isSubmitting ? 'submitting' : 'submit'}`)}
    </Button>
  );
}

/**
 * After a failed read there is no chip, as `ActionRow` tells the error once for all kinds. No
 * state without an error means that the answer is still awaited. The order matters: checked the
 * other way round, a failed read would show as checking for good.
 */
function StatusChip({ kind, templates }: { kind: OrderMessageKind; templates: MessageTemplates }) {
  const { t } = useTranslation();
  if (templates.errorKey) return null;
  if (!templates.state) {
    return <span className="text-sm text-dim">{t('whatsapp.admin.messages.status.checking')}</span>;
  }
  const { tone, labelKey } = messageStatus(templates.state, kind);
  return <Chip tone={tone}>{t(labelKey)}</Chip>;
}

/**
 * `isOn` follows the draft, so the preview changes with a switch before anything is saved.
 * `reason` is null when there is no refusal, and also while the status isn't known yet.
 */
type MessagePreviewProps = { kind: OrderMessageKind; isOn: boolean; reason: string | null };

/**
 * Fills the text with a translated sample name and the restaurant's name. The footer and the
 * button label come from shared constants and don't pass through `t`, so they don't change with
 * the language of the app. A message that is switched off is still shown, but with a border and
 * dimmed instead of filled.
 */
function MessagePreview({ kind, isOn, reason }: MessagePreviewProps) {
  const { t } = useTranslation();
  const restaurantName = useRestaurantName();
  const sampleName = t('whatsapp.admin.winback.message.sampleName');
  return (
    <Card className="gap-3 px-4 py-3">
      <CardTitle>{t(`whatsapp.admin.messages.kind.${kind}`)}</CardTitle>
      <div className={classes('rounded-card rounded-tl-none', isOn ? 'bg-wash' : 'border text-dim')}>
        <p className="px-4 pt-3">{sampleMessage(kind, sampleName, restaurantName)}</p>
        <p className="px-4 pt-1 pb-3 text-xs text-dim">{ORDER_MESSAGE_FOOTER}</p>
        <ul aria-label={t('whatsapp.admin.messages.buttons')} className="border-t">
          <li
            className={classes(
              'flex min-h-11 items-center justify-center gap-2 font-medium',
              isOn && 'text-accent',
            )}
          >
            <Link2 aria-hidden />
            {ORDER_MESSAGE_BUTTONS[kind]}
          </li>
        </ul>
      </div>
      {reason && <Hint>{t('whatsapp.admin.messages.reason', { reason })}</Hint>}
    </Card>
  );
}
