import { Card, CardContent, CardDescription, CardHeader, CardTitle } from '@screens/kit/card';
import { Field } from '@screens/kit/field';
import { TextInput } from '@screens/kit/text-input';
import { useTranslation } from 'react-i18next';

type ServerCardProps = { serverUrl: string; onChange: (serverUrl: string) => void };

export function ServerCard({ serverUrl, onChange }: ServerCardProps) {
  const { t } = useTranslation();
  return (
    <Card>
      <CardHeader>
        <CardTitle>{t('settings.server.title')}</CardTitle>
        <CardDescription>{t('settings.server.desc')}</CardDescription>
      </CardHeader>
      <CardContent>
        <Field label={t('settings.server.url')}>
          <TextInput
            type="url"
            placeholder={t('settings.server.urlPlaceholder')}
            value={serverUrl}
            onChange={onChange}
          />
        </Field>
      </CardContent>
    </Card>
  );
}
