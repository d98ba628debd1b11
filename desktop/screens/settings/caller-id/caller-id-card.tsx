import { useIsOwner } from '@screens/base/session';
import { Card, CardContent, CardDescription, CardHeader, CardTitle } from '@screens/kit/card';
import { CallerIdDevicesPanel } from '@screens/phone-order/device-keys/caller-id-devices-panel';
import { useTranslation } from 'react-i18next';

export function CallerIdCard({ serverUrl }: { serverUrl: string }) {
  const { t } = useTranslation();
  return (
    <Card>
      <CardHeader>
        <CardTitle>{t('settings.callerId.title')}</CardTitle>
        <CardDescription>{t('settings.callerId.hint')}</CardDescription>
      </CardHeader>
      <CardContent>
        <CallerIdDevicesPanel ownerOnly={!useIsOwner()} serverUrl={serverUrl} />
      </CardContent>
    </Card>
  );
}
