import type { CustomPaymentIcon } from '@shared/domain/payments/payment-methods';
import {
  BadgePercent,
  Banknote,
  Coins,
  CreditCard,
  Gift,
  HandCoins,
  Landmark,
  type LucideIcon,
  QrCode,
  Smartphone,
  Ticket,
  Utensils,
  Wallet,
} from 'lucide-react';

// What a restaurant can choose from for a payment method of its own.
export const CUSTOM_PAYMENT_ICON_GLYPHS: Readonly<Record<CustomPaymentIcon, LucideIcon>> = {
  wallet: Wallet,
  banknote: Banknote,
  'credit-card': CreditCard,
  landmark: Landmark,
  smartphone: Smartphone,
  'qr-code': QrCode,
  coins: Coins,
  'hand-coins': HandCoins,
  gift: Gift,
  utensils: Utensils,
  ticket: Ticket,
  'badge-percent': BadgePercent,
};
