/*
 * Lets the owner tell the platform how many minutes to add to its delivery time, or that the store
 * is back to normal. Since the current state can't be read, the control shows only what was last
 * sent with success from here, and nothing chosen until then.
 */
import { Segmented } from '@screens/kit/segmented';
import { PLATFORM_STORE_MINUTES } from '@shared/records/integrations/store-controls';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Control } from './control';
import type { StoreProps } from './use-store';

/**
 * Can't be 0, which is the value of the normal option.
 */
const UNKNOWN = -1;

// The platform adds these minutes to its delivery time. It doesn't tell how busy it takes the store for.
export function BusyControl({ store, isLocked }: StoreProps) {
  const { t } = useTranslation();
  const [sent, setSent] = useState(UNKNOWN);

  // Zero means normal and goes out as { busy: false } without minutes; any other choice sends both
  // fields.
  async function choose(minutes: number) {
    const answer = await store.send({
      path: '/busy',
      body: minutes ? { busy: true, minutes } : { busy: false },
      done: minutes ? t('integrations.store.busyOn', { minutes }) : t('integrations.store.busyOff'),
      // There is no reading that could confirm the change, so the answer is no. The earlier choice
      // is cleared too, because it may no longer be what the platform has.
      check: async () => {
        setSent(UNKNOWN);
        return false;
      },
    });
    if (answer) setSent(minutes);
  }

  const label = t('integrations.store.busy');
  return (
    <Control label={label}>
      <Segmented
        label={label}
        options={[
          { value: 0, label: t('integrations.store.busyNormal') },
          ...PLATFORM_STORE_MINUTES.map((value) => ({ value, label: `+${value} dk` })),
        ]}
        value={sent}
        onChange={choose}
        disabled={isLocked}
      />
    </Control>
  );
}
