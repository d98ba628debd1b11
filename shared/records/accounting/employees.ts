import { trimmedText } from '@shared/fields/texts';
import { instant, integer, isoDate, uuid } from '@shared/fields/values';
import { monthQuerySchema } from '@shared/records/reports/report-period';
import * as z from 'zod';
import { EXPENSE_CATEGORIES, EXPENSE_PAID_VIA } from './expenses';

export const EMPLOYEE_PAY_TYPES = ['DAILY', 'MONTHLY'] as const;
export type EmployeePayType = (typeof EMPLOYEE_PAY_TYPES)[number];

export const EMPLOYEE_TEXT_MAX = { name: 120, position: 80, phone: 32 } as const;

const wageKurus = integer.min(0);

// `staffUserId` and `courierId` tie the card to a member of the shifts and to a courier.
const fields = {
  name: trimmedText(1, EMPLOYEE_TEXT_MAX.name),
  position: trimmedText(0, EMPLOYEE_TEXT_MAX.position).nullish(),
  phone: trimmedText(0, EMPLOYEE_TEXT_MAX.phone).nullish(),
  payType: z.enum(EMPLOYEE_PAY_TYPES),
  startedOn: isoDate.nullish(),
  staffUserId: uuid.nullish(),
  courierId: uuid.nullish(),
};

export const createEmployeeInputSchema = z.object({
  ...fields,
  dailyWageKurus: wageKurus.default(0),
  monthlySalaryKurus: wageKurus.default(0),
  sgk: z.boolean().default(false),
});
export type CreateEmployeeInput = z.infer<typeof createEmployeeInputSchema>;

export const updateEmployeeInputSchema = z
  .object({
    ...fields,
    dailyWageKurus: wageKurus,
    monthlySalaryKurus: wageKurus,
    sgk: z.boolean(),
    active: z.boolean(),
  })
  .partial();
export type UpdateEmployeeInput = z.infer<typeof updateEmployeeInputSchema>;

// Rows that come from the shifts or the couriers have no card of their own and can't be changed. The month's
// cost is every expense of this employee, the worked days are the wages among them.
export const employeeDtoSchema = z.object({
  id: uuid,
  name: z.string(),
  position: z.string().nullable(),
  phone: z.string().nullable(),
  payType: z.enum(EMPLOYEE_PAY_TYPES),
  dailyWageKurus: integer,
  monthlySalaryKurus: integer,
  sgk: z.boolean(),
  startedOn: isoDate.nullable(),
  active: z.boolean(),
  monthCostKurus: integer,
  workedDays: integer,
  createdAt: instant,
  staffUserId: uuid.nullable().default(null),
  courierId: uuid.nullable().default(null),
  source: z.enum(['MANUAL', 'SHIFT', 'COURIER']).default('MANUAL'),
  hourlyWageKurus: integer.nullable().default(null),
  shiftMinutes: integer.default(0),
});
export type EmployeeDto = z.infer<typeof employeeDtoSchema>;

// With "1" the list also holds the couriers who have no card yet.
export const employeeListQuerySchema = monthQuerySchema.extend({ couriers: z.enum(['0', '1']).optional() });

export const employeeStatementQuerySchema = z
  .object({ from: isoDate, to: isoDate })
  .refine(({ from, to }) => from <= to, { path: ['from'], message: 'preaccounting.range_inverted' });

export const employeeStatementRowDtoSchema = z.object({
  id: uuid,
  date: isoDate,
  category: z.enum(EXPENSE_CATEGORIES),
  paidVia: z.enum(EXPENSE_PAID_VIA),
  amountKurus: integer,
  note: z.string().nullable(),
});

// Here the employee's cost and days are those of the statement, not of a month.
export const employeeStatementDtoSchema = z.object({
  employee: employeeDtoSchema,
  from: isoDate,
  to: isoDate,
  rows: z.array(employeeStatementRowDtoSchema),
  totalKurus: integer,
  workedDays: integer,
});
export type EmployeeStatementDto = z.infer<typeof employeeStatementDtoSchema>;
