/*
 * Supplies the employee cards of a restaurant, with a fixed team for the practice restaurant and
 * an empty list for others. Short entries name what is special about a person, and employeeCards
 * completes them with defaults.
 */
import type { EmployeeDto } from '@shared/records/accounting/employees';
import { PRACTICE_TEAM } from '../core/accounts';
import { perRestaurant } from '../core/per-restaurant';
import { dataId } from '../data/ids';

// What somebody is paid. Costs and hours come from the expenses and the shifts.
export type EmployeeCard = Omit<
  EmployeeDto,
  'monthCostKurus' | 'workedDays' | 'source' | 'hourlyWageKurus' | 'shiftMinutes'
>;

/**
 * Name and position are required, as they have no default.
 */
type Told = Partial<EmployeeCard> & Pick<EmployeeCard, 'name' | 'position'>;

/**
 * The const assertion keeps payType a literal, which the card's type needs.
 */
const monthly = (monthlySalaryKurus: number) => ({ payType: 'MONTHLY', monthlySalaryKurus }) as const;
const daily = (dailyWageKurus: number) => ({ payType: 'DAILY', dailyWageKurus }) as const;

/**
 * Ids come from the position in this list, so a card inserted in the middle would shift those
 * after it. Entries override the defaults: a daily card keeps a monthly salary of zero. Wages are
 * in kuruş, so 120_000 is 1,200 lira.
 */
const PRACTICE_CARDS: readonly Told[] = [
  { name: 'Mustafa Usta', position: 'Ocakbaşı', phone: '0532 400 50 61', sgk: true, ...monthly(4_500_000) },
  { name: 'Sevgi Arslan', position: 'Mutfak', phone: '0532 400 50 62', sgk: true, ...monthly(3_200_000) },
  { name: 'Okan Bulut', position: 'Komi', ...daily(120_000) },
  { name: PRACTICE_TEAM[0].name, position: 'Kasa', staffUserId: PRACTICE_TEAM[0].id, ...monthly(3_000_000) },
  { name: 'Nuri Şahin', position: 'Bulaşık', active: false, ...daily(100_000) },
];

// The restaurant's accounting cards. Those of the practice restaurant always have the same ids.
export const employeeCards = perRestaurant(({ practice }) =>
  practice === 1
    ? PRACTICE_CARDS.map(
        (card, index): EmployeeCard => ({
          id: dataId(practice, 'employee', index + 1),
          phone: null,
          payType: 'MONTHLY',
          dailyWageKurus: 0,
          monthlySalaryKurus: 0,
          sgk: false,
          startedOn: '2026-01-05',
          active: true,
          createdAt: '2026-01-05T08:00:00.000Z',
          staffUserId: null,
          courierId: null,
          ...card,
        }),
      )
    : [],
);
