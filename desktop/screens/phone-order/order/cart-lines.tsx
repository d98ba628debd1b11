/*
 * Draws the cart from the pad's store: nothing while an earlier order is set there, a hint when
 * there are no lines, else one row for each line. Changes and removals in a row go to the pad's
 * changeCart. A new price goes another way: the row puts its line into local state, the modal
 * opens for it, and saving calls setLinePrice.
 */
import type { CartLine } from '@core/cart/cart-line';
import { linesOffSale } from '@core/cart/off-sale';
import { lineTitle } from '@core/orders/line-title';
import { CartRow } from '@screens/order-parts/entry/cart-row';
import { LinePriceModal } from '@screens/order-parts/entry/line-price-modal';
import { ShoppingBag } from 'lucide-react';
import { type RefObject, useCallback, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useStore } from 'zustand';
import { useNewestLineInSight } from './newest-line';
import type { OrderPad } from './order-pad';

type CartLinesProps = {
  pad: OrderPad;
  cart: RefObject<HTMLUListElement | null>;
  backToSearch: () => void;
};

/**
 * One shared array, because a selector that built a new one on every call would look like a
 * changed state to the store hook and could render without end.
 */
const NO_NOTES: readonly string[] = [];

export function CartLines({ pad, cart, backToSearch }: CartLinesProps) {
  const { t } = useTranslation();
  const lines = useStore(pad.store, (state) => state.lines);
  const menu = useStore(pad.store, (state) => state.menu);
  const offSale = linesOffSale(menu, lines);
  const isTakenOver = useStore(pad.store, ({ earlierOrder }) => earlierOrder === null);
  const quickNotes = useStore(pad.store, ({ settings }) => settings?.quickNotes ?? NO_NOTES);
  const [repriced, setRepriced] = useState<CartLine | null>(null);
  const { changeCart } = pad;
  useNewestLineInSight(cart, lines.length);

  const remove = useCallback(
    (id: string, row: HTMLElement) => {
      // The focus has to move while the row is still there to find its neighbours. With rows A, B
      // and C, removing B focuses C, removing C focuses B, and removing a lone A goes back to the
      // search.
      const neighbour = row.nextElementSibling ?? row.previousElementSibling;
      if (neighbour instanceof HTMLElement) neighbour.focus();
      else backToSearch();
      changeCart({ type: 'remove', id });
    },
    [changeCart, backToSearch],
  );

  if (!isTakenOver) return null;
  if (lines.length === 0) {
    return (
      <p className="flex flex-col items-center gap-2 border-t py-8 text-dim">
        <ShoppingBag />
        {t('order.cart.empty')}
      </p>
    );
  }
  return (
    <ul ref={cart} aria-label={t('order.cart.title')}>
      {lines.map((line) => (
        <CartRow
          key={line.id}
          line={line}
          quickNotes={quickNotes}
          isOffSale={offSale.includes(line)}
          onChange={changeCart}
          onRemove={remove}
          onReprice={setRepriced}
        />
      ))}
      {repriced && (
        <LinePriceModal
          name={lineTitle(repriced)}
          menuPriceKurus={repriced.unitPriceKurus}
          currentPriceKurus={repriced.priceOverrideKurus ?? repriced.unitPriceKurus}
          onClose={() => setRepriced(null)}
          onSave={(priceKurus, portion) => {
            pad.setLinePrice(repriced.id, priceKurus, portion);
            setRepriced(null);
          }}
        />
      )}
    </ul>
  );
}
