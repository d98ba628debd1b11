import type { CartAction } from '@core/cart/cart';
import type { CartLine } from '@core/cart/cart-line';
import { linesOffSale } from '@core/cart/off-sale';
import { withPortionNote } from '@core/cart/portions';
import { lineTitle } from '@core/orders/line-title';
import { classes } from '@screens/kit/classes';
import { MenuThumb } from '@screens/kit/menu-thumb';
import { CartRow } from '@screens/order-parts/entry/cart-row';
import { LinePriceModal } from '@screens/order-parts/entry/line-price-modal';
import { ShoppingBag } from 'lucide-react';
import { useCallback, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useStore } from 'zustand';
import type { TableService } from '../service/table-service';
import type { Images } from './bill-pane';
import { SectionHead } from './section-head';

// The lines that nobody has sent yet.
export function RoundLines({ service, images }: { service: TableService; images: Images }) {
  const { t } = useTranslation();
  const { entry, cart, sending, menu } = useStore(service.store);
  const offSale = linesOffSale(menu?.menu ?? null, cart);
  const [repriced, setRepriced] = useState<CartLine | null>(null);
  const isRound = entry?.kind === 'round';

  const lineOf = useCallback(
    (id: string) => service.store.getState().cart.find((line) => line.id === id),
    [service],
  );
  // What is taken off is told to the cloud.
  const change = useCallback(
    (action: CartAction) => {
      const line = action.type === 'decrement' ? lineOf(action.id) : undefined;
      if (line) service.decrementLine(line);
      else service.changeCart(action);
    },
    [service, lineOf],
  );
  const remove = useCallback(
    (id: string) => {
      const line = lineOf(id);
      if (line) service.removeLine(line);
    },
    [service, lineOf],
  );

  function reprice({ id, note }: CartLine, unitPriceKurus: number | null, portion: number | null) {
    service.changeCart({ type: 'setPrice', id, unitPriceKurus });
    service.changeCart({ type: 'setNote', id, note: withPortionNote(lineOf(id)?.note ?? note, portion) });
    setRepriced(null);
  }

  if (!isRound && cart.length === 0) {
    return (
      <p className="m-auto flex flex-col items-center gap-2 px-4 text-center text-dim">
        <ShoppingBag />
        {t('order.cart.empty')}
      </p>
    );
  }
  return (
    <div
      className={classes(
        'border-l-4 pt-2.5 pr-4 pl-3',
        cart.length > 0 ? 'border-l-accent bg-accent-wash' : 'border-l-transparent',
        isRound && 'border-t',
      )}
    >
      {isRound && (
        <SectionHead
          title={t('tables.roundHead')}
          note={cart.length > 0 ? t('tables.lineCount', { count: cart.length }) : null}
        />
      )}
      {cart.length === 0 ? (
        <p className="pb-4 text-sm text-dim">{t('tables.roundEmpty')}</p>
      ) : (
        <ul>
          {cart.map((line) => (
            <CartRow
              key={line.id}
              line={line}
              picture={<MenuThumb name={line.productName} imageUrl={images.get(line.productId ?? '')} />}
              isLocked={sending.has(line.id)}
              isOffSale={offSale.includes(line)}
              onChange={change}
              onRemove={remove}
              onReprice={setRepriced}
            />
          ))}
        </ul>
      )}
      {repriced && (
        <LinePriceModal
          name={lineTitle(repriced)}
          menuPriceKurus={repriced.unitPriceKurus}
          currentPriceKurus={repriced.priceOverrideKurus ?? repriced.unitPriceKurus}
          onClose={() => setRepriced(null)}
          onSave={(priceKurus, portion) => reprice(repriced, priceKurus, portion)}
        />
      )}
    </div>
  );
}
