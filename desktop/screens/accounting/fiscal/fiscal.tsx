import { useCloudRead } from '@screens/base/cloud-read';
import { useErrorText } from '@screens/base/error-text';
import { useIsOwner } from '@screens/base/session';
import { Card, CardTitle } from '@screens/kit/card';
import { ErrorBox } from '@screens/kit/error-box';
import { Toast } from '@screens/kit/toast';
import { useToast } from '@screens/kit/use-toast';
import { fiscalStateDtoSchema } from '@shared/records/fiscal/fiscal-register';
import { useTranslation } from 'react-i18next';
import { DeviceFacts } from './device-facts';
import { Pairing } from './pairing';

// The restaurant's link to its fiscal cash register.
export default function FiscalSettings() {
  const { t } = useTranslation();
  const errorText = useErrorText();
  const isOwner = useIsOwner();
  const { toast, showToast } = useToast();
  const { data: state, errorKey, replace } = useCloudRead('/fiscal/settings', fiscalStateDtoSchema);
  return (
    <main className="flex min-h-0 flex-1 flex-col gap-2 overflow-y-auto p-2 xl:gap-3 xl:p-4">
      <Card className="w-full max-w-190 gap-3 self-center p-4 xl:p-5">
        <CardTitle>{t('fiscal.deviceTitle')}</CardTitle>
        {state && <DeviceFacts {...state} />}
        {!state && errorKey && <ErrorBox>{errorText(errorKey, 'fiscal.errors.generic')}</ErrorBox>}
      </Card>
      {state && isOwner && <Pairing state={state} onChanged={replace} showToast={showToast} />}
      <Toast toast={toast} />
    </main>
  );
}
