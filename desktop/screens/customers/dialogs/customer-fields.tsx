/*
 * Draws the boxes for a customer's name, phone and note, for a new customer as well as a known
 * one. They keep no state of their own. Each edit hands the parent a full new set of fields,
 * copied from `typed` with one of them replaced.
 */
import type { CustomerFields as Fields } from '@core/customers/customer-changes';
import { Field } from '@screens/kit/field';
import { TextInput } from '@screens/kit/text-input';
import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';

/**
 * The parent must pass the new fields back as `typed`, or the box keeps showing the old text.
 */
type CustomerFieldsProps = { typed: Fields; onChange: (typed: Fields) => void };
/**
 * `children` stand in the same row, behind the phone.
 */
type NameAndPhoneProps = CustomerFieldsProps & { autoFocus?: boolean; children?: ReactNode };

// What stands beside them is no wider than it needs.
export function NameAndPhone({ typed, onChange, autoFocus = false, children }: NameAndPhoneProps) {
  const { t } = useTranslation();
  return (
    <div className="flex gap-2 *:flex-1">
      {(['name', 'phone'] as const).map((key) => (
        <Field key={key} label={t(`order.customer.${key}`)} className="gap-1">
          <TextInput
            size="sm"
            autoFocus={autoFocus && key === 'name'}
            type={key === 'phone' ? 'tel' : 'text'}
            value={typed[key]}
            onChange={(text) => onChange({ ...typed, [key]: text })}
            autoComplete="off"
          />
        </Field>
      ))}
      {children}
    </div>
  );
}

/**
 * Can be disabled apart from the name and the phone, for a parent whose stored note is still being
 * read.
 */
export function CustomerNote({
  typed,
  onChange,
  disabled = false,
}: CustomerFieldsProps & { disabled?: boolean }) {
  const { t } = useTranslation();
  return (
    <Field label={t('customers.note')} className="gap-1">
      <TextInput
        size="sm"
        disabled={disabled}
        value={typed.note}
        onChange={(note) => onChange({ ...typed, note })}
        placeholder={t('customers.notePlaceholder')}
        autoComplete="off"
      />
    </Field>
  );
}
