/*
 * Shows what the order adds up to and lets staff set its discount and surcharge. The sums are
 * derived from the pad's state at render, and both money fields write back through `pad.change`,
 * so a typed amount returns as new totals by way of the store. When `totalsOf` gives null, the
 * items figure and the grand total become dashes and an error line appears between them. The
 * delivery fee does not depend on those totals, so it stays readable even then.
 */
import { phoneFeeChip } from '@core/orders/phone-delivery-fee';
import { formatMoney } from '@screens/base/format';
import { Chip } from '@screens/kit/chip';
import { Field } from '@screens/kit/field';
import { MoneyInput } from '@screens/kit/money-input';
import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { useStore } from 'zustand';
import { feeQuote, measuredDistance } from './delivery-fee';
import { effectiveFeeKurus, totalsOf } from './order-draft';
import type { OrderPad } from './order-pad';

/**
 * Undefined is what `totals?.` yields when there are no totals. Zero is a real amount and is
 * formatted like any other.
 */
const amount = (kurus: number | undefined) => (kurus === undefined ? '—' : formatMoney(kurus));

export function OrderTotals({ pad }: { pad: OrderPad }) {
  const { t } = useTranslation();
  const state = useStore(pad.store);
  const totals = totalsOf(state);
  return (
    <>
      <div className="flex items-start gap-3">
        <Figure label={t('order.totals.items')}>{amount(totals?.itemsTotalKurus)}</Figure>
        {state.fulfilment === 'DELIVERY' && (
          <Figure label={t('order.totals.deliveryFee')}>
            {formatMoney(effectiveFeeKurus(state))}
            <FeeChip pad={pad} />
          </Figure>
        )}
        <MoneyField
          label={t('order.totals.discount')}
          valueKurus={state.discountKurus}
          onChangeKurus={(discountKurus) => pad.change(() => ({ discountKurus }))}
        />
        <MoneyField
          label={t('order.totals.surcharge')}
          valueKurus={state.surchargeKurus}
          onChangeKurus={(surchargeKurus) => pad.change(() => ({ surchargeKurus }))}
        />
      </div>
      {!totals && <p className="text-sm text-err">{t('order.totals.negative')}</p>}
      <p className="flex items-baseline justify-between font-semibold">
        {t('order.totals.grand')}
        <output className="text-2xl font-semibold">{amount(totals?.grandTotalKurus)}</output>
      </p>
    </>
  );
}

const Figure = ({ label, children }: { label: string; children: ReactNode }) => (
  <div className="flex flex-1 flex-col gap-1.5">
    <span className="text-sm font-medium text-dim">{label}</span>
    <span className="flex min-h-8.5 flex-col justify-center text-lg leading-5 font-semibold">{children}</span>
  </div>
);

type MoneyFieldProps = { label: string; valueKurus: number; onChangeKurus: (kurus: number) => void };

const MoneyField = ({ label, ...money }: MoneyFieldProps) => (
  <Field label={label} className="w-22">
    <MoneyInput size="xs" {...money} />
  </Field>
);

/**
 * Subscribes to the pad's store itself and draws nothing when the quote gives no chip. A quote of
 * kind 'out' gets a warning instead of the chip's own label.
 */
function FeeChip({ pad }: { pad: OrderPad }) {
  const { t } = useTranslation();
  const state = useStore(pad.store);
  const chip = phoneFeeChip(feeQuote(state), formatMoney);
  if (!chip) return null;
  const look = 'h-4.5 px-1.5 text-2xs';
  if (chip.kind === 'out') {
    return (
      <Chip tone="warn" className={look}>
        {t('order.totals.outOfZone')}
      </Chip>
    );
  }
  // Null alone counts as not measured: a distance of 0 would not be marked as an estimate.
  const isEstimate = measuredDistance(state) === null;
  return (
    <Chip title={isEstimate ? t('order.totals.feeEstimate') : undefined} className={look}>
      {chip.label}
    </Chip>
  );
}
