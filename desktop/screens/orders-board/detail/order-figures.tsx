/*
 * Shows the main figures of one order as labelled cells, and below them how its total came about.
 * OrderFigures draws the cells from the order alone and hands order and pricing on to PriceStory.
 * There the order's amounts, and the promotion messages when the pricing accounts for them, become
 * a list of text parts. PartsLine drops the parts that are null, so an amount of zero leaves no
 * trace in the line.
 */
import { orderBrandName } from '@core/board/sign-names';
import { paymentDetailLabel } from '@core/orders/payment-labels';
import { formatMoney, formatShortTime } from '@screens/base/format';
import { Chip } from '@screens/kit/chip';
import { PaymentIcon } from '@screens/order-parts/payment-icon';
import type { OrderDto } from '@shared/domain/orders/order';
import type { OrderPricingDto } from '@shared/domain/pricing/online-pricing';
import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { moneyPart, PartsLine } from './parts-line';
import { displayDiscountLines, type Message, pricingFactMsgs, promoPartMsgs } from './promotions';
import { statusTone } from './status-tone';

type OrderFiguresProps = { order: OrderDto; pricing: OrderPricingDto | null };

/**
 * Pricing may be null. The cells don't need it; the price story then names the discount as one
 * plain amount and leaves out the facts below it.
 */
export function OrderFigures({ order, pricing }: OrderFiguresProps) {
  const { t, i18n } = useTranslation();
  const { paymentMethod, mealCardBrand, paymentLabel } = order;
  return (
    <div className="flex flex-col gap-1">
      <dl className="grid grid-cols-[auto_auto_minmax(0,1fr)_auto_minmax(0,1.4fr)_auto] gap-x-4">
        <Figure label={t('home.detail.total')}>
          <strong className="text-2xl font-semibold">{formatMoney(order.grandTotalKurus)}</strong>
        </Figure>
        <Figure label={t('home.detail.status')}>
          <Chip tone={statusTone(order.status)}>{t(`orderStatus.${order.status}`)}</Chip>
        </Figure>
        <Figure label={t('home.detail.channel')}>
          {orderBrandName(order) ?? t(`channel.${order.channel}`)}
        </Figure>
        <Figure label={t('home.detail.fulfilment')}>{t(`fulfilment.${order.fulfilmentType}`)}</Figure>
        <Figure label={t('home.detail.payment')}>
          <PaymentIcon method={paymentMethod} className="mr-1.5 inline-block align-text-bottom" />
          {paymentDetailLabel(t, paymentMethod, mealCardBrand, paymentLabel)}
        </Figure>
        <Figure label={t('home.detail.time')}>{formatShortTime(order.createdAt, i18n.language)}</Figure>
      </dl>
      <PriceStory order={order} pricing={pricing} />
    </div>
  );
}

/**
 * The div keeps a term and its value together as one grid cell inside the dl. The grid has six
 * columns for the six figures, so adding or removing a figure means changing the column template
 * too.
 */
function Figure({ label, children }: { label: string; children: ReactNode }) {
  return (
    <div>
      <dt className="text-xs text-dim">{label}</dt>
      <dd className="font-medium wrap-anywhere">{children}</dd>
    </div>
  );
}

// What made the total higher or lower, and for an online order why.
function PriceStory({ order, pricing }: OrderFiguresProps) {
  const { t } = useTranslation();
  const { grandTotalKurus, discountKurus, deliveryFeeKurus, surchargeKurus } = order;
  // The promotion messages arrive as a key with values, not as text. They are translated here,
  // where the hook's t follows the current language.
  const say = ([key, values]: Message) => t(key, values);
  // Null when there is no pricing or when it doesn't explain this order's discount and delivery
  // fee. The plain discount part takes over then, so the two never stand side by side.
  const lines = displayDiscountLines(order, pricing);
  // The price before the discount is worked back from the total: 20000 kurus to pay after a
  // discount of 5000 gives 25000. Without a discount it would repeat the total, so it is left out.
  const parts = [
    discountKurus > 0
      ? t('home.detail.beforeDiscount', { amount: formatMoney(grandTotalKurus + discountKurus) })
      : null,
    moneyPart(t('home.detail.deliveryFee'), '+', deliveryFeeKurus),
    ...(lines && pricing
      ? promoPartMsgs(lines, pricing).map(say)
      : [moneyPart(t('home.detail.discount'), '−', discountKurus)]),
    moneyPart(t('home.detail.surcharge'), '+', surchargeKurus),
  ];
  // The first line tells the amounts, the dim one the facts behind the price. The facts show
  // whenever there is pricing, even if its discount lines don't fit the order.
  return (
    <div className="text-sm">
      <p>
        <PartsLine parts={parts} />
      </p>
      <p className="text-dim">{pricing && <PartsLine parts={pricingFactMsgs(pricing).map(say)} />}</p>
    </div>
  );
}
