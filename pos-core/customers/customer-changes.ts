import type { CustomerDto, CustomerPatch } from '@shared/domain/customers/customer';

export type CustomerFields = { name: string; phone: string; note: string };

export const customerFields = ({ name, phone, note }: CustomerDto): CustomerFields => ({
  name,
  phone,
  note: note ?? '',
});

export const isComplete = ({ name, phone }: CustomerFields) => Boolean(name.trim() && phone.trim());

// Only the fields that staff changed; null when there are none. An empty note clears the stored one.
export function customerChanges(stored: CustomerDto, typed: CustomerFields): CustomerPatch | null {
  const before = customerFields(stored);
  const changed = (['name', 'phone', 'note'] as const).filter(
    (key) => typed[key].trim() !== before[key].trim(),
  );
  return changed.length > 0 ? Object.fromEntries(changed.map((key) => [key, typed[key].trim()])) : null;
}
