/*
 * Takes down a new customer together with their addresses. Fields and drafts are kept in state,
 * and saving checks the addresses before `create` writes the customer and then the drafts. If only
 * an address is refused, the dialog stays open and the same `create` goes on from there at the
 * next press. The city beside the name cannot be edited: it is the shop's until a picked place
 * brings another.
 */
import { isComplete } from '@core/customers/customer-changes';
import { CancelButton } from '@screens/kit/cancel-button';
import { Field } from '@screens/kit/field';
import { Form, SubmitButton } from '@screens/kit/form';
import { IconButton } from '@screens/kit/icon-button';
import { ActionRow, Modal } from '@screens/kit/modal';
import { TextInput } from '@screens/kit/text-input';
import { useMapsConfig } from '@screens/maps/maps-config';
import { Trash2 } from 'lucide-react';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { AddAddressButton } from './add-address-button';
import { AddressFields, showMissingText } from './address-fields';
import type { CustomerDialogTools } from './change-customers';
import { CustomerNote, NameAndPhone } from './customer-fields';
import { useAddressDrafts } from './use-address-drafts';
import { customerCreation } from './write-customer';

type NewCustomerDialogProps = CustomerDialogTools & {
  // The number of a call, or nothing.
  phone: string;
};

export function NewCustomerDialog({ phone, isBusy, change, onClose, ...tell }: NewCustomerDialogProps) {
  const { t } = useTranslation();
  // Empty as long as no configuration has come or it names no city. The box then shows its
  // placeholder.
  const shopCity = useMapsConfig()?.shopCity ?? '';
  // Null until a pick brings a city, so a shop city that becomes known late still appears. With
  // several addresses the last such pick counts.
  const [pickedCity, setPickedCity] = useState<string | null>(null);
  // `phone` is only the starting value; a different one in a later render does not replace what
  // has been typed.
  const [typed, setTyped] = useState({ name: '', phone, note: '' });
  // Null makes the hook begin with one empty address, where an empty list would begin with none.
  const { drafts, shown, add, changeOf } = useAddressDrafts(null);
  // One for the life of the dialog, since it remembers the customer whom an earlier press has
  // written down.
  const [create] = useState(customerCreation);

  function save() {
    // Only the shown drafts are checked, while `create` below gets all of them.
    if (showMissingText(shown)) return tell.showError('customers.address_incomplete');
    return change(
      () => create(typed, drafts),
      ({ errorKey }) => {
        // The customer exists by now, so closing here would drop the address that was refused.
        if (errorKey) return tell.showError(errorKey);
        onClose();
        tell.showToast(t('customers.added'));
      },
    );
  }

  return (
    <Modal title={t('customers.newUser')} onClose={onClose} wide>
      <Form onSubmit={() => isComplete(typed) && save()}>
        <NameAndPhone autoFocus typed={typed} onChange={setTyped}>
          <Field label={t('customers.address.city')} className="flex-none gap-1">
            <TextInput
              readOnly
              tabIndex={-1}
              size="sm"
              value={pickedCity ?? shopCity}
              onChange={() => {}}
              placeholder={t('customers.address.cityUnset')}
              className={`${shopCity ? 'w-34' : 'w-50'} border-transparent bg-transparent px-0 text-dim`}
            />
          </Field>
        </NameAndPhone>
        <div className="flex flex-col gap-4">
          {shown.map((draft) => (
            <AddressFields
              key={draft.key}
              draft={draft}
              onChange={changeOf(draft.key)}
              onPick={({ city }) => city && setPickedCity(city)}
            >
              {shown.length > 1 && (
                <IconButton
                  label={t('customers.address.remove')}
                  onClick={() => changeOf(draft.key)((latest) => ({ ...latest, isRemoved: true }))}
                >
                  <Trash2 />
                </IconButton>
              )}
            </AddressFields>
          ))}
        </div>
        {/* The button stands above the note, and Tab leads to the note first. */}
        <div className="flex flex-col-reverse gap-4">
          <CustomerNote typed={typed} onChange={setTyped} />
          <AddAddressButton onAdd={add} />
        </div>
        <ActionRow>
          <CancelButton onClick={onClose} />
          <SubmitButton disabled={isBusy || !isComplete(typed)}>{t('common.save')}</SubmitButton>
        </ActionRow>
      </Form>
    </Modal>
  );
}
