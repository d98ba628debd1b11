import { perRestaurant } from '../core/per-restaurant';
import { practiceExpenses } from './practice-expenses';

export const expenses = perRestaurant(practiceExpenses);
