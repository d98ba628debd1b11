/*
 * Shows the state of the fiscal device and, to an owner, the card that changes it. One read feeds
 * both, and a state that comes back from a change replaces the data of that read, so the facts and
 * the pairing card move on together.
 */
import { useCloudRead } from '@screens/base/cloud-read';
import { useErrorText } from '@screens/base/error-text';
import { useIsOwner } from '@screens/base/session';
import { Card, CardTitle } from '@screens/kit/card';
import { ErrorBox } from '@screens/kit/error-box';
import { ScrollingMain } from '@screens/kit/scrolling-main';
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
  // The error box needs an error and no state at all: while there is a state, its facts stay on
  // screen even if `errorKey` is set.
  const { data: state, errorKey, replace } = useCloudRead('/fiscal/settings', fiscalStateDtoSchema);
  return (
    <ScrollingMain>
      <Card className="w-full max-w-190 gap-3 self-center p-4 xl:p-5">
        <CardTitle>{t('fiscal.deviceTitle')}</CardTitle>
        {state && <DeviceFacts {...state} />}
        {!state && errorKey && <ErrorBox>{errorText(errorKey, 'fiscal.errors.generic')}</ErrorBox>}
      </Card>
      {state && isOwner && <Pairing state={state} onChanged={replace} showToast={showToast} />}
      <Toast toast={toast} />
    </ScrollingMain>
  );
}
