import type { ShowToast } from '@screens/base/show-toast';
import { Button } from '@screens/kit/button';
import { BUSY_HANDS_MS } from '@screens/kit/hands';
import { IconButton } from '@screens/kit/icon-button';
import { ProductPicker } from '@screens/order-parts/entry/product-picker';
import type { ProductBrowser } from '@screens/order-parts/entry/use-product-browser';
import { useReprint } from '@screens/order-parts/use-reprint';
import { ArrowLeft, Printer } from 'lucide-react';
import { useRef } from 'react';
import { useTranslation } from 'react-i18next';
import { useStore } from 'zustand';
import type { TableService } from '../service/table-service';
import { BillPane } from './bill-pane';
import { SheetDialogs } from './sheet-dialogs';

export type OrderSheetProps = { service: TableService; showToast: ShowToast };

// The bill of one table, and the round that is being taken. The head stands over the products only, so that the bill has the
// window's full height.
export function OrderSheet({ service, showToast }: OrderSheetProps) {
  const { t } = useTranslation();
  const reprint = useReprint(showToast);
  const picker = useRef<ProductBrowser>(null);
  const { entry, menu, isMenuRead } = useStore(service.store);
  if (!entry) return null;
  const { tableName: table, areaName } = entry;

  // Our own copy may lack what another till has just sent.
  async function printBill(orderId: string) {
    await service.loadBill();
    await reprint(orderId, 'receipt');
  }

  function typeNextDish() {
    picker.current?.backToSearch();
    // Whoever has sent the round with Enter may press it twice. A busy till hears of that later than it was.
    const until = performance.now() + BUSY_HANDS_MS;
    function ignoreEnter(event: KeyboardEvent) {
      if (event.key !== 'Enter' || event.timeStamp > until) return;
      event.preventDefault();
      event.stopPropagation();
    }
    window.addEventListener('keydown', ignoreEnter, { capture: true, once: true });
  }

  return (
    <main className="flex min-h-0 flex-1">
      <div className="flex min-w-0 flex-1 flex-col gap-3 p-2 xl:p-4 xl:pt-3">
        <header className="flex items-center gap-2">
          <IconButton label={t('common.back')} size="icon" onClick={service.leaveSheet}>
            <ArrowLeft />
          </IconButton>
          <div className="min-w-0 flex-1">
            <h1 className="line-clamp-2 text-lg font-semibold wrap-anywhere xl:text-xl">
              {entry.kind === 'open'
                ? t('tables.openingTitle', { table })
                : t('tables.roundTitle', { table })}
            </h1>
            <p className="truncate text-sm text-dim">{areaName}</p>
          </div>
          {entry.kind === 'round' && (
            <Button variant="outline" size="sm" onClick={() => printBill(entry.orderId)}>
              <Printer />
              {t('tables.printReceipt')}
            </Button>
          )}
        </header>
        <ProductPicker
          ref={picker}
          menu={menu?.menu ?? null}
          menuLoaded={isMenuRead}
          happyHour={menu?.happyHour}
          onAdd={service.add}
          className="min-h-0 flex-1"
        />
      </div>
      <BillPane service={service} onSend={typeNextDish} />
      <SheetDialogs service={service} />
    </main>
  );
}
