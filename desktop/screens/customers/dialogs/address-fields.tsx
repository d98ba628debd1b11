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

const DETAILS = ['building', 'floor', 'door'] as const;

// Hairlines part the addresses. Three lines each: what it is called, where it is, how one gets in.
export function AddressFields({ draft, onChange, onPick, children }: AddressFieldsProps) {
  const { t } = useTranslation();
  const set = (fields: Partial<AddressDraft>) => onChange((latest) => ({ ...latest, ...fields }));
  const addressId = `address-${draft.key}`;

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
    <fieldset className="grid grid-cols-12 items-end gap-2 not-first:border-t not-first:pt-4">
      {text('label', 'col-span-4', t('customers.address.labelPlaceholder'))}
      {text('district', 'col-span-6')}
      <div className="col-span-2 -mr-2 flex justify-end">{children}</div>
      <Field id={addressId} label={t('customers.address.fullText')} className="col-span-12 gap-1">
        <AddressAutocomplete
          id={addressId}
          className="h-9.5 px-3"
          value={draft.fullText}
          onChange={(fullText) => set({ fullText })}
          onPickLost={() => set({ lat: null, lng: null })}
          onPick={(place) => {
            onChange((latest) => withMapPick(latest, place));
            onPick?.(place);
          }}
        />
      </Field>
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
      {text('directions', 'col-span-6')}
    </fieldset>
  );
}
