/*
 * Shows the approval status of the winback template with what can be done about it: retry a failed
 * read, or submit a template that has no status yet. Everything it shows comes from the template
 * hook's result, and both buttons call back into that hook.
 */
import { templateTone } from '@core/winback/cloud-sending';
import { useErrorText } from '@screens/base/error-text';
import { Button } from '@screens/kit/button';
import { Chip } from '@screens/kit/chip';
import { Hint } from '@screens/kit/hint';
import { useTranslation } from 'react-i18next';
import { TemplateSample } from './template-sample';
import type { WinbackTemplate } from './use-winback-template';

// Where the message stands at Meta.
export function TemplateRow({
  template: { template, errorKey, refresh, submit, isSubmitting },
}: {
  /**
   * The prop is the hook's whole result, and its inner `template` is the record that was read,
   * hence the nested destructuring.
   */
  template: WinbackTemplate;
}) {
  const { t } = useTranslation();
  const errorText = useErrorText();
  // An error hides even a template read earlier, so chip, reason, submit button and sample vanish
  // together and leave the error with its retry. With neither error nor template, the "checking"
  // hint shows. A null status is labelled 'none', and the submit button appears just for that
  // status on a connected account.
  const known = errorKey ? null : template;
  return (
    <>
      <div className="flex min-h-8.5 flex-wrap items-center justify-between gap-2">
        <span className="text-sm font-medium">{t('whatsapp.admin.winback.sending.template.label')}</span>
        {known && (
          <Chip tone={templateTone(known.status)}>
            {t(`whatsapp.admin.winback.sending.template.status.${known.status ?? 'none'}`)}
          </Chip>
        )}
        {errorKey && (
          <Button variant="outline" size="xs" onClick={refresh}>
            {t('whatsapp.admin.winback.sending.template.retry')}
          </Button>
        )}
        {!known && !errorKey && <Hint>{t('whatsapp.admin.winback.sending.block.checking')}</Hint>}
      </div>
      {errorKey && (
        <Hint role="alert" className="text-err">
          {errorText(errorKey)}
        </Hint>
      )}
      {known?.rejectedReason && (
        <Hint>{t('whatsapp.admin.winback.sending.template.reason', { reason: known.rejectedReason })}</Hint>
      )}
      {known?.connected && known.status === null && (
        <Button variant="outline" size="sm" disabled={isSubmitting} onClick={submit}>
          {t(`whatsapp.admin.winback.sending.template.${isSubmitting ? 'submitting' : 'submit'}`)}
        </Button>
      )}
      {known && <TemplateSample />}
    </>
  );
}
