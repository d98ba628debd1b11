/*
 * Renders the sent lines of the bill that the service's store holds, under a head with the bill's
 * number, line count and sum. In edit mode the plain figures of a line become buttons. More units
 * and one unit fewer go straight to the service, while a new price or the loss of the last unit is
 * handed to the parent, which opens a dialog and calls the service itself. The component keeps no
 * state of its own: what changes comes back through the store.
 */
import { lineTitle } from '@core/orders/line-title';
import { useErrorText } from '@screens/base/error-text';
import { formatMoney } from '@screens/base/format';
import { useIsOwner } from '@screens/base/session';
import { Button } from '@screens/kit/button';
import { MenuThumb } from '@screens/kit/menu-thumb';
import type { OrderItemDto } from '@shared/domain/orders/order';
import { Check, Minus, Plus } from 'lucide-react';
import { useTranslation } from 'react-i18next';
import { useStore } from 'zustand';
import type { TableService } from '../service/table-service';
import type { Images } from './bill-pane';
import { SectionHead } from './section-head';

type BillLinesProps = {
  service: TableService;
  /**
   * Keyed by product id. Products without a picture have no entry, so the thumb has to do with the
   * name.
   */
  images: Images;
  /**
   * Only names the line to be repriced. The price changes once the parent's dialog is saved.
   */
  onReprice: (item: OrderItemDto) => void;
  /**
   * Called for the last unit only. The parent asks, then sends the same delta of -1 that other
   * units get at once.
   */
  onRemove: (item: OrderItemDto) => void;
};

// What the kitchen has already got.
export function BillLines({ service, images, onReprice, onRemove }: BillLinesProps) {
  const { t } = useTranslation();
  const errorText = useErrorText();
  const isOwner = useIsOwner();
  // Edit mode lives in the store, not here, so the service can switch it as well. isPending holds
  // back the served button, isAdjusting the buttons of the lines.
  const { bill, billErrorKey, isEditing, isPending, isAdjusting } = useStore(service.store);
  // Stays below the hooks: React needs the same hooks in the same order on each render, with or
  // without a bill. An error key means that loading has failed; without one it is still under way.
  if (!bill) {
    return (
      <p role="status" className="px-4 py-6 text-center text-sm text-dim">
        {billErrorKey ? errorText(billErrorKey) : t('common.loading')}
      </p>
    );
  }

  const { items, dailyNumber: number } = bill;
  // Sums the lines alone, so cover, service and a discount on the bill are not in it: lines of
  // 22_000 and 11_000 show ₺330,00 whatever the grand total is.
  const itemsKurus = items.reduce((sum, { lineTotalKurus }) => sum + lineTotalKurus, 0);

  // With a quantity of 3 the service is asked for one fewer at once. With 1 nothing is sent yet,
  // because the line would vanish from the bill, and the parent has to confirm it first.
  function takeOneOff(item: OrderItemDto) {
    if (item.qty > 1) service.adjustLine(item.id, { delta: -1 });
    else onRemove(item);
  }

  return (
    <div className="px-4 pt-2.5 pb-2">
      <SectionHead
        title={t('tables.adisyonNo', { number })}
        note={`${t('tables.lineCount', { count: items.length })} · ${formatMoney(itemsKurus)}`}
      >
        {bill.kitchenReadyAt && (
          <Button
            variant="outline"
            size="xs"
            title={t('kitchen.servedTitle')}
            disabled={isPending}
            className="border-ok-fill text-ok"
            onClick={service.markServed}
          >
            <Check />
            {t('kitchen.served')}
          </Button>
        )}
        {isOwner && (
          <Button
            variant="ghost"
            size="xs"
            title={t('tables.voidTitle', { number })}
            className="text-err"
            onClick={service.beginVoid}
          >
            {t('tables.voidAction')}
          </Button>
        )}
        <Button variant="outline" size="xs" aria-pressed={isEditing} onClick={service.toggleEditing}>
          {isEditing ? t('tables.editSheetDone') : t('tables.editSheet')}
        </Button>
      </SectionHead>
      <ul>
        {items.map((item) => (
          <li key={item.id} className="flex min-h-12 items-center gap-2.5 border-t py-1">
            <MenuThumb name={item.productName} imageUrl={images.get(item.productId ?? '')} />
            <div className="min-w-0 flex-1 wrap-anywhere">
              <p className="text-lg leading-5 font-semibold">{lineTitle(item)}</p>
              {item.modifiers.length > 0 && (
                <p className="text-sm text-dim">
                  {item.modifiers.map(({ modifierName }) => modifierName).join(', ')}
                </p>
              )}
            </div>
            {isEditing ? (
              <EditedFigures
                item={item}
                isBusy={isAdjusting}
                onLess={() => takeOneOff(item)}
                onMore={() => service.adjustLine(item.id, { delta: 1 })}
                onReprice={() => onReprice(item)}
              />
            ) : (
              <>
                <span className="w-24 text-center text-lg font-semibold">{item.qty}</span>
                <span className="min-w-21 text-right font-semibold">{formatMoney(item.lineTotalKurus)}</span>
              </>
            )}
          </li>
        ))}
      </ul>
    </div>
  );
}

type EditedFiguresProps = {
  item: OrderItemDto;
  /**
   * Blocks less, more and price together, on each line, while one adjustment is on its way, so a
   * second press cannot send another on top of it.
   */
  isBusy: boolean;
  onLess: () => void;
  onMore: () => void;
  /**
   * Pressed on the line's total, though what the parent's dialog changes is the price of one unit.
   */
  onReprice: () => void;
};

// Buttons around the same figures: nothing moves. The last unit can be taken off too, and asks.
function EditedFigures({ item, isBusy, onLess, onMore, onReprice }: EditedFiguresProps) {
  const { t } = useTranslation();
  return (
    <>
      <div className="flex w-24 shrink-0 items-center justify-between rounded-control border">
        <Button
          variant="ghost"
          size="icon-xs"
          aria-label={t('tables.lineMinus')}
          disabled={isBusy}
          onClick={onLess}
        >
          <Minus />
        </Button>
        <output className="text-lg font-semibold">{item.qty}</output>
        <Button
          variant="ghost"
          size="icon-xs"
          aria-label={t('tables.linePlus')}
          disabled={isBusy}
          onClick={onMore}
        >
          <Plus />
        </Button>
      </div>
      <Button
        variant="outline"
        size="xs"
        title={t('linePrice.title')}
        disabled={isBusy}
        className="-mr-1.5 min-w-22.5 justify-end px-1.5 text-base"
        onClick={onReprice}
      >
        {formatMoney(item.lineTotalKurus)}
      </Button>
    </>
  );
}
