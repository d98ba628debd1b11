/*
 * Shows whether the restaurant has a manager PIN and lets it be set, replaced or removed. The
 * state of the card decides which dialog is open, and both dialogs end in the same function, which
 * sends the request, settles what a lost answer means and, on success, drops the local unlock,
 * loads the settings again and closes the dialog. Whether a PIN exists is read from the restaurant
 * settings, never kept here. The PIN itself passes from the chooser straight into the request.
 */
import { apiRequest } from '@screens/base/api';
import { orDoneAnyway } from '@screens/base/done-anyway';
import { useErrorText } from '@screens/base/error-text';
import { loadRestaurantSettings, useRestaurantSettings } from '@screens/base/restaurant-settings';
import { useSend } from '@screens/base/use-send';
import { Button } from '@screens/kit/button';
import { Card, CardAction, CardDescription, CardHeader, CardTitle } from '@screens/kit/card';
import { Chip } from '@screens/kit/chip';
import { ConfirmModal } from '@screens/kit/confirm-modal';
import { Modal } from '@screens/kit/modal';
import { restaurantSettingsDtoSchema } from '@shared/domain/settings/restaurant-settings';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { ChoosePin } from '../pin/choose-pin';
import { clearManagerUnlock } from '../pin/manager-unlock';

type ManagerPinCardProps = { onError: (message: string) => void; onSaved: (message: string) => void };

// The PIN that locks the printer's settings at every till, for everybody.
export function ManagerPinCard({ onError, onSaved }: ManagerPinCardProps) {
  const { t } = useTranslation();
  const errorText = useErrorText();
  const settings = useRestaurantSettings();
  const { send, isBusy } = useSend((errorKey) => onError(errorText(errorKey)));
  // One value for both dialogs, so they can't be open together; null means neither is.
  const [asks, setAsks] = useState<'pin' | 'removal' | null>(null);
  // Also false while the settings are still loading. That is why the chip waits for them and the
  // button for setting a PIN stays disabled until they are there.
  const hasPin = settings?.hasManagerPin ?? false;

  async function change(method: 'PUT' | 'DELETE', done: 'saved' | 'removed', body?: { pin: string }) {
    // The check below compares with the state before the request. A first PIN turns false into
    // true, so settings that now say true prove it was stored. With a replacement both sides are
    // true, the check fails and the error stands.
    const sent = await apiRequest(method, '/restaurant/manager-pin', body);
    // The answer was lost, the change maybe not. Of a PIN that took another one's place nobody can tell.
    const answer = await orDoneAnyway(
      sent,
      '/restaurant/settings',
      restaurantSettingsDtoSchema,
      (now) => now.hasManagerPin !== hasPin,
    );
    if (answer.ok) {
      // Whoever was let in by the PIN before has to type the new one.
      clearManagerUnlock();
      // Awaited before the dialog closes, so the success message comes after the reload.
      await loadRestaurantSettings();
      setAsks(null);
      onSaved(t(`staffAccess.pin.${done}`));
    }
    // A failure is returned too, and the dialog stays open because it is closed above on success
    // alone.
    return answer;
  }

  return (
    <Card className="gap-0 py-0">
      <CardHeader className="px-4 py-2 xl:px-5">
        <CardTitle>{t('staffAccess.pin.title')}</CardTitle>
        <CardDescription>{t('staffAccess.pin.hint')}</CardDescription>
        <CardAction className="flex items-center gap-2 self-center">
          {settings && (
            <Chip tone={hasPin ? 'ok' : undefined} className="mr-2">
              {t(hasPin ? 'staffAccess.pin.active' : 'staffAccess.pin.none')}
            </Chip>
          )}
          {hasPin && (
            <Button variant="ghost" size="sm" disabled={isBusy('pin')} onClick={() => setAsks('removal')}>
              {t('staffAccess.pin.remove')}
            </Button>
          )}
          <Button
            variant="outline"
            size="sm"
            disabled={!settings || isBusy('pin')}
            onClick={() => setAsks('pin')}
          >
            {t(hasPin ? 'staffAccess.pin.change' : 'staffAccess.pin.set')}
          </Button>
        </CardAction>
      </CardHeader>
      {asks === 'pin' && (
        <Modal title={t('staffAccess.pin.newTitle')} onClose={() => setAsks(null)}>
          <ChoosePin
            first={{ label: t('staffAccess.pin.newTitle'), submitLabel: t('staffAccess.pin.next') }}
            again={{ label: t('staffAccess.pin.confirmTitle'), submitLabel: t('staffAccess.pin.submit') }}
            mismatch="staffAccess.pin.mismatch"
            onChoose={(pin) => change('PUT', 'saved', { pin })}
          />
        </Modal>
      )}
      {asks === 'removal' && (
        <ConfirmModal
          title={t('staffAccess.pin.removeTitle')}
          message={t('staffAccess.pin.removeBody')}
          confirmLabel={t('staffAccess.pin.remove')}
          danger
          pending={isBusy('pin')}
          onClose={() => setAsks(null)}
          onConfirm={() => send('pin', () => change('DELETE', 'removed'))}
        />
      )}
    </Card>
  );
}
