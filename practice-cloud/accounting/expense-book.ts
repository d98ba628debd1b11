import { perRestaurant } from '../core/per-restaurant';
import { practiceExpenses } from './practice-expenses';

export const expenses = perRestaurant(practiceExpenses);

// The day on which each bill was paid that had been entered unpaid.
export const paidDays = perRestaurant(() => new Map<string, string>());
