/*
 * Draws the foot of the order: what is still missing, the note, the totals, the payment and the
 * confirm button. The parts share only the pad; each subscribes to the state it needs and writes
 * back through pad.change. Confirming itself is left to the caller's onConfirm.
 */
import { formatMoney } from '@screens/base/format';
import { Button } from '@screens/kit/button';
import { InvalidFieldsContext } from '@screens/kit/form';
import { TextInput } from '@screens/kit/text-input';
import { QuickNotesPicker } from '@screens/order-parts/entry/quick-notes-picker';
import { ORDER_NOTE_MAX } from '@shared/domain/orders/create-order';
import { useContext } from 'react';
import { useTranslation } from 'react-i18next';
import { useStore } from 'zustand';
import { type MissingPart, missingParts } from './missing-parts';
import { totalsOf } from './order-draft';
import type { OrderPad } from './order-pad';
import { OrderTotals } from './order-totals';
import { canConfirm } from './pad-state';
import { PaymentPicker } from './payment-picker';

type OrderFootProps = { pad: OrderPad; onConfirm: () => void };

export function OrderFoot({ pad, onConfirm }: OrderFootProps) {
  return (
    <footer className="flex shrink-0 flex-col gap-2 border-t px-3 py-2.5 xl:px-4 xl:py-3">
      <MissingParts pad={pad} />
      <OrderNote pad={pad} />
      <OrderTotals pad={pad} />
      <div className="flex gap-2.5">
        <PaymentPicker pad={pad} />
        <ConfirmButton pad={pad} onConfirm={onConfirm} />
      </div>
    </footer>
  );
}

function MissingParts({ pad }: { pad: OrderPad }) {
  const { t } = useTranslation();
  // Takes the whole state, since missingParts looks at the lines, menu, customer, search text and
  // fulfilment alike. The warnings are therefore worked out again on each change of the pad.
  const state = useStore(pad.store);

  function textOf(part: MissingPart): string {
    // The checks narrow the union: first sold-out dishes, then parts with a key alone, and what is
    // left has fields. A part with name and address becomes one sentence with both translated
    // names joined by a comma.
    if ('items' in part) return t('order.error.soldOut', { items: part.items.join(', ') });
    if (!('fields' in part)) return t(`order.error.${part.key}`);
    const fields = part.fields.map((field) => t(`order.customer.${field}`)).join(', ');
    return t(`order.error.${part.key}`, { fields });
  }

  // The key is unique here, because there is at most one part about the customer and one about
  // sold-out dishes.
  return missingParts(state).map((part) => (
    <p key={part.key} className="text-sm font-medium text-warn">
      {textOf(part)}
    </p>
  ));
}

function OrderNote({ pad }: { pad: OrderPad }) {
  const { t } = useTranslation();
  const note = useStore(pad.store, (state) => state.note);
  // The settings may not be there yet; the picker then gets an empty list.
  const quickNotes = useStore(pad.store, ({ settings }) => settings?.quickNotes);
  // Typing and the quick notes both replace the whole note, so the two stay in step.
  const setNote = (text: string) => pad.change(() => ({ note: text }));
  return (
    <div className="flex gap-2">
      <TextInput
        size="sm"
        value={note}
        onChange={setNote}
        placeholder={t('order.settings.note')}
        aria-label={t('order.settings.note')}
        autoComplete="off"
      />
      <QuickNotesPicker
        notes={quickNotes ?? []}
        value={note}
        maxLength={ORDER_NOTE_MAX}
        onChange={setNote}
        label={t('order.quickNotes.open')}
      />
    </div>
  );
}

function ConfirmButton({ pad, onConfirm }: OrderFootProps) {
  const { t } = useTranslation();
  // Counts the fields that are invalid at the moment. One is enough to disable the button, even if
  // the pad itself is ready.
  const { count } = useContext(InvalidFieldsContext);
  const isReady = useStore(pad.store, canConfirm);
  const isSending = useStore(pad.store, (state) => state.isSending);
  const isEdit = useStore(pad.store, ({ edited }) => edited !== null);
  // Selects the number and not the totals object, so the button renders again only when the amount
  // changes. It is undefined when the discount is larger than the bill.
  const grandTotalKurus = useStore(pad.store, (state) => totalsOf(state)?.grandTotalKurus);

  // Sending comes before all else. Without a total the label names no amount, for an edit as well
  // as for a new order.
  function label() {
    if (isSending) return t('order.confirmPending');
    if (grandTotalKurus === undefined) return t('order.confirm');
    return t(isEdit ? 'order.saveEdit' : 'order.confirmWithTotal', { total: formatMoney(grandTotalKurus) });
  }

  return (
    <Button disabled={!isReady || count > 0} onClick={onConfirm} className="min-w-0 flex-1 xl:h-13">
      {label()}
    </Button>
  );
}
