import type { CallLogRow } from '@shared/domain/calls/calls';
import type { CustomerDto } from '@shared/domain/customers/customer';
import { digitsOf } from '@shared/domain/text/digits-of';
import { lowerTr } from '@shared/domain/text/lower-tr';

const MIN_DIGITS = 3;

// Without the country, as staff say a number.
const nationalDigits = (phone: string) => digitsOf(phone).replace(/^90/, '');

// The part of a national number that staff look for; null: too little for a number.
function phonePart(query: string): string | null {
  const digits = digitsOf(query);
  if (digits.length < MIN_DIGITS) return null;
  const hasCountry = digits.startsWith('90') && (query.trim().startsWith('+') || digits.length > 10);
  return (hasCountry ? digits.slice(2) : digits).replace(/^0/, '') || null;
}

type Found = Pick<CustomerDto, 'name' | 'phone' | 'addresses'>;
type SearchKey = { text: string; digits: string };

// Each record's is prepared once, so that a list of thousands follows every letter.
const searchKeys = new WeakMap<Found, SearchKey>();

function searchKeyOf(customer: Found): SearchKey {
  const known = searchKeys.get(customer);
  if (known) return known;
  const { name, phone, addresses } = customer;
  const places = addresses.map(({ fullText }) => fullText).join(' ');
  const key = { text: lowerTr(`${name} ${phone} ${places}`), digits: nationalDigits(phone) };
  searchKeys.set(customer, key);
  return key;
}

// For a list that is read a part at a time: the first letter then finds at once.
export function readyForSearch<Customer extends Found>(customer: Customer): Customer {
  searchKeyOf(customer);
  return customer;
}

export function findCustomers<Customer extends Found>(
  customers: readonly Customer[],
  query: string,
): readonly Customer[] {
  const needle = lowerTr(query.trim());
  if (!needle) return customers;
  const part = phonePart(needle);
  return customers.filter((customer) => {
    const { text, digits } = searchKeyOf(customer);
    return text.includes(needle) || (part !== null && digits.includes(part));
  });
}

// Calls are found by what is on screen of them.
export function findCalls<Call extends Pick<CallLogRow, 'phone' | 'customerName'>>(
  calls: readonly Call[],
  query: string,
): readonly Call[] {
  const needle = lowerTr(query.trim());
  if (!needle) return calls;
  return calls.filter(({ phone, customerName }) =>
    lowerTr(`${phone} ${customerName ?? ''}`).includes(needle),
  );
}
