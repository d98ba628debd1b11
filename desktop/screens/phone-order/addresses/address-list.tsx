/*
 * Shows the caller's addresses as one radio group and passes each row's choice or wish to delete
 * back to the book, which owns both. An empty book gives a hint instead.
 */
import { Hint } from '@screens/kit/hint';
import { useId } from 'react';
import { useTranslation } from 'react-i18next';
import { AddressRow } from './address-row';
import type { CallerAddresses } from './use-caller-addresses';

type AddressListProps = { book: CallerAddresses; isAdding: boolean };

export function AddressList({ book, isAdding }: AddressListProps) {
  const { t } = useTranslation();
  // Radios exclude one another by name, so each mounted list needs a name of its own.
  const group = useId();
  // While an address is being added, the form stands in for the hint.
  if (book.addresses.length === 0) return isAdding ? null : <Hint>{t('callPopup.noAddresses')}</Hint>;
  return (
    <div role="radiogroup" aria-label={t('callPopup.addresses')} className="flex flex-col gap-1">
      {book.addresses.map((address) => (
        <AddressRow
          key={address.id}
          address={address}
          group={group}
          isChosen={address.id === book.selectedId}
          isDeleting={book.isDeleting}
          onChoose={() => book.select(address.id)}
          onDelete={() => book.askDelete(address)}
        />
      ))}
    </div>
  );
}
