/*
 * Lists the payment methods of a store and lets the owner add them or turn them on and off, for
 * each sales channel where the platform tells them apart. The outer component remembers the
 * channel, while the inner one exists only when the dialog is open and does the reading and
 * sending. All writes share one lock. A success is shown in the list at once, and adding a method
 * also reads the list again.
 */
import { readCloudOrNull } from '@screens/base/cloud-read';
import { Modal } from '@screens/kit/modal';
import { Segmented } from '@screens/kit/segmented';
import {
  PLATFORM_SALES_CHANNELS,
  type PlatformSalesChannel,
} from '@shared/records/integrations/store-controls';
import {
  type PlatformPaymentMethod,
  platformPaymentMethodsSchema,
} from '@shared/records/integrations/store-details';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StoreList } from '../store-list';
import { useStoreReading } from '../store-reading';
import type { StoreDialogProps, StoreProps } from '../use-store';
import { PaymentMethodRow } from './payment-method-row';

/**
 * Also the name of the lock. It leaves out the channel, so a write locks the list whichever
 * channel is shown.
 */
const PATH = '/payment-methods';

type PaymentMethodsDialogProps = StoreDialogProps & Pick<StoreProps, 'can'> & { open: boolean };

// How customers may pay on the platform. The sales channel that was chosen last is shown again.
export function PaymentMethodsDialog({ open, ...dialog }: PaymentMethodsDialogProps) {
  // Kept out here because the inner component is unmounted on closing and would forget it.
  const [channel, setChannel] = useState<PlatformSalesChannel>('DELIVERY');
  return open && <PaymentMethods {...dialog} channel={channel} onChannel={setChannel} />;
}

type PaymentMethodsProps = Omit<PaymentMethodsDialogProps, 'open'> & {
  channel: PlatformSalesChannel;
  onChannel: (channel: PlatformSalesChannel) => void;
};

function PaymentMethods({ store, label, can, channel, onChannel, onClose }: PaymentMethodsProps) {
  const { t } = useTranslation();
  // Only a platform with sales channels gets the query, as in /payment-methods?channel=DELIVERY.
  // The check reads this same address, so it compares within the channel on screen.
  const listPath = can.salesChannels ? `${PATH}?channel=${channel}` : PATH;
  const { data, replace, refresh } = useStoreReading(store, listPath, platformPaymentMethodsSchema, onClose);
  const isLocked = store.isBusy(PATH);
  const channelName = (each: PlatformSalesChannel) => t(`integrations.store.channel.${each}`);
  const pathOf = ({ id }: PlatformPaymentMethod) => `${PATH}/${encodeURIComponent(id)}`;

  // Changes one row of the list on screen, so that it needn't wait for a reading. Does nothing
  // before the first data.
  const show = ({ id }: PlatformPaymentMethod, active: boolean) =>
    data && replace({ methods: data.methods.map((each) => (each.id === id ? { ...each, active } : each)) });

  // The check for both adding and turning. A good reading replaces the list even when the method
  // isn't in the wanted state, because it is newer than what is shown. A failed reading, or a
  // method missing from it, counts as no.
  async function isNow({ id }: PlatformPaymentMethod, active: boolean) {
    const now = await readCloudOrNull(store.base + listPath, platformPaymentMethodsSchema);
    if (now) replace(now);
    return now?.methods.some((method) => method.id === id && method.active === active) ?? false;
  }

  async function add(method: PlatformPaymentMethod) {
    const added = await store.send({
      path: pathOf(method),
      lock: PATH,
      done: t('integrations.store.paymentAdded', { name: method.name }),
      check: () => isNow(method, true),
    });
    // After a failure the row stays as it is. After a success it turns on first and the full
    // reading follows, so the owner sees the result without waiting.
    if (!added) return;
    show(method, true);
    await refresh();
  }

  // With sales channels the switch holds for one channel only, so the channel goes into the body
  // and into the message as well.
  async function turn(method: PlatformPaymentMethod, active: boolean) {
    const name = can.salesChannels ? `${method.name} · ${channelName(channel)}` : method.name;
    const turned = await store.send({
      method: 'PUT',
      path: pathOf(method),
      lock: PATH,
      body: { active, ...(can.salesChannels && { channel }) },
      done: t(`integrations.store.${active ? 'paymentOn' : 'paymentOff'}`, { name }),
      check: () => isNow(method, active),
    });
    if (turned) show(method, active);
  }

  // The channel can't be changed during a write or before there is data.
  return (
    <Modal title={t('integrations.store.paymentsTitle', { name: label })} onClose={onClose}>
      {can.salesChannels && (
        <Segmented
          label={t('integrations.store.paymentChannel')}
          options={PLATFORM_SALES_CHANNELS.map((value) => ({ value, label: channelName(value) }))}
          value={channel}
          onChange={onChannel}
          disabled={isLocked || !data}
        />
      )}
      <StoreList list={data?.methods} empty={t('integrations.store.paymentsEmpty')}>
        {(methods) => (
          <ul>
            {methods.map((method) => (
              <PaymentMethodRow
                key={method.id}
                method={method}
                canAdd={can.paymentMethodAdd}
                isLocked={isLocked}
                onAdd={() => add(method)}
                onTurn={(active) => turn(method, active)}
              />
            ))}
          </ul>
        )}
      </StoreList>
    </Modal>
  );
}
