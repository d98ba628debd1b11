/*
 * Shows one field for the server's address and hands each change straight to the caller, without
 * checking or storing it, so a half-typed address reaches onChange too.
 */
import { Field } from '@screens/kit/field';
import { SettingsCard } from '@screens/kit/settings-card';
import { TextInput } from '@screens/kit/text-input';
import { useTranslation } from 'react-i18next';

/**
 * The field shows serverUrl, so the caller has to pass the changed text back in.
 */
type ServerCardProps = { serverUrl: string; onChange: (serverUrl: string) => void };

export function ServerCard({ serverUrl, onChange }: ServerCardProps) {
  const { t } = useTranslation();
  return (
    <SettingsCard title={t('settings.server.title')} description={t('settings.server.desc')}>
      <div className="py-2.5">
        <Field label={t('settings.server.url')}>
          <TextInput
            size="sm"
            type="url"
            placeholder={t('settings.server.urlPlaceholder')}
            value={serverUrl}
            onChange={onChange}
          />
        </Field>
      </div>
    </SettingsCard>
  );
}
