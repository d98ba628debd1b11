import { apiRequest } from '@screens/base/api';
import { sendCloud } from '@screens/base/cloud-send';
import { useErrorText } from '@screens/base/error-text';
import { useRunOnce } from '@screens/base/run-once';
import type { ShowToast } from '@screens/base/show-toast';
import type { Caller } from '@shared/domain/calls/calls';
import { type CustomerAddressDto, customerAddressDtoSchema } from '@shared/domain/customers/customer';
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

const GONE = 404;

// The caller's addresses, changed in the cloud while staff speak with them.
export function useCallerAddresses({ id: customerId, addresses: saved }: Caller, showToast: ShowToast) {
  const { t } = useTranslation();
  const errorText = useErrorText();
  const { run, isBusy } = useRunOnce();
  const [book, setBook] = useState(() => initialCallerAddressBook(saved));
  const [toDelete, setToDelete] = useState<CustomerAddressDto | null>(null);
  const isDeleting = isBusy('delete');

  // The address as the cloud keeps it, or null when it was not saved.
  async function save(draft: CallerAddressDraft): Promise<CustomerAddressDto | null> {
    const payload = callerAddressPayload(draft);
    if (!payload) return null;
    const path = `/customers/${encodeURIComponent(customerId)}/addresses`;
    const answer = await run('save', () => sendCloud('POST', path, payload, customerAddressDtoSchema));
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
    const path = `/customers/addresses/${encodeURIComponent(id)}`;
    const answer = await run('delete', () => apiRequest('DELETE', path));
    if (!answer) return;
    setToDelete(null);
    if (answer.ok || answer.status === GONE) {
      setBook((latest) => withCallerAddressDeleted(saved, latest, id));
      showToast(t('order.customer.addressDeleted'));
    } else {
      showToast(errorText(answer.errorKey, 'order.customer.addressDeleteFailed'), 'err');
    }
  }

  return {
    addresses: callerAddresses(saved, book),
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
