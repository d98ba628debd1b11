import type { CustomerDto } from '@shared/domain/customers/customer';

export type DirectoryColumn = 'recent' | 'orders' | 'spend' | 'name';
export type DirectoryOrder = { column: DirectoryColumn; direction: 'desc' | 'asc' };

export const FIRST_ORDER: DirectoryOrder = { column: 'recent', direction: 'desc' };

// The first press shows what staff look for: the latest, the most, or the names from A.
export const nextOrder = (current: DirectoryOrder, column: DirectoryColumn): DirectoryOrder => ({
  column,
  direction: column === current.column && current.direction === 'desc' ? 'asc' : 'desc',
});

type Ordered = Pick<CustomerDto, 'id' | 'name' | 'orderCount' | 'lastOrderAt'>;

const { compare: compareNames } = new Intl.Collator('tr');

const hasName = (name: string) => /^\p{L}/u.test(name.trim());

// Customers without the value stand last in both directions, and ties always from A to Z.
export function inDirectoryOrder<Customer extends Ordered>(
  customers: readonly Customer[],
  { column, direction }: DirectoryOrder,
  spendById: ReadonlyMap<string, number>,
): Customer[] {
  // 0: the customer lacks the value.
  const rankOf = ({ id, name, orderCount, lastOrderAt }: Customer): number => {
    if (column === 'recent') return lastOrderAt === null ? 0 : Date.parse(lastOrderAt);
    if (column === 'orders') return orderCount;
    if (column === 'spend') return spendById.get(id) ?? 0;
    return hasName(name) ? 1 : 0;
  };
  const sign = direction === 'desc' ? 1 : -1;
  const nameSign = column === 'name' ? sign : 1;
  return customers
    .map((customer) => ({ customer, value: rankOf(customer) }))
    .sort((a, b) => {
      if (a.value === 0 || b.value === 0) {
        if (a.value !== b.value) return a.value === 0 ? 1 : -1;
        return compareNames(a.customer.name, b.customer.name);
      }
      return sign * (b.value - a.value) || nameSign * compareNames(a.customer.name, b.customer.name);
    })
    .map(({ customer }) => customer);
}
