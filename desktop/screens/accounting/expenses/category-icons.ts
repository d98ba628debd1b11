/*
 * Gives each expense category the icon that its table row shows; the Record type turns a category
 * left without an icon into a type error.
 */
import type { ExpenseCategory } from '@shared/records/accounting/expenses';
import {
  Beef,
  Ellipsis,
  Gift,
  House,
  type LucideIcon,
  Package,
  Percent,
  ShieldCheck,
  Trash2,
  Users,
  Utensils,
  Zap,
} from 'lucide-react';

export const CATEGORY_ICONS: Readonly<Record<ExpenseCategory, LucideIcon>> = {
  RAW_MATERIAL: Beef,
  PAYROLL: Users,
  SGK: ShieldCheck,
  RENT: House,
  UTILITIES: Zap,
  COMMISSION: Percent,
  PACKAGING: Package,
  GIVEAWAY: Gift,
  WASTE: Trash2,
  STAFF_MEAL: Utensils,
  OTHER: Ellipsis,
};
