import type { ExpenseDto } from '@shared/records/accounting/expenses';
import { perRestaurant } from '../core/per-restaurant';

export const expenses = perRestaurant((): ExpenseDto[] => []);
