/*
 * Draws the icon of a payment method as a decoration, hidden from screen readers, so the caller
 * has to show the name itself.
 */
import { classes } from '@screens/kit/classes';
import type { PaymentMethod } from '@shared/domain/vocabulary/enumerations';
import { Coins, CreditCard, Ellipsis, Globe, type LucideIcon, Nfc, NotebookPen, Ticket } from 'lucide-react';

/**
 * The Record type demands an entry for each PaymentMethod: a new method won't compile until it has
 * an icon here.
 */
const PAYMENT_ICONS: Readonly<Record<PaymentMethod, LucideIcon>> = {
  CASH: Coins,
  CARD_AT_DOOR: Nfc,
  CARD_IN_STORE: CreditCard,
  ONLINE_PLATFORM: Globe,
  MEAL_CARD: Ticket,
  CARI: NotebookPen,
  OTHER: Ellipsis,
};

type PaymentIconProps = { method: PaymentMethod; size?: number; className?: string };

// Stands beside the method's name.
export function PaymentIcon({ method, size = 16, className }: PaymentIconProps) {
  const Icon = PAYMENT_ICONS[method];
  return (
    <Icon
      aria-hidden
      style={{ width: size, height: size, strokeWidth: 2 }}
      className={classes('shrink-0', className)}
    />
  );
}
