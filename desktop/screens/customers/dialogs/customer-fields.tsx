import type { CustomerFields as Fields } from '@core/customers/customer-changes';
import { Field } from '@screens/kit/field';
import { TextInput } from '@screens/kit/text-input';
import { useTranslation } from 'react-i18next';

type CustomerFieldsProps = { typed: Fields; onChange: (typed: Fields) => void };

export function NameAndPhone({ typed, onChange }: CustomerFieldsProps) {
  const { t } = useTranslation();
  return (
    <div className="grid grid-cols-2 gap-3">
      {(['name', 'phone'] as const).map((key) => (
        <Field key={key} label={t(`order.customer.${key}`)}>
          <TextInput
            type={key === 'phone' ? 'tel' : 'text'}
            value={typed[key]}
            onChange={(text) => onChange({ ...typed, [key]: text })}
            autoComplete="off"
          />
        </Field>
      ))}
    </div>
  );
}

export function CustomerNote({ typed, onChange }: CustomerFieldsProps) {
  const { t } = useTranslation();
  return (
    <Field label={t('customers.note')}>
      <TextInput
        value={typed.note}
        onChange={(note) => onChange({ ...typed, note })}
        placeholder={t('customers.notePlaceholder')}
        autoComplete="off"
      />
    </Field>
  );
}
