/*
 * Lets staff choose, measure, add or delete an address of the chosen customer. The choice itself
 * lives in the pad's store as addressId, while the address whose deletion waits for a yes is local
 * state. Deleting goes to the server first and only then to the pad, so a refused deletion leaves
 * the list as it was.
 */
import { deleteAddress } from '@screens/base/customer-addresses';
import { useErrorText } from '@screens/base/error-text';
import type { ShowToast } from '@screens/base/show-toast';
import { useSend } from '@screens/base/use-send';
import { Hint } from '@screens/kit/hint';
import type { CustomerAddressDto } from '@shared/domain/customers/customer';
import { useId, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useStore } from 'zustand';
import { AddressRow } from '../addresses/address-row';
import { DeleteAddressQuestion } from '../addresses/delete-address-question';
import { DistanceButton } from './distance-button';
import { NewAddressForm } from './new-address-form';
import { removeAddress } from './order-customer';
import type { ChosenCustomer } from './order-draft';
import type { OrderPad } from './order-pad';

type AddressChoiceProps = { pad: OrderPad; customer: ChosenCustomer; showToast: ShowToast };

export function AddressChoice({ pad, customer, showToast }: AddressChoiceProps) {
  const { t } = useTranslation();
  const errorText = useErrorText();
  const { send, isBusy } = useSend((errorKey) =>
    showToast(errorText(errorKey, 'order.customer.addressDeleteFailed'), 'err'),
  );
  // Shared by all rows as their group. The generated id keeps it apart from other groups on the
  // same screen.
  const group = useId();
  const [leaving, setLeaving] = useState<CustomerAddressDto | null>(null);
  const addressId = useStore(pad.store, (state) => state.addressId);
  // True for every row at once, whichever address is being deleted: the request is known only as
  // 'delete', without an id.
  const isDeleting = isBusy('delete');

  async function remove({ id }: CustomerAddressDto) {
    const removed = await send('delete', () => deleteAddress(customer.id, id));
    // On failure the question stays open, so staff can try again or close it. The message is left
    // to the callback given to useSend.
    if (!removed) return;
    removeAddress(pad, customer.id, id);
    setLeaving(null);
    showToast(t('order.customer.addressDeleted'));
  }

  return (
    <div role="radiogroup" aria-label={t('order.customer.address')} className="flex flex-col gap-1">
      {customer.addresses.length === 0 && <Hint>{t('order.customer.noAddress')}</Hint>}
      {customer.addresses.map((address) => (
        <AddressRow
          key={address.id}
          address={address}
          group={group}
          isChosen={address.id === addressId}
          isDeleting={isDeleting}
          onChoose={() => pad.change(() => ({ addressId: address.id }))}
          onDelete={() => setLeaving(address)}
        >
          <DistanceButton address={address} onMeasured={(meters) => pad.measured(address.id, meters)} />
        </AddressRow>
      ))}
      <NewAddressForm pad={pad} customer={customer} showToast={showToast} />
      {leaving && (
        <DeleteAddressQuestion
          address={leaving}
          isDeleting={isDeleting}
          onConfirm={() => remove(leaving)}
          onClose={() => setLeaving(null)}
        />
      )}
    </div>
  );
}
