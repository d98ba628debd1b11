// The shortest number that the cloud writes down.
const PHONE_MIN = 3;

export const isNewCustomerComplete = ({ name, phone }: { name: string; phone: string }) =>
  name.trim() !== '' && phone.trim().length >= PHONE_MIN;
