import { addressCreation, deleteAddress } from '@screens/base/customer-addresses';
import { useErrorText } from '@screens/base/error-text';
import { useRunOnce } from '@screens/base/run-once';
import type { ShowToast } from '@screens/base/show-toast';
import type { Caller } from '@shared/domain/calls/calls';
import type { CustomerAddressDto } from '@shared/domain/customers/customer';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import {
  callerAddresses,
  initialCallerAddressBook,
  withCallerAddressAdded,
  withCallerAddressDeleted,
} from './caller-address-book';
import { type CallerAddressDraft, callerAddressPayload } from './caller-address-draft';

export type CallerAddresses = ReturnType<typeof useCallerAddresses>;

// The caller's addresses, changed in the cloud while staff speak with them.
export function useCallerAddresses({ id: customerId, addresses: saved }: Caller, showToast: ShowToast) {
  const { t } = useTranslation();
  const errorText = useErrorText();
  const { run, isBusy } = useRunOnce();
  const [book, setBook] = useState(() => initialCallerAddressBook(saved));
  const [toDelete, setToDelete] = useState<CustomerAddressDto | null>(null);
  const isDeleting = isBusy('delete');
  const [create] = useState(() => addressCreation(customerId));
  const addresses = callerAddresses(saved, book);

  // The address as the cloud keeps it, or null when it was not saved.
  async function save(draft: CallerAddressDraft): Promise<CustomerAddressDto | null> {
    const payload = callerAddressPayload(draft);
    if (!payload) return null;
    const answer = await run('save', () => create(payload, addresses));
    if (!answer) return null;
    if (!answer.ok) {
      showToast(t('callPopup.addressFailed'), 'err');
      return null;
    }
    setBook((latest) => withCallerAddressAdded(latest, answer.data));
    showToast(t('callPopup.addressSaved'));
    return answer.data;
  }

  async function confirmDelete({ id }: CustomerAddressDto) {
    const answer = await run('delete', () => deleteAddress(customerId, id));
    if (!answer) return;
    setToDelete(null);
    if (answer.ok) {
      setBook((latest) => withCallerAddressDeleted(saved, latest, id));
      showToast(t('order.customer.addressDeleted'));
    } else {
      showToast(errorText(answer.errorKey, 'order.customer.addressDeleteFailed'), 'err');
    }
  }

  return {
    addresses,
    selectedId: book.selectedId,
    select: (selectedId: string) => setBook((latest) => ({ ...latest, selectedId })),
    save,
    isSaving: isBusy('save'),
    toDelete,
    askDelete: setToDelete,
    cancelDelete: () => {
      if (!isDeleting) setToDelete(null);
    },
    confirmDelete,
    isDeleting,
  };
}
