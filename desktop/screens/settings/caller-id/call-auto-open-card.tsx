import { Card, CardContent, CardDescription, CardHeader, CardTitle } from '@screens/kit/card';
import { Field } from '@screens/kit/field';
import { Switch } from '@screens/kit/switch';
import { setCallAutoOpen, useCallAutoOpen } from '@screens/phone-order/calls/call-auto-open';
import { useTranslation } from 'react-i18next';

export function CallAutoOpenCard() {
  const { t } = useTranslation();
  return (
    <Card>
      <CardHeader>
        <CardTitle>{t('settings.callAutoOpen.title')}</CardTitle>
        <CardDescription>{t('settings.callAutoOpen.hint')}</CardDescription>
      </CardHeader>
      <CardContent>
        <Field inline label={t('settings.callAutoOpen.label')}>
          <Switch checked={useCallAutoOpen()} onCheckedChange={setCallAutoOpen} />
        </Field>
      </CardContent>
    </Card>
  );
}
