import { setInternetCheck, useInternetCheck } from '@screens/base/internet-check';
import { Card, CardContent, CardHeader, CardTitle } from '@screens/kit/card';
import { Field } from '@screens/kit/field';
import { Switch } from '@screens/kit/switch';
import { useTranslation } from 'react-i18next';

export function DevicePrefsCard() {
  const { t } = useTranslation();
  return (
    <Card>
      <CardHeader>
        <CardTitle>{t('settings.device.title')}</CardTitle>
      </CardHeader>
      <CardContent>
        <Field inline label={t('settings.device.internetCheck')}>
          <Switch checked={useInternetCheck()} onCheckedChange={setInternetCheck} />
        </Field>
      </CardContent>
    </Card>
  );
}
