/*
 * Draws one address draft as a fieldset, and finds the first draft whose text is missing. The
 * fields hold no copy of the draft: an edit leaves as a function of the latest draft, handed to
 * `onChange`. `idOf` ties the two exports together, since the address box is rendered under the
 * very id that `showMissingText` looks up to focus it.
 */
import { isTextMissing } from '@core/customers/address-details';
import { type AddressDraft, withMapPick } from '@core/customers/address-drafts';
import type { MapPick } from '@core/customers/new-address';
import { Field } from '@screens/kit/field';
import { TextInput } from '@screens/kit/text-input';
import { AddressAutocomplete } from '@screens/maps/address-search/address-autocomplete';
import { ADDRESS_DETAIL_MAX } from '@shared/domain/customers/customer';
import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import type { ChangeAddress } from './use-address-drafts';

type AddressFieldsProps = {
  draft: AddressDraft;
  onChange: ChangeAddress;
  onPick?: (place: MapPick) => void;
  // Its buttons.
  children: ReactNode;
};

/**
 * Each key names a field of the draft and also its label under `addressDetails`, so a new one
 * needs both.
 */
const DETAILS = ['building', 'floor', 'door'] as const;

const idOf = ({ key }: AddressDraft) => `address-${key}`;

// Staff go on where the text of an address is missing. Answers whether it is.
export function showMissingText(drafts: readonly AddressDraft[]): boolean {
  // The search stops at the first hit: when the second and third drafts lack their text, the
  // second gets the focus.
  const missing = drafts.find(({ fullText, label, directions, building, floor, door }) =>
    isTextMissing(fullText, [label, directions, building, floor, door]),
  );
  // Without an element of that id nothing is focused, but the answer is still true, so the caller
  // stops all the same.
  if (missing) document.getElementById(idOf(missing))?.focus();
  return missing !== undefined;
}

// Hairlines part the addresses. Three lines each: where it is, what it is called, how one gets in.
export function AddressFields({ draft, onChange, onPick, children }: AddressFieldsProps) {
  const { t } = useTranslation();
  // Merges into the latest draft and not into the rendered one, so that typing does not undo a map
  // answer that came in between.
  const set = (fields: Partial<AddressDraft>) => onChange((latest) => ({ ...latest, ...fields }));
  const addressId = idOf(draft);

  // Called as a plain function. As a component defined in here it would be a new type at each
  // render, and its input would be mounted anew and lose the focus while somebody types.
  const text = (key: 'label' | 'district' | 'directions', className: string, placeholder?: string) => (
    <Field label={t(`customers.address.${key}`)} className={`gap-1 ${className}`}>
      <TextInput
        size="sm"
        value={draft[key]}
        onChange={(value) => set({ [key]: value })}
        placeholder={placeholder}
        autoComplete="off"
      />
    </Field>
  );

  return (
    <fieldset className="grid grid-cols-[repeat(12,minmax(0,1fr))_auto] items-end gap-2 not-first:border-t not-first:pt-4">
      <Field
        id={addressId}
        label={t('customers.address.fullText')}
        className={children ? 'col-span-12 gap-1' : 'col-span-full gap-1'}
      >
        <AddressAutocomplete
          id={addressId}
          className="h-9.5 px-3"
          value={draft.fullText}
          onChange={(fullText) => set({ fullText })}
          onPickLost={() => set({ lat: null, lng: null })}
          onPick={(place) => {
            // The draft takes the place first; the parent is told afterwards, if it wants to know.
            onChange((latest) => withMapPick(latest, place));
            onPick?.(place);
          }}
        />
      </Field>
      {text('label', 'col-span-4', t('customers.address.labelPlaceholder'))}
      {text('district', 'col-span-9')}
      {DETAILS.map((key) => (
        <Field key={key} label={t(`addressDetails.${key}`)} className="col-span-2 gap-1">
          <TextInput
            size="sm"
            value={draft[key]}
            onChange={(value) => set({ [key]: value })}
            maxLength={ADDRESS_DETAIL_MAX}
            autoComplete="off"
          />
        </Field>
      ))}
      {text('directions', 'col-span-7')}
      {/* Behind the fields, so that Tab goes from one to the next. */}
      {children && <div className="col-start-13 row-start-1 -mr-2 -ml-1 flex">{children}</div>}
    </fieldset>
  );
}
