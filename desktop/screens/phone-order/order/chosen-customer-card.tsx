/*
 * Shows the chosen customer with name, phone and addresses, and a button that lets the customer
 * go. Addresses are shown for a delivery only; for other kinds they are hidden but not unmounted.
 * When the card appears, it scrolls itself into view and hands itself to takeLostFocus.
 */
import { initialsOf } from '@screens/base/format';
import type { ShowToast } from '@screens/base/show-toast';
import { IconButton } from '@screens/kit/icon-button';
import { X } from 'lucide-react';
import { Activity } from 'react';
import { useTranslation } from 'react-i18next';
import { useStore } from 'zustand';
import { AddressChoice } from './address-choice';
import type { ChosenCustomer } from './order-draft';
import type { OrderPad } from './order-pad';
import { takeLostFocus } from './take-lost-focus';

type ChosenCustomerCardProps = { pad: OrderPad; customer: ChosenCustomer; showToast: ShowToast };

// It takes the place of a list that may have been scrolled.
function comeIntoSight(card: HTMLElement | null) {
  // React calls this with null when the card goes, hence the optional chaining. Being one function
  // outside the component, it does not run again on later renders; an inline one would scroll on
  // each of them.
  card?.scrollIntoView({ block: 'start' });
  takeLostFocus(card);
}

/**
 * Clearing sets customer and addressId to null in one change, so no address of the former customer
 * stays chosen.
 */
export function ChosenCustomerCard({ pad, customer, showToast }: ChosenCustomerCardProps) {
  const { t } = useTranslation();
  const isDelivery = useStore(pad.store, ({ fulfilment }) => fulfilment === 'DELIVERY');
  const { name, phone } = customer;
  return (
    <div ref={comeIntoSight} className="flex shrink-0 scroll-mt-3 flex-col gap-2 rounded-card border p-3">
      <div className="flex items-center gap-3">
        <span
          aria-hidden
          className="flex size-10 shrink-0 items-center justify-center rounded-full bg-accent-wash font-semibold text-accent"
        >
          {initialsOf(name)}
        </span>
        <div className="min-w-0 flex-1">
          <p className="truncate text-lg font-semibold">{name}</p>
          <p className="text-sm text-dim">{phone}</p>
        </div>
        <IconButton
          label={t('order.customer.clear')}
          onClick={() => pad.change(() => ({ customer: null, addressId: null }))}
        >
          <X />
        </IconButton>
      </div>
      {/* Hidden it keeps a new address that is half typed. */}
      <Activity mode={isDelivery ? 'visible' : 'hidden'}>
        <AddressChoice pad={pad} customer={customer} showToast={showToast} />
      </Activity>
    </div>
  );
}
