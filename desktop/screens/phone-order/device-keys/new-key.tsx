/*
 * Walks through making a device key: the button opens the question for a name, a successful answer
 * closes it, and the new key is then shown. The steps hang on two pieces of state, isNaming and
 * created, so each dialog is mounted only while its state is set. A failed try leaves the question
 * open with the refusal in it.
 */
import { apiRequest } from '@screens/base/api';
import { useErrorText } from '@screens/base/error-text';
import { useSend } from '@screens/base/use-send';
import { Button } from '@screens/kit/button';
import {
  type CallerIdDeviceCreated,
  callerIdDeviceCreatedSchema,
} from '@shared/domain/calls/caller-id-devices';
import { KeyRound } from 'lucide-react';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { KeyReady } from './key-ready';
import { NameDevice } from './name-device';

// The button, the question for the phone's name, and the key.
export function NewKey({ serverUrl, onMade }: { serverUrl: string; onMade: () => Promise<unknown> }) {
  const { t } = useTranslation();
  const errorText = useErrorText();
  const [isNaming, setNaming] = useState(false);
  // Kept here and not in the dialog, so closing the question without making a key leaves the typed
  // name for the next time.
  const [name, setName] = useState('');
  const [refusal, setRefusal] = useState<string | null>(null);
  const { send, isBusy } = useSend((errorKey) =>
    setRefusal(errorText(errorKey, 'settings.callerId.createFailed')),
  );
  const [created, setCreated] = useState<CallerIdDeviceCreated | null>(null);

  async function make() {
    const answer = await send(
      'make',
      () => apiRequest('POST', '/calls/devices', { name: name.trim() }),
      // A key that nobody has seen stands in the list, where it can be revoked.
      onMade,
    );
    if (!answer) return;
    // The body is checked against the schema before use. One that does not fit counts as a
    // failure, although the request itself went through.
    const made = callerIdDeviceCreatedSchema.safeParse(answer.body);
    if (!made.success) return setRefusal(t('settings.callerId.createFailed'));
    setNaming(false);
    setName('');
    setCreated(made.data);
  }

  function ask() {
    // A refusal from an earlier try would otherwise greet the next one.
    setRefusal(null);
    setNaming(true);
  }

  return (
    <>
      <Button variant="outline" size="sm" disabled={isBusy('make')} className="ml-auto" onClick={ask}>
        <KeyRound />
        {t('settings.callerId.newKey')}
      </Button>
      {isNaming && (
        <NameDevice
          name={name}
          onChange={setName}
          refusal={refusal}
          onMake={make}
          onClose={() => setNaming(false)}
        />
      )}
      {created && <KeyReady created={created} serverUrl={serverUrl} onClose={() => setCreated(null)} />}
    </>
  );
}
