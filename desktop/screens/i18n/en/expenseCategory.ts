/*
 * English names of the expense categories; the upper-case keys are lookup paths, so rewording
 * touches the values alone.
 */
import type { expenseCategory as turkish } from '../tr/expenseCategory';

export const expenseCategory: typeof turkish = {
  COMMISSION: 'Commission',
  GIVEAWAY: 'Comped',
  OTHER: 'Other',
  PACKAGING: 'Packaging',
  PAYROLL: 'Payroll',
  RAW_MATERIAL: 'Raw Material',
  RENT: 'Rent',
  SGK: 'Social Security',
  STAFF_MEAL: 'Staff meal',
  UTILITIES: 'Utilities',
  WASTE: 'Waste',
};
