/*
 * Draws single cells of an order row: the name with its number, the payment, the total and the
 * state. They hold no state and take plain values or a few fields of an order, so a list can
 * combine them as it likes.
 */
import { paymentRowLabel } from '@core/orders/payment-labels';
import { formatMoney } from '@screens/base/format';
import { Chip } from '@screens/kit/chip';
import type { OrderDto } from '@shared/domain/orders/order';
import type { ComponentProps } from 'react';
import { useTranslation } from 'react-i18next';
import { PaymentIcon } from '../detail/payment-icon';

// Cells that several lists of orders share. A narrow window keeps the signs and drops the words.

export function NameCell({
  name,
  count,
  dailyNumber,
}: {
  name: string;
  /**
   * Null, undefined and 0 all leave the brackets out. Boolean() is needed because React would
   * print a bare 0.
   */
  count?: number | null;
  dailyNumber: number;
}) {
  const { t } = useTranslation();
  return (
    <div title={name}>
      <p className="line-clamp-2 text-sm leading-tight font-semibold xl:text-lg">
        {name}
        {Boolean(count) && <span className="font-normal text-dim"> ({count})</span>}
      </p>
      <p className="text-xs text-dim xl:text-sm">{t('home.orders.number', { number: dailyNumber })}</p>
    </div>
  );
}

export function PaymentCell({ order }: { order: Pick<OrderDto, 'paymentMethod' | 'paymentLabel'> }) {
  const { t } = useTranslation();
  const label = paymentRowLabel(t, order);
  // In a narrow window the label is hidden from the eye only; screen readers still get it, and the
  // title shows it on hover.
  return (
    <span title={label} className="flex items-center gap-2 text-sm">
      <PaymentIcon method={order.paymentMethod} size={18} />
      <span className="line-clamp-2 max-xl:sr-only">{label}</span>
    </span>
  );
}

export const TotalCell = ({ kurus }: { kurus: number }) => (
  <span className="flex justify-end text-sm font-semibold xl:text-lg">{formatMoney(kurus)}</span>
);

/**
 * The props are spread last, so a className from the caller replaces these classes instead of
 * joining them.
 */
export const StateChip = (chip: ComponentProps<typeof Chip>) => (
  <Chip className="max-xl:h-6 max-xl:gap-1.25 max-xl:px-1.75 max-xl:text-2xs" {...chip} />
);
