/*
 * Holds the state of the caller's addresses during a call and links it to the cloud. Saving and
 * deleting go to the cloud first, and the book changes only after success, so the list never shows
 * what was not stored. Call begin whenever the form opens, then save; a deletion goes through
 * askDelete and confirmDelete.
 */
import { addressCreation, deleteAddress } from '@screens/base/customer-addresses';
import { useErrorText } from '@screens/base/error-text';
import type { ShowToast } from '@screens/base/show-toast';
import { useSend } from '@screens/base/use-send';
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
  const saving = useSend(() => showToast(t('callPopup.addressFailed'), 'err'));
  const deleting = useSend((errorKey) =>
    showToast(errorText(errorKey, 'order.customer.addressDeleteFailed'), 'err'),
  );
  // The first selection comes from the addresses at mount. A later change of saved reaches the
  // merged list on the next render but does not move the selection.
  const [book, setBook] = useState(() => initialCallerAddressBook(saved));
  const [toDelete, setToDelete] = useState<CustomerAddressDto | null>(null);
  const isDeleting = deleting.isBusy('delete');
  // React calls a function passed to useState or its setter and keeps the result. As the value
  // here is itself a function, it has to be wrapped in another.
  const [create, setCreate] = useState(() => addressCreation(customerId));
  const addresses = callerAddresses(saved, book);

  // Each opened form writes an address of its own: the last one's answer may have been lost.
  const begin = () => setCreate(() => addressCreation(customerId));

  // The address as the cloud keeps it, or null when it was not saved.
  async function save(draft: CallerAddressDraft): Promise<CustomerAddressDto | null> {
    const payload = callerAddressPayload(draft);
    // Ends without a toast, so the caller of save must itself tell staff that the text is missing.
    if (!payload) return null;
    // Passes the addresses shown in this render, so a row with the same text that staff already
    // saw is not taken for the new one.
    const added = await saving.send('save', () => create(payload, addresses));
    if (!added) return null;
    // Works on the latest book, since staff may have chosen or deleted another address during the
    // wait.
    setBook((latest) => withCallerAddressAdded(latest, added.data));
    showToast(t('callPopup.addressSaved'));
    return added.data;
  }

  async function confirmDelete({ id }: CustomerAddressDto) {
    const deleted = await deleting.send('delete', () => deleteAddress(customerId, id));
    // The question closes after a failure as well; the address then stays listed and the toast
    // tells why.
    setToDelete(null);
    if (!deleted) return;
    setBook((latest) => withCallerAddressDeleted(saved, latest, id));
    showToast(t('order.customer.addressDeleted'));
  }

  return {
    addresses,
    selectedId: book.selectedId,
    select: (selectedId: string) => setBook((latest) => ({ ...latest, selectedId })),
    begin,
    save,
    isSaving: saving.isBusy('save'),
    toDelete,
    askDelete: setToDelete,
    // The question stays open while the deletion runs, so staff see how it ends.
    cancelDelete: () => {
      if (!isDeleting) setToDelete(null);
    },
    confirmDelete,
    isDeleting,
  };
}
