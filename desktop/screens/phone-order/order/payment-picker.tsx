/*
 * Shows how the order is paid on a button and opens a popover to change it. A pick goes through
 * the pad into its store, and the button, the list and the brand field all draw themselves again
 * from there. A method that needs no meal card brand closes the popover at once. One that needs a
 * brand keeps it open, mounts the brand field below the list and moves the focus there. The open
 * flag and the ref to the brand field live in the picker, because the list and the brand field are
 * siblings that both need them.
 */
import { mealCardBrandOr, requiresMealCardBrand } from '@core/orders/payment-details';
import { mealCardBrandKey, paymentDetailLabel, paymentMethodKey } from '@core/orders/payment-labels';
import { afterPress } from '@screens/kit/after-press';
import { buttonVariants } from '@screens/kit/button';
import { classes } from '@screens/kit/classes';
import { Field } from '@screens/kit/field';
import { typeOnIn } from '@screens/kit/focus';
import { Options } from '@screens/kit/options';
import { Popover, PopoverContent, PopoverTrigger } from '@screens/kit/popover';
import { Select } from '@screens/kit/select';
import { PaymentIcon } from '@screens/order-parts/payment-icon';
import { choiceFromKey, choiceKey, enabledMealCardBrands } from '@shared/domain/payments/payment-choices';
import { MEAL_CARD_BRANDS } from '@shared/domain/vocabulary/enumerations';
import { Check, ChevronDown } from 'lucide-react';
import { ToggleGroup } from 'radix-ui';
import { type RefObject, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useStore } from 'zustand';
import type { OrderPad } from './order-pad';
import { shownPayments } from './payment';

export function PaymentPicker({ pad }: { pad: OrderPad }) {
  const { t } = useTranslation();
  const [isOpen, setIsOpen] = useState(false);
  const brands = useRef<HTMLSelectElement>(null);
  // Listens to the payment alone, so typing elsewhere in the order does not draw the button again
  // as long as the payment object stays the same.
  const { method, mealCardBrand, label } = useStore(pad.store, (state) => state.payment);
  const caption = t('order.settings.payment');
  const paidWith = paymentDetailLabel(t, method, mealCardBrand, label);
  // The brand is what the courier has to know, so it has a line of its own.
  const [small, large] =
    requiresMealCardBrand(method) && mealCardBrand
      ? [t(paymentMethodKey(method)), t(mealCardBrandKey(mealCardBrand))]
      : [caption, paidWith];
  return (
    <Popover open={isOpen} onOpenChange={setIsOpen}>
      <PopoverTrigger
        aria-label={`${caption}: ${paidWith}`}
        className={classes(
          buttonVariants({ variant: 'outline' }),
          'max-w-1/2 shrink gap-2.5 px-3 text-left xl:h-13',
        )}
      >
        <PaymentIcon method={method} size={20} />
        <span className="min-w-0 flex-1">
          <span className="block text-2xs font-medium text-dim">{small}</span>
          <span className="block truncate leading-5">{large}</span>
        </span>
        <ChevronDown />
      </PopoverTrigger>
      <PopoverContent side="top" align="start" aria-label={caption} className="min-w-64">
        <PaymentList pad={pad} brands={brands} onClose={() => setIsOpen(false)} />
        {requiresMealCardBrand(method) && (
          <BrandChoice pad={pad} brands={brands} onClose={() => setIsOpen(false)} />
        )}
      </PopoverContent>
    </Popover>
  );
}

type ListProps = { pad: OrderPad; brands: RefObject<HTMLSelectElement | null>; onClose: () => void };

function PaymentList({ pad, brands, onClose }: ListProps) {
  const { t } = useTranslation();
  const { payment, fulfilment, settings, edited } = useStore(pad.store);
  // Null for a new order. For one being changed it is the payment stored with the order, not the
  // one picked since, so staff can still go back to it.
  const kept = edited && { method: edited.paymentMethod, label: edited.paymentLabel };
  const choices = shownPayments(payment, fulfilment, settings, kept);
  const currentKey = choiceKey(payment.method, payment.label);

  // Pressing the current choice again gives an empty key.
  function pick(key: string) {
    // With CASH chosen, pressing CASH again gives '' and falls back to the key of CASH, so the
    // same payment is picked once more and the popover closes. That key can be looked up because
    // `shownPayments` puts the current payment in the list if it is not there already.
    const choice = choiceFromKey(key || currentKey, choices);
    pad.pickPayment(choice);
    // Asks the choice and not `payment`, which in this closure is still the one from before the
    // pick.
    if (!requiresMealCardBrand(choice.method)) return onClose();
    // Staff go on with its brand, which may not be there yet.
    setTimeout(() => typeOnIn(brands.current));
  }

  return (
    <ToggleGroup.Root
      type="single"
      orientation="vertical"
      aria-label={t('order.settings.payment')}
      value={currentKey}
      onValueChange={pick}
      className="flex flex-col"
    >
      {choices.map(({ key, method, label }) => (
        <ToggleGroup.Item
          key={key}
          value={key}
          className="flex h-11 items-center gap-3 rounded-control px-3 text-left transition hover:bg-wash aria-checked:font-semibold"
        >
          <PaymentIcon method={method} size={20} className="text-dim" />
          <span className="flex-1">{label ?? t(paymentMethodKey(method))}</span>
          {key === currentKey && <Check aria-hidden className="text-accent" />}
        </ToggleGroup.Item>
      ))}
    </ToggleGroup.Root>
  );
}

/**
 * Mounted while the method needs a brand, so the ref is empty until the store's new payment has
 * been drawn. That is why the list waits a turn before it moves the focus here.
 */
function BrandChoice({ pad, brands, onClose }: ListProps) {
  const { t } = useTranslation();
  const { payment, settings } = useStore(pad.store);
  // The same brand is the selected value and goes into the filter of the options below, so both
  // work from one brand.
  const brand = mealCardBrandOr(payment.mealCardBrand, settings);
  return (
    <Field label={t('order.settings.mealCardBrand')} className="p-2">
      <Select
        ref={brands}
        actsAtOnce
        size="sm"
        value={brand}
        // Also takes the brand that stands there already. In the opened list the browser takes one first.
        onKeyDown={(event) => {
          const isOpened = event.target !== event.currentTarget;
          // Enter with Ctrl or Meta is left alone, as Ctrl+Enter is the shortcut that sends the
          // order. Other keys keep what the browser does with them.
          if (event.key !== 'Enter' || isOpened || event.ctrlKey || event.metaKey) return;
          // Keeps the browser from also acting on this Enter in the field, as the popover is about
          // to close.
          event.preventDefault();
          onClose();
        }}
        onChange={(picked) => {
          // The brand is stored before the closing is scheduled, so it is in the order by the time
          // the popover goes away.
          pad.pickMealCardBrand(picked);
          // A press on another payment takes the brand first.
          afterPress(onClose);
        }}
      >
        <Options
          values={enabledMealCardBrands(MEAL_CARD_BRANDS, settings, brand)}
          text={(offered) => t(mealCardBrandKey(offered))}
        />
      </Select>
    </Field>
  );
}
