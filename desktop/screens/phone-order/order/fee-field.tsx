/*
 * Shows a delivery's fee behind a button that folds it in and out. The amount comes from the pad's
 * store, and a typed one goes back through typeDeliveryFee. For other kinds nothing is drawn, yet
 * the component stays mounted and remembers whether it was open.
 */
import { Button } from '@screens/kit/button';
import { Field } from '@screens/kit/field';
import { MoneyInput } from '@screens/kit/money-input';
import { ChevronDown, ChevronUp } from 'lucide-react';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useStore } from 'zustand';
import type { OrderPad } from './order-pad';

// The fee is proposed: staff seldom type it, so its field waits folded away.
export function FeeField({ pad }: { pad: OrderPad }) {
  const { t } = useTranslation();
  // Worked out once, on mounting: an order being edited with a fee of, say, 1500 kurus starts
  // open, while a new order with the same fee starts folded. Later changes in the store neither
  // open nor fold it.
  const [isOpen, setIsOpen] = useState(() => {
    const { edited, discountKurus, deliveryFeeKurus } = pad.store.getState();
    return edited !== null && (discountKurus > 0 || deliveryFeeKurus > 0);
  });
  const isDelivery = useStore(pad.store, ({ fulfilment }) => fulfilment === 'DELIVERY');
  const feeKurus = useStore(pad.store, (state) => state.deliveryFeeKurus);
  if (!isDelivery) return null;
  return (
    <div className="-my-1.5 flex shrink-0 items-center justify-between gap-3">
      <Button
        variant="link"
        size="xs"
        className="relative px-0 after:absolute after:-inset-x-2 after:-inset-y-1.25"
        aria-expanded={isOpen}
        onClick={() => setIsOpen(!isOpen)}
      >
        {t(isOpen ? 'order.settings.less' : 'order.settings.more')}
        {isOpen ? <ChevronUp /> : <ChevronDown />}
      </Button>
      {isOpen && (
        <Field inline label={t('order.settings.deliveryFee')}>
          <MoneyInput size="xs" valueKurus={feeKurus} onChangeKurus={pad.typeDeliveryFee} className="w-24" />
        </Field>
      )}
    </div>
  );
}
