/*
 * Two controls that send times in minutes to the platform: one for preparation, one for the range
 * of delivery. Each keeps its choice in local state, and nothing goes out until its button is
 * pressed. They differ in what they know: the preparation time starts from the store's info and
 * can be checked against it, the delivery range does neither.
 */
import { DELIVERY_MAX, DELIVERY_MIN, PREP_MINUTE_CHOICES, prepMinutesOf } from '@core/platforms/store-panel';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Control, MinutesSelect, Tool } from './control';
import type { StoreProps } from './use-store';

export function PrepTimeControl({ store, isLocked }: StoreProps) {
  const { t } = useTranslation();
  const { info, send, checkInfo } = store;
  // Null: nobody has chosen yet, so the platform's own time stands there.
  const [picked, setPicked] = useState<number | null>(null);
  // A choice of 20 stays, whatever the info says later, since picked never goes back to null.
  // Until then the value follows each new reading.
  const minutes = picked ?? prepMinutesOf(info);
  const label = t('integrations.store.prepTime');
  return (
    <Control label={label}>
      <MinutesSelect
        label={label}
        choices={PREP_MINUTE_CHOICES}
        value={minutes}
        onChange={setPicked}
        disabled={isLocked}
      />
      <Tool
        disabled={isLocked}
        onClick={() =>
          send({
            path: '/prep-time',
            body: { minutes },
            done: t('integrations.store.prepSet', { minutes }),
            check: checkInfo((now) => now.prepMinutes === minutes),
          })
        }
      >
        {t('integrations.store.prepSend')}
      </Tool>
    </Control>
  );
}

/**
 * Sends without a check of its own, so the default one applies: after a lost answer the info is
 * read again, but the action still counts as failed.
 */
export function DeliveryTimeControl({ store, isLocked }: StoreProps) {
  const { t } = useTranslation();
  // Fixed starting values, not the platform's present range. 30 to 45 can be sent as it is; 45 to
  // 45 can't, since the button needs min below max.
  const [min, setMin] = useState(30);
  const [max, setMax] = useState(45);
  return (
    <Control label={t('integrations.store.deliveryTime')} hint={t('integrations.store.deliveryHint')}>
      <MinutesSelect
        label={t('integrations.store.deliveryMin')}
        choices={DELIVERY_MIN}
        value={min}
        onChange={setMin}
        disabled={isLocked}
      />
      –
      <MinutesSelect
        label={t('integrations.store.deliveryMax')}
        choices={DELIVERY_MAX}
        value={max}
        onChange={setMax}
        disabled={isLocked}
      />
      <Tool
        disabled={isLocked || min >= max}
        onClick={() =>
          store.send({
            path: '/delivery-time',
            body: { min, max },
            done: t('integrations.store.deliverySet', { min, max }),
          })
        }
      >
        {t('integrations.store.deliverySend')}
      </Tool>
    </Control>
  );
}
