import { linesOffSale } from '@core/cart/off-sale';
import { lineTitle } from '@core/orders/line-title';
import { totalUnits } from '@core/orders/split-bill';
import { freeTables, otherBills } from '@core/tables/board-tables';
import { roundTotalKurus, sheetTotalKurus, surchargeRows } from '@core/tables/sheet-totals';
import { formatMoney } from '@screens/base/format';
import { useRestaurantSettings } from '@screens/base/restaurant-settings';
import { Button } from '@screens/kit/button';
import { TextInput } from '@screens/kit/text-input';
import { GUESTS_MAX } from '@shared/records/tables/table-charges';
import { Minus, Plus } from 'lucide-react';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useStore } from 'zustand';
import type { TableService } from '../service/table-service';
import type { BillPaneProps } from './bill-pane';
import { surchargeLabel } from './surcharge-text';

type Props = { service: TableService };

// Always in sight: what the sheet comes to, and the next step.
export function SheetFoot({ service, onSend }: BillPaneProps) {
  const { t } = useTranslation();
  const { entry, bill, cart, sending, isPending, menu } = useStore(service.store);
  const offSale = linesOffSale(menu?.menu ?? null, cart);
  const isOpening = entry?.kind === 'open';
  const waiting = cart.filter(({ id }) => !sending.has(id));
  const total = formatMoney(roundTotalKurus(waiting.length > 0 ? waiting : cart));

  function send() {
    service.confirmEntry();
    onSend();
  }

  return (
    <footer className="flex shrink-0 flex-col gap-2 border-t px-4 py-2.5 xl:py-3">
      {/* What goes with the first round rests while that is sent. */}
      <fieldset role="presentation" disabled={isOpening && isPending} className="contents">
        {isOpening ? <Guests service={service} /> : <BillFigures service={service} />}
        <OrderNote service={service} />
      </fieldset>
      <div className="flex items-center gap-2">
        {!isOpening && bill && (
          <>
            <span className="text-xs text-dim max-xl:hidden">{t('tables.priceHintShort')}</span>
            <Button
              variant="outline"
              size="xs"
              title={t('tables.priceHintShort')}
              disabled={isPending}
              onClick={service.beginPrice}
            >
              {t('tables.priceAdjust')}
            </Button>
          </>
        )}
        <span className="ml-auto font-semibold">{t('order.totals.grand')}</span>
        <output className="text-2xl font-semibold">{formatMoney(sheetTotalKurus(bill, cart))}</output>
      </div>
      {offSale.length > 0 && (
        <p className="text-sm font-medium text-warn">
          {t('order.error.soldOut', { items: offSale.map(lineTitle).join(', ') })}
        </p>
      )}
      {cart.length > 0 && (
        <Button disabled={isPending} className="xl:h-13" onClick={send}>
          {isOpening ? t('tables.openConfirm', { total }) : t('tables.roundConfirm', { total })}
        </Button>
      )}
      <BillActions service={service} />
    </footer>
  );
}

// The note of a first round. Where another till opens the table before it is sent, it stays in sight and goes with it.
function OrderNote({ service }: Props) {
  const { t } = useTranslation();
  const { entry, orderNote } = useStore(service.store);
  const [isTyped, setTyped] = useState(false);
  if (entry?.kind !== 'open' && !orderNote && !isTyped) return null;
  return (
    <TextInput
      size="sm"
      aria-label={t('order.settings.note')}
      placeholder={t('order.settings.note')}
      value={orderNote}
      onChange={service.changeNote}
      onFocus={() => setTyped(true)}
      onBlur={() => setTyped(false)}
    />
  );
}

function Guests({ service }: Props) {
  const { t } = useTranslation();
  const guests = useStore(service.store, (state) => state.guests);
  const charges = useRestaurantSettings()?.tableCharges;
  // Asked for also while nobody knows whether they pay a cover.
  if (charges?.coverPerPersonKurus === 0) return null;
  return (
    <div className="flex items-center gap-2">
      <span className="mr-auto">{t('tables.guests')}</span>
      <Button
        variant="outline"
        size="icon-sm"
        aria-label={t('tables.guestsLess')}
        disabled={guests <= 1}
        onClick={() => service.changeGuests(guests - 1)}
      >
        <Minus />
      </Button>
      <output className="min-w-8 text-center text-lg font-semibold">{guests}</output>
      <Button
        variant="outline"
        size="icon-sm"
        aria-label={t('tables.guestsMore')}
        disabled={guests >= GUESTS_MAX}
        onClick={() => service.changeGuests(guests + 1)}
      >
        <Plus />
      </Button>
    </div>
  );
}

function BillFigures({ service }: Props) {
  const { t } = useTranslation();
  const { bill } = useStore(service.store);
  const figures: [label: string, value: string][] = [
    [t('tables.runningTotal'), formatMoney(bill?.itemsTotalKurus ?? 0)],
  ];
  if (bill && bill.discountKurus > 0) {
    figures.push([t('order.settings.discount'), `−${formatMoney(bill.discountKurus)}`]);
  }
  for (const row of bill ? surchargeRows(bill) : []) {
    figures.push([surchargeLabel(row, t), `+${formatMoney(row.kurus)}`]);
  }
  return (
    <dl className="flex flex-wrap justify-between gap-x-4 gap-y-1">
      {figures.map(([label, value]) => (
        <div key={label}>
          <dt className="text-xs text-dim">{label}</dt>
          <dd className="font-semibold">{value}</dd>
        </div>
      ))}
    </dl>
  );
}

function BillActions({ service }: Props) {
  const { t } = useTranslation();
  const { entry, table, bill, board, cart, isPending } = useStore(service.store);
  if (entry?.kind !== 'round' || !table) return null;
  const isEmpty = bill !== null && bill.items.length === 0 && bill.itemsTotalKurus === 0;
  const action = (label: string, isPossible: boolean, begin: () => void) => (
    <Button variant="outline" size="sm" disabled={!isPossible} onClick={begin}>
      {label}
    </Button>
  );
  return (
    <div className="flex gap-2">
      {action(t('tables.move'), freeTables(board).length > 0, service.beginMove)}
      {action(t('tables.merge'), otherBills(board, table.id).length > 0, service.beginMerge)}
      {action(t('tables.split'), bill !== null && totalUnits(bill.items) > 1, service.beginSplit)}
      <Button
        variant={cart.length > 0 ? 'outline' : 'default'}
        size="sm"
        disabled={isPending}
        className="flex-1"
        onClick={isEmpty && cart.length === 0 ? service.releaseTable : service.beginClose}
      >
        {t('tables.close')}
      </Button>
    </div>
  );
}
