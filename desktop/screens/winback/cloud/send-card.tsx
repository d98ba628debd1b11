/*
 * Shows the card for cloud sending: the automation switch with its state, today's cost, the run
 * button, the settings fields and the template row. The cloud state inside `template` steers most
 * of it, through helpers that return translation keys with values. Setting changes, the switch
 * included, leave through the one `onChange`, and the run button just calls `onRunNow`.
 */
import { automationSwitch, cloudReason, isUnconnected, todayCost } from '@core/winback/cloud-sending';
import type { WinbackDraft } from '@core/winback/settings-draft';
import { localeOf } from '@screens/base/format';
import { Button } from '@screens/kit/button';
import { Card, CardTitle } from '@screens/kit/card';
import { Field } from '@screens/kit/field';
import { Hint } from '@screens/kit/hint';
import { StatusDot } from '@screens/kit/status-dot';
import { Switch } from '@screens/kit/switch';
import type { WinbackQueueDto } from '@shared/records/winback/winback-lists';
import { useId } from 'react';
import { useTranslation } from 'react-i18next';
import { AutomationFields, type AutomationFieldsProps } from './automation-fields';
import { TemplateRow } from './template-row';
import type { WinbackTemplate } from './use-winback-template';

/**
 * Takes in the props of `AutomationFields`, which the component gathers as `fields` and passes on
 * whole. A prop added there thus becomes required here and needs no wiring in between.
 */
type SendCardProps = AutomationFieldsProps & {
  template: WinbackTemplate;
  /**
   * Null leaves out the cost line.
   */
  queue: WinbackQueueDto | null;
  // A run is under way.
  isRunning: boolean;
  isBusy: boolean;
  onRunNow: () => void;
};

// What the cloud sends by itself, every day or now.
export function SendCard({ template, queue, isRunning, isBusy, onRunNow, ...fields }: SendCardProps) {
  const { t, i18n } = useTranslation();
  // Ties the hint to the switch for screen readers. It is set on the switch just when a reason is
  // rendered, so the reference has a target.
  const reasonId = useId();
  const { cloud } = template;
  const { automation } = fields.draft;
  const { state, tone, disabled } = automationSwitch(automation, cloud);
  const reason = cloudReason(cloud);
  // Uses the cap text of the draft, so the figure follows the typing before anything is saved.
  // Unless the cloud is ready and the queue is there, this is falsy and no line appears.
  const cost =
    cloud.kind === 'ready' && queue && todayCost(queue, automation.dailyCapText, localeOf(i18n.language));
  // Edits the draft like the other fields do and leaves the typed texts in `automation` as they
  // are.
  const changeAutomation = (enabled: boolean) =>
    fields.onChange((draft: WinbackDraft) => ({ ...draft, automation: { ...draft.automation, enabled } }));

  return (
    <Card className="gap-2.5 px-4 py-3">
      <CardTitle>{t('whatsapp.admin.winback.sending.title')}</CardTitle>
      <div className="flex flex-col gap-1">
        <Field
          inline
          label={
            <span className="flex flex-wrap items-center justify-between gap-x-3">
              {t('whatsapp.admin.winback.sending.auto')}
              <span className="flex items-center gap-2 font-normal">
                <StatusDot tone={tone} className="size-2" />
                {t(state.key, state.values)}
              </span>
            </span>
          }
        >
          <Switch
            checked={automation.enabled}
            disabled={disabled}
            onCheckedChange={changeAutomation}
            aria-describedby={reason ? reasonId : undefined}
          />
        </Field>
        {reason && <Hint id={reasonId}>{t(reason.key, reason.values)}</Hint>}
      </div>
      {cost && <p className="text-sm text-dim">{t(cost.key, cost.values)}</p>}
      <Button disabled={isRunning || isBusy || cloud.kind === 'loading'} onClick={onRunNow}>
        {t(`whatsapp.admin.winback.sending.${isRunning ? 'running' : 'runNow'}`)}
      </Button>
      <hr />
      <AutomationFields {...fields} />
      <hr />
      {!isUnconnected(cloud) && <TemplateRow template={template} />}
      <Hint>
        {t(`whatsapp.admin.winback.sending.${isUnconnected(cloud) ? 'notConnected' : 'buttonsNote'}`)}
      </Hint>
    </Card>
  );
}
