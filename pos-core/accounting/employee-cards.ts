import type { CreateEmployeeInput, EmployeeDto, EmployeePayType } from '@shared/records/accounting/employees';

// What the card's dialog holds; its one wage is the daily wage or the monthly salary.
export type EmployeeForm = {
  name: string;
  position: string;
  phone: string;
  payType: EmployeePayType;
  wageKurus: number;
  sgk: boolean;
  startedOn: string;
};

const orNull = (value: string) => value.trim() || null;

// The wage that doesn't apply is sent as 0, so that a changed pay type leaves no old wage behind.
export const buildEmployeeInput = (form: EmployeeForm): CreateEmployeeInput => ({
  name: form.name.trim(),
  position: orNull(form.position),
  phone: orNull(form.phone),
  payType: form.payType,
  dailyWageKurus: form.payType === 'DAILY' ? form.wageKurus : 0,
  monthlySalaryKurus: form.payType === 'MONTHLY' ? form.wageKurus : 0,
  sgk: form.sgk,
  startedOn: form.startedOn || null,
});

const BLANK_CARD = { dailyWageKurus: 0, monthlySalaryKurus: 0, sgk: false, startedOn: null };

// For staff who clock in but have no card yet.
export const shiftCardInput = ({ name, staffUserId }: EmployeeDto): CreateEmployeeInput => ({
  ...BLANK_CARD,
  name,
  position: null,
  phone: null,
  payType: 'MONTHLY',
  staffUserId,
});

export const courierCardInput = ({ name, position, phone, courierId }: EmployeeDto): CreateEmployeeInput => ({
  ...BLANK_CARD,
  name,
  position: position ?? 'Kurye',
  phone,
  payType: 'DAILY',
  courierId,
});

// Whether a card of the cloud is what was sent there.
export const isCardOf = (card: EmployeeDto, input: CreateEmployeeInput): boolean =>
  card.source === 'MANUAL' &&
  card.name === input.name &&
  card.payType === input.payType &&
  card.dailyWageKurus === input.dailyWageKurus &&
  card.monthlySalaryKurus === input.monthlySalaryKurus &&
  card.sgk === input.sgk &&
  (['position', 'phone', 'startedOn'] as const).every(
    (field) => (card[field] || null) === (input[field] || null),
  );
