/*
 * Lays out the order pane: a scrolling part with refusal, customer, kind, fee and cart, above a
 * foot that stays in place. The parts get the pad and read what they need from its store, so a
 * change there renders the parts that read it. The pane itself listens only to the customer, which
 * decides between search and card. One callback leads back to the product search, shared by the
 * customer search and the cart.
 */
import { useErrorText } from '@screens/base/error-text';
import { formatMoney } from '@screens/base/format';
import type { ShowToast } from '@screens/base/show-toast';
import { ErrorBox } from '@screens/kit/error-box';
import { Segmented } from '@screens/kit/segmented';
import { BELOW_CREDIT_KEY, useOrderPricing } from '@screens/order-parts/use-order-pricing';
import type { OrderDto } from '@shared/domain/orders/order';
import { memo, type RefObject } from 'react';
import { useTranslation } from 'react-i18next';
import { useStore } from 'zustand';
import { CartLines } from './cart-lines';
import { ChosenCustomerCard } from './chosen-customer-card';
import { CustomerSearch } from './customer-search';
import { FeeField } from './fee-field';
import { OrderFoot } from './order-foot';
import { ORDER_KINDS } from './order-kinds';
import type { OrderPad } from './order-pad';

type CartPaneProps = {
  pad: OrderPad;
  cart: RefObject<HTMLUListElement | null>;
  showToast: ShowToast;
  backToSearch: () => void;
  onConfirm: () => void;
};

// Typing in the product search leaves it alone.
export const CartPane = memo(function CartPane({
  pad,
  cart,
  showToast,
  backToSearch,
  onConfirm,
}: CartPaneProps) {
  // The customer's id is the key of the card, so another customer gets a new card without any
  // half-done state of the last one.
  const customer = useStore(pad.store, (state) => state.customer);
  return (
    <section className="flex w-113 shrink-0 flex-col border-l bg-panel xl:w-130">
      <div className="flex min-h-0 flex-1 flex-col gap-3 overflow-y-auto pt-3 pr-0.5 pl-3 [scrollbar-gutter:stable] xl:pr-1.5 xl:pl-4">
        <Refusal pad={pad} />
        {customer ? (
          <ChosenCustomerCard key={customer.id} pad={pad} customer={customer} showToast={showToast} />
        ) : (
          <CustomerSearch pad={pad} onPicked={backToSearch} />
        )}
        <KindChoice pad={pad} />
        <FeeField pad={pad} />
        <CartLines pad={pad} cart={cart} backToSearch={backToSearch} />
      </div>
      <OrderFoot pad={pad} onConfirm={onConfirm} />
    </section>
  );
});

function KindChoice({ pad }: { pad: OrderPad }) {
  const { t } = useTranslation();
  // Finding an entry of the fixed list gives the same object each time, so the store hook sees no
  // change until another kind matches. Without a match the value falls back to an empty string.
  const chosen = useStore(pad.store, (state) =>
    ORDER_KINDS.find((kind) => kind.channel === state.channel && kind.fulfilment === state.fulfilment),
  );
  return (
    <Segmented
      label={t('order.settings.orderKind')}
      options={ORDER_KINDS.map(({ key }) => ({
        value: key as string,
        label: t(`order.settings.kind.${key}`),
      }))}
      value={chosen?.key ?? ''}
      onChange={(picked) => {
        // The control hands back a plain string, so the kind is looked up again by its key. An
        // unknown key changes nothing.
        const kind = ORDER_KINDS.find(({ key }) => key === picked);
        if (kind) pad.pickKind(kind);
      }}
      className="shrink-0"
    />
  );
}

function Refusal({ pad }: { pad: OrderPad }) {
  const { t } = useTranslation();
  const errorText = useErrorText();
  const refusal = useStore(pad.store, (state) => state.refusal);
  // Needed for one refusal only: the text of BELOW_CREDIT_KEY has an amount in it, which is worked
  // out from the order being edited. Without such an order the text comes from errorText.
  const edited = useStore(pad.store, (state) => state.edited);
  if (!refusal) return null;
  return (
    // The newest lines may have pushed it out of sight.
    <div ref={(box) => void box?.scrollIntoView({ block: 'nearest' })} className="shrink-0 scroll-mt-3">
      <ErrorBox>
        <strong>{t('order.error.title')}</strong>{' '}
        {edited && refusal.errorKey === BELOW_CREDIT_KEY ? (
          <CreditRefusal order={edited} />
        ) : (
          errorText(refusal.errorKey)
        )}
        {refusal.issues.length > 0 && (
          <ul className="list-inside list-disc">
            {refusal.issues.map((issue) => (
              <li key={issue}>{issue}</li>
            ))}
          </ul>
        )}
      </ErrorBox>
    </div>
  );
}

// No discount can be lower than what the customer has paid from their wallet.
function CreditRefusal({ order }: { order: OrderDto }) {
  // This is a component of its own because the pricing hook needs an order, and a hook may not be
  // called under a condition. Until the pricing is there, an ellipsis stands for the amount.
  const { t } = useTranslation();
  const pricing = useOrderPricing(order);
  return t(BELOW_CREDIT_KEY, { amount: pricing ? formatMoney(pricing.creditSpentKurus) : '…' });
}
