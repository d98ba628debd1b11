/*
 * A phone field that suggests known customers while somebody types. The text belongs to the
 * parent; kept here is only whether it was typed, which decides if a search runs. A pick hands
 * over name and number together and ends the search.
 */
import { displayPhone } from '@screens/base/format';
import { useCustomerSearch } from '@screens/base/use-customer-search';
import { SuggestInput } from '@screens/kit/suggest-input';
import { RESERVATION_PHONE_MAX } from '@shared/domain/reservations/reservation';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';

/**
 * Counted without the spaces at either end: " 05 " has two characters and starts no search.
 */
const CHARACTERS_MIN = 3;
const CUSTOMERS_MAX = 5;

type Guest = { name: string; phone: string };

type GuestPhoneProps = {
  autoFocus: boolean;
  value: string;
  onChange: (phone: string) => void;
  // A customer who is known already.
  onPick: (guest: Guest) => void;
};

export function GuestPhone({ autoFocus, value, onChange, onPick }: GuestPhoneProps) {
  const { t } = useTranslation();
  // A stored number or that of a pick needs no suggestions.
  const [isTyped, setTyped] = useState(false);
  // Trimmed for the search alone; the parent receives the text as it was typed.
  const query = value.trim();
  const isSearched = isTyped && query.length >= CHARACTERS_MIN;
  // A hook has to be called on every render, so the condition lies in its argument and not around
  // the call.
  const { customers, isSearching } = useCustomerSearch(isSearched ? query : '', () => {});
  return (
    <SuggestInput
      size="sm"
      type="tel"
      autoFocus={autoFocus}
      maxLength={RESERVATION_PHONE_MAX}
      value={value}
      onChange={(text) => {
        setTyped(true);
        onChange(text);
      }}
      suggestions={customers.slice(0, CUSTOMERS_MAX)}
      listLabel={t('reservations.customerHits')}
      keyOf={({ id }) => id}
      onPick={({ name, phone }) => {
        // Without this, the number that the parent fills in after a pick would be searched for
        // again.
        setTyped(false);
        // The parent gets the number in the form shown in the list, not as the customer's record
        // holds it.
        onPick({ name, phone: displayPhone(phone) });
      }}
      isWaiting={isSearching}
    >
      {({ name, phone }) => (
        <>
          <strong className="truncate text-base font-semibold">{name}</strong>
          <span className="ml-auto text-dim">{displayPhone(phone)}</span>
        </>
      )}
    </SuggestInput>
  );
}
