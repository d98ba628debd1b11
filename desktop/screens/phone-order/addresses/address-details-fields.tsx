/*
 * Lays three short text inputs side by side for the finer parts of an address. It keeps no state:
 * each edit reaches the parent as a complete details object.
 */
import type { AddressDetailsDraft } from '@core/customers/address-details';
import { Field } from '@screens/kit/field';
import { TextInput } from '@screens/kit/text-input';
import { ADDRESS_DETAIL_MAX } from '@shared/domain/customers/customer';
import { useTranslation } from 'react-i18next';

/**
 * Each string serves as a property of the details, as the end of an input's id and as the end of a
 * translation key, so all three must agree.
 */
const KEYS = ['building', 'floor', 'door'] as const;

type AddressDetailsFieldsProps = {
  idPrefix: string;
  value: AddressDetailsDraft;
  onChange: (details: AddressDetailsDraft) => void;
};

export function AddressDetailsFields({ idPrefix, value, onChange }: AddressDetailsFieldsProps) {
  const { t } = useTranslation();
  // Taken apart so that an edit can hand back all three with one replaced: typing 3 under floor
  // gives the old building and door with floor '3'.
  const { building, floor, door } = value;
  return (
    <div className="grid grid-cols-3 gap-2">
      {KEYS.map((key) => (
        <Field key={key} id={`${idPrefix}-${key}`} label={t(`addressDetails.${key}`)}>
          <TextInput
            value={value[key]}
            onChange={(text) => onChange({ building, floor, door, [key]: text })}
            maxLength={ADDRESS_DETAIL_MAX}
            autoComplete="off"
          />
        </Field>
      ))}
    </div>
  );
}
