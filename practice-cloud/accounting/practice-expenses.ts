/*
 * Makes up the starting expenses of the first practice restaurant by walking from 62 days ago to
 * today. A day can get a fixed monthly cost, a random purchase of goods and, every seventh day,
 * the wages of the day-paid employees. The entries pass through add, which numbers them in the
 * order they are made.
 */
import type { ExpenseDto } from '@shared/records/accounting/expenses';
import { dayStart, shiftDay } from '@shared/records/reports/report-period';
import { businessToday } from '../core/periods';
import type { Restaurant } from '../core/restaurant';
import { type DataRestaurant, dataId } from '../data/ids';
import { createRandom } from '../data/random';
import { employeeCards } from './employee-book';

/**
 * Category and amount must be given; whatever else is told overrides the defaults in expense.
 */
type Told = Pick<ExpenseDto, 'category' | 'amountKurus'> & Partial<ExpenseDto>;

const DAYS = 62;
const VENDORS = ['Yıldız Et', 'Hal Toptancısı', 'Marmara Gıda'] as const;
const GOODS = ['Dana kuşbaşı 18 kg', 'Domates, biber, soğan', 'Yoğurt ve ayran', 'Lavaş unu 50 kg'] as const;

// What comes on the same day of every month.
const MONTHLY: Readonly<Record<number, Told>> = {
  1: { category: 'RENT', amountKurus: 7_200_000, paidVia: 'BANK', title: 'Dükkân kirası' },
  8: { category: 'UTILITIES', amountKurus: 1_845_000, paidVia: 'BANK', title: 'Elektrik faturası' },
  15: { category: 'PACKAGING', amountKurus: 338_500, vendor: 'Ege Ambalaj', title: 'Paket kabı ve çanta' },
  20: { category: 'SGK', amountKurus: 2_100_000, paidVia: 'BANK' },
  24: { category: 'OTHER', amountKurus: 95_000, note: 'Tabela ışığı tamiri' },
};

// Two months of receipts, the same at every start; the last ones are partly unpaid, one of them late.
export function practiceExpenses(restaurant: Restaurant): ExpenseDto[] {
  const { practice } = restaurant;
  if (practice !== 1) return [];
  const today = businessToday(restaurant);
  // The fixed seed makes the draws repeat, so adding, removing or moving one changes the receipts
  // that follow.
  const random = createRandom(17);
  const all: ExpenseDto[] = [];
  // The length is read before the push, so numbering starts at 1.
  const add = (spentOn: string, told: Told) => all.push(expense(practice, all.length + 1, spentOn, told));

  for (let ago = DAYS; ago >= 0; ago--) {
    const day = shiftDay(today, -ago);
    const monthly = MONTHLY[dayStart(day).getUTCDate()];
    if (monthly) add(day, monthly);
    if (random.chance(60)) {
      // Bills from the last 12 days alone can be unpaid. One from 11 days ago fell due 4 days ago,
      // one from 3 days ago is due in 4 days.
      const due = ago < 12 && random.chance(40) ? shiftDay(day, 7) : null;
      add(day, {
        category: 'RAW_MATERIAL',
        amountKurus: random.between(20, 110) * 10_000,
        title: random.pick(GOODS),
        vendor: random.pick(VENDORS),
        documentNo: String(2000 + random.below(900)),
        vatRate: 1,
        ...(due && { isPaid: false, dueOn: due }),
      });
    }
    // Hits 56, 49 and so on down to 0, which makes nine paydays, the last of them today.
    if (ago % 7 === 0) {
      for (const { id, name, payType, dailyWageKurus, active } of employeeCards(restaurant)) {
        if (payType !== 'DAILY' || !active) continue;
        add(day, {
          category: 'PAYROLL',
          amountKurus: dailyWageKurus,
          employeeId: id,
          employeeName: name,
          title: 'Yevmiye',
        });
      }
    }
  }
  return all;
}

const expense = (practice: DataRestaurant, number: number, spentOn: string, told: Told): ExpenseDto => ({
  id: dataId(practice, 'expense', number),
  paidVia: 'CASH',
  isPaid: true,
  note: null,
  employeeId: null,
  employeeName: null,
  spentOn,
  createdAt: `${spentOn}T08:00:00.000Z`,
  title: null,
  vendor: null,
  documentNo: null,
  vatRate: null,
  dueOn: null,
  ...told,
});
