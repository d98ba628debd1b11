/*
 * Stateless cells that turn an order, or a single value of it, into one piece of a list row.
 * Labels, money and travel time come ready from helpers of the core and the screens, so here is
 * only layout: how many lines a text may fill and what changes at the xl width. Where name, sign,
 * small text and payment label may be clamped or hidden, the whole text stays in the title.
 */
import { orderBrandName } from '@core/board/sign-names';
import { paymentRowLabel } from '@core/orders/payment-labels';
import { formatMoney } from '@screens/base/format';
import { ChannelBadge } from '@screens/kit/channel-badge/channel-badge';
import { Chip } from '@screens/kit/chip';
import { classes } from '@screens/kit/classes';
import { formatEta } from '@screens/maps/format-eta';
import type { OrderDto } from '@shared/domain/orders/order';
import type { ComponentProps, ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { AddressPeek } from './address-peek/address-peek';
import { PaymentIcon } from './payment-icon';

// The cells of every list of orders. A narrow window keeps the signs and drops the words; address and sign are cut last.

const SMALL = 'text-2xs xl:text-sm';

/**
 * Below xl the badge is scaled to 80 percent as a whole, so its own layout needs no narrow
 * variant.
 */
export const ChannelCell = ({ order }: { order: OrderDto }) => (
  <span className="grid max-xl:[zoom:.8]">
    <ChannelBadge channel={order.channel} brand={orderBrandName(order)} />
  </span>
);

/**
 * An orderCount of null, undefined or 0 shows no count; `mark` follows the number on the second
 * line.
 */
type NameCellProps = { name: string; orderCount?: number | null; number: string; mark?: ReactNode };

/**
 * The count passes through Boolean because React would print a bare 0 from `0 && …`. A name with 3
 * orders reads "Name (3)", while the title holds the name alone.
 */
export function NameCell({ name, orderCount, number, mark }: NameCellProps) {
  const { t } = useTranslation();
  return (
    <div>
      <p
        title={name}
        className="line-clamp-2 text-sm leading-[1.2] font-semibold text-balance wrap-anywhere xl:text-lg xl:leading-[1.2]"
      >
        {name}
        {Boolean(orderCount) && (
          <span title={t('home.table.orderCountHint')} className="font-normal text-dim">
            {' '}
            ({orderCount})
          </span>
        )}
      </p>
      <p className="flex text-xs text-dim xl:text-sm">
        <span className="truncate">{number}</span>
        {mark}
      </p>
    </div>
  );
}

// `end` stands beside the address.
export function AddressCell({ order, end }: { order: OrderDto; end?: ReactNode }) {
  const { i18n } = useTranslation();
  const { addressText, etaMinutes, distanceMeters } = order;
  // An empty result drops the bold line, so the address moves up.
  const eta = formatEta(etaMinutes, distanceMeters, i18n.language);
  // With a null address the cell shows a dimmed dash, and `end` is left out too, since it has
  // nothing to stand beside.
  return (
    <AddressPeek
      source={order}
      className="flex items-center gap-1"
      triggerClassName="min-w-0 flex-1"
      end={addressText && end}
    >
      <span className={classes('block', SMALL, !addressText && 'text-dim')}>
        {eta && <strong className="block truncate font-semibold">{eta}</strong>}
        <span className="line-clamp-2">{addressText ?? '-'}</span>
      </span>
    </AddressPeek>
  );
}

// The last word can be all that tells two branches apart.
export const SignCell = ({ sign }: { sign: string }) => (
  <span title={sign} className={classes('line-clamp-3 wrap-anywhere', SMALL)}>
    {sign}
  </span>
);

/**
 * Like the sign, but cut after two lines instead of three.
 */
export const SmallCell = ({ text }: { text: string }) => (
  <span title={text} className={classes('line-clamp-2 wrap-anywhere', SMALL)}>
    {text}
  </span>
);

export const TotalCell = ({ kurus }: { kurus: number }) => (
  <span className="flex justify-end text-sm font-semibold xl:text-lg">{formatMoney(kurus)}</span>
);

/**
 * Below xl the label is hidden from sight only. It must stay in the markup, because the icon is
 * aria-hidden and says nothing to a screen reader.
 */
export function PaymentCell({ order }: { order: Pick<OrderDto, 'paymentMethod' | 'paymentLabel'> }) {
  const { t } = useTranslation();
  const label = paymentRowLabel(t, order);
  return (
    <span title={label} className="flex items-center gap-2 text-sm">
      <PaymentIcon method={order.paymentMethod} size={18} />
      <span className="line-clamp-2 max-xl:sr-only">{label}</span>
    </span>
  );
}

/**
 * The spread comes last, so a className handed in replaces these narrow sizes instead of adding to
 * them.
 */
export const StateChip = (chip: ComponentProps<typeof Chip>) => (
  <Chip className="max-xl:h-6 max-xl:gap-1 max-xl:px-1.75 max-xl:text-2xs" {...chip} />
);
