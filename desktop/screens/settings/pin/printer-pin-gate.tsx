import { loadRestaurantSettings } from '@screens/base/restaurant-settings';
import { useRunOnce } from '@screens/base/run-once';
import { Card, CardContent } from '@screens/kit/card';
import { type ReactNode, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { type PinVerdict, verifyManagerPin } from './manager-pin';
import { isManagerUnlocked } from './manager-unlock';
import { PinPad } from './pin-pad';

// Shows the printer settings to whoever knows the manager PIN, if the restaurant has one.
export function PrinterPinGate({ hasPin, children }: { hasPin: boolean; children: ReactNode }) {
  const { t } = useTranslation();
  const { run, isBusy } = useRunOnce();
  const [refusal, setRefusal] = useState<PinVerdict | null>(null);
  // Whoever is at work here isn't locked out before he leaves.
  const [isOpen, setIsOpen] = useState(() => isManagerUnlocked(Date.now()));

  if (!hasPin || isOpen) return children;

  async function verify(pin: string) {
    const verdict = await run('verify', () => verifyManagerPin(pin));
    if (verdict?.kind === 'ok') setIsOpen(true);
    // The PIN was taken away elsewhere. The settings themselves must say so before the gate opens.
    else if (verdict?.kind === 'notSet') loadRestaurantSettings();
    else if (verdict) setRefusal(verdict);
  }

  function refusalText(): string | null {
    if (refusal?.kind === 'wrong') return t('staffAccess.pin.wrong', { count: refusal.attemptsLeft });
    if (refusal?.kind === 'locked') return t('staffAccess.pin.locked', { minutes: refusal.minutes });
    return refusal?.kind === 'error' ? t('staffAccess.pin.error') : null;
  }

  return (
    <Card>
      <CardContent>
        <PinPad
          label={t('staffAccess.pin.enter')}
          submitLabel={t('staffAccess.pin.submit')}
          busy={isBusy('verify')}
          error={refusalText()}
          resetKey={refusal}
          onSubmit={verify}
        />
      </CardContent>
    </Card>
  );
}
