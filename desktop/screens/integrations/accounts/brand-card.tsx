/*
 * Draws one brand account as a form, with state chips, editable fields, a store band holding the
 * pricing, and buttons to remove and save. It keeps no state of its own: typing goes up through
 * onEdit and comes back in form. Whether there is something to save is worked out on each render
 * with the same brandPatch that the parent uses for its request, so button and request agree.
 */
import { type BrandForm, brandPatch } from '@core/platforms/brand-forms';
import { Chip } from '@screens/kit/chip';
import { Form, SubmitButton } from '@screens/kit/form';
import { IconButton } from '@screens/kit/icon-button';
import type { PlatformAccountDto } from '@shared/records/integrations/platform-accounts';
import { Trash2 } from 'lucide-react';
import { useTranslation } from 'react-i18next';
import { PlatformPricing } from '../pricing/platform-pricing';
import { StoreBand } from '../store/store-band';
import type { Integrations } from '../use-integrations';
import { BrandFields } from './brand-fields';

type BrandCardProps = {
  account: PlatformAccountDto;
  /**
   * The stored account with unsaved edits already on top.
   */
  form: BrandForm;
  integrations: Integrations;
  /**
   * Takes the changed fields alone. The parent merges them one level deep, so credentials must
   * come as a whole object.
   */
  onEdit: (changes: Partial<BrandForm>) => void;
  onSave: () => Promise<unknown>;
  /**
   * Only asks for removal; the parent deletes after a confirmation.
   */
  onRemove: () => void;
};

/**
 * The heading shows the stored label and not the typed one, so it changes only when the account
 * does. ownerOnly locks the fields and both footer buttons, while isBusy locks just those buttons,
 * so typing can go on during a request.
 */
export function BrandCard({ account, form, integrations, onEdit, onSave, onRemove }: BrandCardProps) {
  const { t } = useTranslation();
  const { isBusy, ownerOnly } = integrations;
  const { platform, label, active, hasCredentials } = account;
  // No field in the patch means nothing to save, which leaves the save button outlined and
  // disabled.
  const isChanged = Object.keys(brandPatch(account, form)).length > 0;
  return (
    <Form onSubmit={onSave} aria-label={label} className="gap-0 rounded-card border bg-panel shadow-card">
      <header className="flex items-start gap-2 px-4 pt-2 xl:pt-3">
        <div className="min-w-0 flex-1">
          <h3 className="truncate text-lg font-semibold">{label}</h3>
          <p className="text-sm text-dim">
            {t(`integrations.accounts.${hasCredentials ? 'credentialsSaved' : 'credentialsNone'}`)}
          </p>
        </div>
        <Chip tone={active ? 'ok' : 'neutral'}>
          {t(`integrations.health.${active ? 'active' : 'inactive'}`)}
        </Chip>
        <Chip tone={hasCredentials ? 'ok' : 'warn'}>
          {t(`integrations.health.${hasCredentials ? 'credentialsSaved' : 'credentialsMissing'}`)}
        </Chip>
      </header>
      <div className="grid grid-cols-[repeat(auto-fit,minmax(240px,1fr))] items-end gap-x-3 gap-y-2 px-4 pt-2 pb-3 xl:gap-y-3 xl:pt-3">
        <BrandFields
          platform={platform}
          form={form}
          onEdit={onEdit}
          disabled={ownerOnly}
          hasCredentials={hasCredentials}
        />
      </div>
      <StoreBand account={account} presses={integrations.presses} ownerOnly={ownerOnly}>
        <PlatformPricing account={account} presses={integrations.presses} disabled={ownerOnly} />
      </StoreBand>
      <footer className="flex items-center justify-between border-t px-4 py-2">
        <IconButton
          label={t('integrations.accounts.remove')}
          disabled={isBusy || ownerOnly}
          onClick={onRemove}
          className="-ml-2 [&_.lucide]:text-err"
        >
          <Trash2 />
        </IconButton>
        <SubmitButton
          size="sm"
          variant={isChanged ? 'default' : 'outline'}
          disabled={!isChanged || isBusy || ownerOnly}
        >
          {t('common.save')}
        </SubmitButton>
      </footer>
    </Form>
  );
}
