/*
 * Two buttons that start and stop the restaurant's own couriers on the platform. Starting is sent
 * at once, while stopping first goes through a dialog that asks for a duration. Both buttons are
 * offered whatever the present state is.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Control, Tool } from './control';
import { type Duration, PauseDialog } from './pause-dialog';
import type { StoreProps } from './use-store';

// Whether the restaurant's own couriers deliver for the platform.
export function CourierControl({ store, label, isLocked }: StoreProps) {
  const { t } = useTranslation();
  const [isStopping, setIsStopping] = useState(false);
  const { send, checkInfo } = store;

  // Couriers seen as available are enough here, whatever they were before: the wanted state has
  // been reached.
  const start = () =>
    send({
      path: '/courier',
      body: { enabled: true },
      done: t('integrations.store.courierOn'),
      check: checkInfo((now) => now.courierAvailable === true),
    });

  // A duration of 0 spreads to nothing, so the body is just { enabled: false }; any other adds its
  // minutes. The check also asks that the couriers were available before. If they were already
  // off, finding them off now wouldn't show that this request, with its duration, was taken.
  async function stop(minutes: Duration) {
    const stopped = await send({
      path: '/courier',
      body: { enabled: false, ...(minutes && { minutes }) },
      done: minutes ? t('integrations.store.courierOffFor', { minutes }) : t('integrations.store.courierOff'),
      check: checkInfo((now, before) => before?.courierAvailable === true && now.courierAvailable === false),
    });
    // After a failure the dialog stays open, so the owner can try again or cancel.
    if (stopped) setIsStopping(false);
  }

  return (
    <Control label={t('integrations.store.courier')}>
      <Tool disabled={isLocked} onClick={start}>
        {t('integrations.store.courierEnable')}
      </Tool>
      <Tool disabled={isLocked} onClick={() => setIsStopping(true)}>
        {t('integrations.store.courierDisable')}
      </Tool>
      <PauseDialog
        open={isStopping}
        title={t('integrations.store.courierOffTitle', { name: label })}
        message={t('integrations.store.courierOffBody')}
        confirmLabel={t('integrations.store.courierDisable')}
        isTimed
        isLocked={isLocked}
        onConfirm={stop}
        onClose={() => setIsStopping(false)}
      />
    </Control>
  );
}
