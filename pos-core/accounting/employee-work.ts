/*
 * Reduces an employee record to the one pay basis that applies, with its rate and the time it is
 * multiplied by. Beside that it words shift minutes and adds up the month's cost of a list.
 */
import type { EmployeeDto } from '@shared/records/accounting/employees';

export type EmployeeWork = {
  kind: 'hourly' | 'daily' | 'monthly';
  rateKurus: number;
  minutes: number;
  days: number;
};

// An hourly wage from the shift clock counts before what the card says.
export function employeeWork(employee: EmployeeDto): EmployeeWork {
  const { hourlyWageKurus, shiftMinutes: minutes, workedDays: days } = employee;
  // Compared with null, so that an hourly wage of 0 still counts as hourly.
  if (hourlyWageKurus !== null) return { kind: 'hourly', rateKurus: hourlyWageKurus, minutes, days: 0 };
  return employee.payType === 'DAILY'
    ? { kind: 'daily', rateKurus: employee.dailyWageKurus, minutes: 0, days }
    : { kind: 'monthly', rateKurus: employee.monthlySalaryKurus, minutes: 0, days };
}

// "45 dk", "3 sa", "3 sa 5 dk"
export function formatShiftDuration(minutes: number): string {
  const hours = Math.floor(minutes / 60);
  const rest = minutes % 60;
  // Tested before the hours, so 0 minutes read "0 sa" and not "0 dk".
  if (rest === 0) return `${hours} sa`;
  return hours === 0 ? `${rest} dk` : `${hours} sa ${rest} dk`;
}

export const staffMonthTotal = (employees: readonly Pick<EmployeeDto, 'monthCostKurus'>[]) =>
  employees.reduce((sum, { monthCostKurus }) => sum + monthCostKurus, 0);
