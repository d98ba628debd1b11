import { menuPriceKurus } from '@core/cart/reorder';
import { lineTitle } from '@core/orders/line-title';
import { useMenu } from '@screens/base/menu';
import { ConfirmModal } from '@screens/kit/confirm-modal';
import { LinePriceModal } from '@screens/order-parts/entry/line-price-modal';
import type { OrderItemDto } from '@shared/domain/orders/order';
import { useEffect, useMemo, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useStore } from 'zustand';
import type { TableService } from '../service/table-service';
import { BillLines } from './bill-lines';
import { RoundLines } from './round-lines';
import { SheetFoot } from './sheet-foot';

export type BillPaneProps = {
  service: TableService;
  // The round is on its way, and staff go on with the next one.
  onSend: () => void;
};

// What was sent, what was not, and what it all comes to.
export function BillPane({ service, onSend }: BillPaneProps) {
  const { t } = useTranslation();
  const { entry, bill, cart, menu, isAdjusting } = useStore(service.store);
  const images = useImages();
  const [repriced, setRepriced] = useState<OrderItemDto | null>(null);
  const [removed, setRemoved] = useState<OrderItemDto | null>(null);
  const lines = useShownNewest(cart.length, bill?.items.length ?? 0);

  // By the time that the cloud answers, staff may have gone on to another line.
  const unlessAnother = (done: OrderItemDto) => (current: OrderItemDto | null) =>
    current === done ? null : current;

  const menuPriceOf = (item: OrderItemDto) => (menu ? menuPriceKurus(menu.menu, item) : item.unitPriceKurus);

  async function reprice(item: OrderItemDto, priceKurus: number | null) {
    await service.adjustLine(item.id, { unitPriceKurus: priceKurus ?? menuPriceOf(item) });
    setRepriced(unlessAnother(item));
  }

  async function remove(item: OrderItemDto) {
    await service.adjustLine(item.id, { delta: -1 });
    setRemoved(unlessAnother(item));
  }

  return (
    <section className="@container flex w-113 shrink-0 flex-col border-l bg-panel xl:w-130">
      {/* As wide as without a scroll bar, so that nothing moves when it appears. */}
      <div
        ref={lines}
        className="flex min-h-0 flex-1 flex-col overflow-x-hidden overflow-y-auto *:w-[100cqw]"
      >
        {entry?.kind === 'round' && (
          <BillLines service={service} images={images} onReprice={setRepriced} onRemove={setRemoved} />
        )}
        <RoundLines service={service} images={images} />
      </div>
      <SheetFoot service={service} onSend={onSend} />
      {repriced && (
        <LinePriceModal
          name={lineTitle(repriced)}
          menuPriceKurus={menuPriceOf(repriced)}
          currentPriceKurus={repriced.unitPriceKurus}
          pending={isAdjusting}
          onClose={() => setRepriced(null)}
          onSave={(priceKurus) => reprice(repriced, priceKurus)}
        />
      )}
      {removed && (
        <ConfirmModal
          title={t('tables.removeLineTitle')}
          message={t('tables.removeLineMessage', { name: lineTitle(removed) })}
          confirmLabel={t('tables.removeLine')}
          danger
          pending={isAdjusting}
          onClose={() => setRemoved(null)}
          onConfirm={() => remove(removed)}
        />
      )}
    </section>
  );
}

export type Images = ReadonlyMap<string, string>;

// By product id. Prices play no part, so it changes only with the menu.
function useImages(): Images {
  const menu = useMenu();
  return useMemo(() => {
    const products = menu?.categories.flatMap((category) => category.products) ?? [];
    return new Map(products.flatMap(({ id, imageUrl }) => (imageUrl?.trim() ? [[id, imageUrl]] : [])));
  }, [menu]);
}

// New lines come at the end, and the list follows them.
function useShownNewest(...counts: number[]) {
  const list = useRef<HTMLDivElement>(null);
  const shown = useRef(counts);
  const key = counts.join();
  useEffect(() => {
    const next = key.split(',').map(Number);
    const hasGrown = next.some((count, index) => count > (shown.current[index] ?? 0));
    shown.current = next;
    if (!hasGrown) return;
    const isCalm = matchMedia('(prefers-reduced-motion: reduce)').matches;
    list.current?.scrollTo({ top: list.current.scrollHeight, behavior: isCalm ? 'auto' : 'smooth' });
  }, [key]);
  return list;
}
