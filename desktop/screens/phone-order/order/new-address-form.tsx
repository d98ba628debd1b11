/*
 * Lets staff add an address to the customer already chosen for the order. Closed, it is a single
 * button; open, it keeps a local draft and tells the pad while something typed is not saved yet.
 * Submitting sends the draft through a create function made for this opening, and a successful
 * answer goes into the pad as the selected address. The draft is cleared after that, while
 * cancelling clears only the address details.
 */
import { addressDetailsPayload, EMPTY_ADDRESS_DETAILS, isTextMissing } from '@core/customers/address-details';
import type { MapPick } from '@core/customers/new-address';
import { addressCreation } from '@screens/base/customer-addresses';
import { useErrorText } from '@screens/base/error-text';
import type { ShowToast } from '@screens/base/show-toast';
import { useSend } from '@screens/base/use-send';
import { Button } from '@screens/kit/button';
import { Field } from '@screens/kit/field';
import { Form, SubmitButton } from '@screens/kit/form';
import { TextInput } from '@screens/kit/text-input';
import { AddressAutocomplete } from '@screens/maps/address-search/address-autocomplete';
import { useEffect, useRef, useState } from 'react';
import { flushSync } from 'react-dom';
import { useTranslation } from 'react-i18next';
import { AddressDetailsFields } from '../addresses/address-details-fields';
import { addAddress } from './order-customer';
import type { ChosenCustomer } from './order-draft';
import type { OrderPad } from './order-pad';
import { takeLostFocus } from './take-lost-focus';

const TEXT_ID = 'new-address-text';

type Draft = { label: string; text: string; pick: MapPick | null; details: typeof EMPTY_ADDRESS_DETAILS };

const EMPTY: Draft = { label: '', text: '', pick: null, details: EMPTY_ADDRESS_DETAILS };

/**
 * Builds the request from the draft. A label of nothing but spaces is left out, and coordinates
 * are sent only while a map pick still belongs to the text.
 */
function addressInput({ label, text, pick, details }: Draft) {
  const name = label.trim();
  return {
    fullText: text.trim(),
    ...(name && { label: name }),
    ...addressDetailsPayload(details),
    ...(pick && { lat: pick.lat, lng: pick.lng }),
  };
}

type NewAddressFormProps = { pad: OrderPad; customer: ChosenCustomer; showToast: ShowToast };

export function NewAddressForm({ pad, customer, showToast }: NewAddressFormProps) {
  const { t } = useTranslation();
  const errorText = useErrorText();
  const { send } = useSend((errorKey) => showToast(errorText(errorKey), 'err'));
  const [isOpen, setIsOpen] = useState(false);
  const addButton = useRef<HTMLButtonElement>(null);
  // Text, label and pick outlive a cancel, because the cancel button resets only the details.
  // Reopening the form shows them again.
  const [draft, setDraft] = useState(EMPTY);
  // The state is itself a function. React calls a function given to useState or its setter, so it
  // has to be wrapped in another one, here and in open.
  const [create, setCreate] = useState(() => addressCreation(customer.id));
  // Merges into the latest draft, so two changes in the same event, such as new text and a lost
  // pick, do not overwrite each other.
  const change = (next: Partial<Draft>) => setDraft((known) => ({ ...known, ...next }));
  const lacksText = isTextMissing(draft.text, [draft.label, ...Object.values(draft.details)]);
  // A label or detail without the address text counts as typed as well. The save button then stays
  // enabled, and submit can point staff to the empty field.
  const isTyped = lacksText || draft.text.trim() !== '';
  // A closed form may still hold text, but that does not hold up the order.
  const isUnsaved = isOpen && isTyped;
  useEffect(() => {
    if (!isUnsaved) return;
    pad.change(() => ({ isAddressUnsaved: true }));
    // The cleanup also runs when the form is unmounted, for instance with another customer chosen.
    // Without it the pad would go on reporting an unsaved address that nobody can see.
    return () => pad.change(() => ({ isAddressUnsaved: false }));
  }, [pad, isUnsaved]);

  // Each opened form writes an address of its own: the last one's answer may have been lost.
  function open() {
    setCreate(() => addressCreation(customer.id));
    setIsOpen(true);
  }

  function submit() {
    // The promise is returned so that the form can follow the saving. Without an address text
    // nothing is sent; the field gets the focus and a toast says why.
    if (!lacksText) return save();
    document.getElementById(TEXT_ID)?.focus();
    showToast(t('customers.address_incomplete'), 'err');
  }

  async function save() {
    const added = await send('save', async () => {
      const answer = await create(addressInput(draft), customer.addresses);
      // Also for an order that was put aside meanwhile.
      if (answer.ok) addAddress(pad, customer.id, answer.data);
      return answer;
    });
    // After a failure the form stays open with its draft, and the next attempt uses the same
    // create function.
    if (added) close(EMPTY);
  }

  // The keyboard goes back to where it came from, unless staff have gone on elsewhere.
  function close(next: Partial<Draft>) {
    // The add button exists only while the form is closed. flushSync renders it at once, so its
    // ref is filled before the focus check below.
    flushSync(() => {
      setIsOpen(false);
      change(next);
    });
    // When the focused field is removed, the browser falls back to the body. Any other active
    // element means staff are already working there.
    if (document.activeElement === document.body) addButton.current?.focus();
  }

  if (!isOpen) {
    return (
      <Button ref={addButton} variant="link" size="xs" className="w-fit" onClick={open}>
        {t('callPopup.addAddress')}
      </Button>
    );
  }
  return (
    <Form ref={takeLostFocus} onSubmit={submit} className="gap-3 border-t pt-3">
      <Field id={TEXT_ID} label={t('customers.address.fullText')}>
        <AddressAutocomplete
          id={TEXT_ID}
          value={draft.text}
          onChange={(text) => change({ text })}
          onPick={(pick) => change({ pick })}
          onPickLost={() => change({ pick: null })}
        />
      </Field>
      <Field label={t('customers.address.label')}>
        <TextInput
          value={draft.label}
          onChange={(label) => change({ label })}
          placeholder={t('customers.address.labelPlaceholder')}
          autoComplete="off"
        />
      </Field>
      <AddressDetailsFields
        idPrefix="new-address"
        value={draft.details}
        onChange={(details) => change({ details })}
      />
      <div className="flex justify-end gap-2">
        <Button variant="link" size="sm" onClick={() => close({ details: EMPTY_ADDRESS_DETAILS })}>
          {t('common.cancel')}
        </Button>
        <SubmitButton variant="outline" size="sm" disabled={!isTyped}>
          {t('callPopup.saveAddress')}
        </SubmitButton>
      </div>
    </Form>
  );
}
