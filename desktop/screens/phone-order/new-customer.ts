// The shortest number that the cloud writes down.
const PHONE_MIN = 3;

type Customer = { name: string; phone: string };

export const missingCustomerParts = ({ name, phone }: Customer): ('name' | 'phone')[] => [
  ...(name.trim() ? [] : ['name' as const]),
  ...(phone.trim().length >= PHONE_MIN ? [] : ['phone' as const]),
];

export const isNewCustomerComplete = (customer: Customer) => missingCustomerParts(customer).length === 0;
