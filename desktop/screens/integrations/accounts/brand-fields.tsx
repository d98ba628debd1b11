/*
 * Renders the inputs of a brand: its name, its restaurant id and a field for each credential of
 * the platform. Both the card of a stored brand and the dialog for a new one use it. Values come
 * from form, and each change goes out through onEdit as a partial form for the caller to merge.
 */
import type { BrandForm } from '@core/platforms/brand-forms';
import { CREDENTIAL_FIELDS } from '@core/platforms/credentials';
import { Field } from '@screens/kit/field';
import { PasswordInput } from '@screens/kit/password-input';
import { TextInput } from '@screens/kit/text-input';
import type { Platform } from '@shared/domain/vocabulary/enumerations';
import { useTranslation } from 'react-i18next';

type BrandFieldsProps = {
  platform: Platform;
  form: BrandForm;
  onEdit: (changes: Partial<BrandForm>) => void;
  disabled?: boolean;
  // Keys are stored already; what is typed takes their place.
  hasCredentials?: boolean;
  /**
   * Set for a brand being created: the name gets the focus and a placeholder.
   */
  isNew?: boolean;
};

export function BrandFields({
  platform,
  form,
  onEdit,
  disabled = false,
  hasCredentials = false,
  isNew = false,
}: BrandFieldsProps) {
  const { t } = useTranslation();
  // Spread first into each input, so a later prop can override it, as secrets do with
  // autoComplete.
  const given = { size: 'sm', disabled, autoComplete: 'off' } as const;
  return (
    <>
      <Field label={t('integrations.accounts.brandName')}>
        <TextInput
          {...given}
          autoFocus={isNew}
          placeholder={isNew ? t('integrations.accounts.brandNamePlaceholder') : undefined}
          value={form.label}
          onChange={(label) => onEdit({ label })}
        />
      </Field>
      <Field
        label={t(
          platform === 'TRENDYOL'
            ? 'integrations.accounts.externalRestaurantIdFor.TRENDYOL'
            : 'integrations.accounts.externalRestaurantId',
        )}
      >
        <TextInput
          {...given}
          value={form.externalRestaurantId}
          onChange={(externalRestaurantId) => onEdit({ externalRestaurantId })}
        />
      </Field>
      {CREDENTIAL_FIELDS[platform].map(({ key, isSecret }) => {
        // The dots for a secret are a placeholder, so the value stays empty until something is
        // typed. Each change copies the other credentials, since callers merge one level deep and
        // would lose them.
        const Input = isSecret ? PasswordInput : TextInput;
        return (
          <Field key={key} label={t(`integrations.credentials.${key}`)}>
            <Input
              {...given}
              autoComplete={isSecret ? 'new-password' : 'off'}
              placeholder={isSecret && hasCredentials ? '••••••••' : undefined}
              value={form.credentials[key] ?? ''}
              onChange={(value) => onEdit({ credentials: { ...form.credentials, [key]: value } })}
            />
          </Field>
        );
      })}
    </>
  );
}
