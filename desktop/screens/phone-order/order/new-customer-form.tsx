/*
 * Shows the fields for a customer who is not on file yet, next to the order being taken. It has no
 * state of its own: values are read from the pad's store and each keystroke goes straight back
 * through changeNewCustomer. So the missing-parts check sees what is typed at once, and the text
 * survives when the form is unmounted.
 */
import { CancelButton } from '@screens/kit/cancel-button';
import { Field } from '@screens/kit/field';
import { TextInput } from '@screens/kit/text-input';
import { AddressAutocomplete } from '@screens/maps/address-search/address-autocomplete';
import { useTranslation } from 'react-i18next';
import { useStore } from 'zustand';
import { AddressDetailsFields } from '../addresses/address-details-fields';
import type { OrderPad } from './order-pad';
import { takeLostFocus } from './take-lost-focus';

const ADDRESS_ID = 'new-customer-address';

// The customer is written down together with the order.
export function NewCustomerForm({ pad }: { pad: OrderPad }) {
  const { t } = useTranslation();
  const customer = useStore(pad.store, (state) => state.newCustomer);
  // A pickup hides the address details unless one of them is already filled in, so that switching
  // from delivery to pickup does not hide what was typed.
  const isDelivery = useStore(pad.store, ({ fulfilment }) => fulfilment === 'DELIVERY');
  const { name, phone, addressText, details } = customer;
  // Takes only the fields that change. Cancelling passes just isOpen, which leaves name, phone and
  // address in place for when the form is opened again.
  const change = pad.changeNewCustomer;
  return (
    <div ref={takeLostFocus} className="relative flex flex-col gap-3 rounded-card border p-3">
      <h3 className="font-semibold">{t('order.customer.quickCreate')}</h3>
      <div className="grid grid-cols-2 gap-3">
        <Field label={t('order.customer.name')}>
          <TextInput value={name} onChange={(text) => change({ name: text })} autoComplete="off" />
        </Field>
        <Field label={t('order.customer.phone')}>
          <TextInput
            type="tel"
            value={phone}
            onChange={(text) => change({ phone: text })}
            autoComplete="off"
          />
        </Field>
      </div>
      <Field id={ADDRESS_ID} label={t('order.customer.addressOptional')}>
        <AddressAutocomplete
          id={ADDRESS_ID}
          value={addressText}
          onChange={(text) => change({ addressText: text })}
          onPick={(pick) => change({ pick })}
          onPickLost={() => change({ pick: null })}
        />
      </Field>
      {(isDelivery || Object.values(details).some(Boolean)) && (
        <AddressDetailsFields
          idPrefix="new-customer"
          value={details}
          onChange={(typed) => change({ details: typed })}
        />
      )}
      <CancelButton
        variant="link"
        size="xs"
        className="absolute top-1.5 right-1"
        onClick={() => change({ isOpen: false })}
      />
    </div>
  );
}
