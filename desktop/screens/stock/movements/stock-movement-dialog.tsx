/*
 * Records a purchase, a waste or a count of one stock item. On opening, the dialog reads the items
 * again and passes the result to the form, which works with the item it was given until then. What
 * staff type is kept apart from what the form proposes, so a late answer can replace a proposal
 * but not a typed figure. On saving, the form may also send the figure it had shown, beside the
 * change itself.
 */
import { signedQuantity } from '@core/stock/stock-list';
import { useErrorText } from '@screens/base/error-text';
import { formatMoney } from '@screens/base/format';
import { CancelButton } from '@screens/kit/cancel-button';
import { Field } from '@screens/kit/field';
import { enterAnew } from '@screens/kit/focus';
import { Form, SubmitButton } from '@screens/kit/form';
import { ActionRow, Modal } from '@screens/kit/modal';
import { MoneyInput } from '@screens/kit/money-input';
import { TextInput } from '@screens/kit/text-input';
import { isAllSelected } from '@screens/kit/use-whole-selection';
import { lineCostKurus } from '@shared/records/stock/recipe-cost';
import type { StockItemDto } from '@shared/records/stock/stock-items';
import { formatStockQuantity } from '@shared/records/stock/stock-quantity';
import { useEffect, useEffectEvent, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { QuantityInput } from '../quantity-input';
import type { ChangeStock, ReadStock } from '../use-stock-items';

/**
 * Each name is also the end of the request path and a part of the translation keys. A new one
 * needs its own entry in `levelAfter`.
 */
export type MovementMode = 'purchase' | 'waste' | 'count';

const NOTE_MAX = 200;

/**
 * The level previewed in the form. From 5000 with 2000 entered, a purchase gives 7000, a waste
 * 3000 and a count 2000. Nothing stops at zero: a waste of 6000 shows -1000.
 */
const levelAfter = {
  purchase: (levelMilli: number, milli: number) => levelMilli + milli,
  waste: (levelMilli: number, milli: number) => levelMilli - milli,
  count: (_: number, milli: number) => milli,
};

type StockMovementDialogProps = {
  item: StockItemDto;
  mode: MovementMode;
  isBusy: boolean;
  onRead: ReadStock;
  onChange: ChangeStock;
  onClose: () => void;
};

// The other tills sell and buy: a count begins at the level of now, a purchase at the cost of now.
export function StockMovementDialog({ onRead, ...dialog }: StockMovementDialogProps) {
  const { item, mode, isBusy, onClose } = dialog;
  const { t } = useTranslation();
  const [now, setNow] = useState<Awaited<ReturnType<ReadStock>> | null>(null);
  // The effect event always calls the newest `onRead` without being a dependency of the effect. So
  // the read happens on opening and isn't repeated when the parent passes a new function.
  const read = useEffectEvent(async () => setNow(await onRead()));
  useEffect(() => void read(), []);
  // A request to close is ignored while a change is being saved.
  return (
    <Modal title={`${t(`stock.movement.${mode}.title`)} · ${item.name}`} onClose={() => !isBusy && onClose()}>
      <MovementForm now={now} {...dialog} />
    </Modal>
  );
}

// `now`: null until it is read.
type MovementFormProps = Omit<StockMovementDialogProps, 'onRead'> & {
  now: Awaited<ReturnType<ReadStock>> | null;
};

function MovementForm({ now, item, mode, isBusy, onChange, onClose }: MovementFormProps) {
  const { t } = useTranslation();
  const errorText = useErrorText();
  const { unit, quantityMilli: levelMilli } = item;
  // Falsy until the read has succeeded, and also when the item isn't in what was read. The form
  // then falls back on the item from the props.
  const newest = now?.ok && now.data.find(({ id }) => id === item.id);
  const first = newest || item;
  // Null: as it was found.
  const [typedMilli, setTypedMilli] = useState<number | null>(null);
  const [typedCostKurus, setTypedCostKurus] = useState<number | null>(null);
  // `??` keeps a typed 0, which is a valid count of an empty shelf. A count proposes the known
  // level, but never one below zero: -1500 is proposed as 0. The other modes begin at 0 and can't
  // be saved until more is entered.
  const milli = typedMilli ?? (mode === 'count' ? Math.max(0, first.quantityMilli) : 0);
  const unitCostKurus = typedCostKurus ?? first.unitCostKurus;
  const [note, setNote] = useState('');
  // A field that staff have only entered shows what has come.
  useEffect(() => {
    const field = document.activeElement;
    if (newest && field instanceof HTMLInputElement && isAllSelected(field)) enterAnew(field);
  }, [newest]);
  // What the count changes: a level of 5000 and 4200 found give -800.
  const difference = signedQuantity(milli - levelMilli, unit);
  // Until the newest level has come, only what was typed is a count.
  const isEntered = mode === 'count' ? Boolean(newest) || typedMilli !== null : milli > 0;

  // A count sends the level found, the other modes the amount moved. Spreading false or an empty
  // text adds nothing, so `cost` and `reason` drop out of the body when they don't apply.
  async function save() {
    const what = mode === 'count' ? { actualMilli: milli } : { quantityMilli: milli };
    const cost = mode === 'purchase' && { unitCostKurus };
    const reason = note.trim() && { note: note.trim() };
    const path = `/${encodeURIComponent(item.id)}/${mode}`;
    // A cost that nobody typed may be older than the newest one.
    const seenCost = !newest && typedCostKurus === null && cost;
    // A count always sends the level it was made against. A purchase sends its cost only while
    // that is an untouched proposal from before the read, and a waste sends nothing.
    const seen = mode === 'count' ? { quantityMilli: levelMilli } : seenCost;
    const body = { ...what, ...cost, ...reason };
    // After a failure the form stays open with all that was typed.
    if (await onChange('POST', path, body, seen ? { id: item.id, ...seen } : undefined)) onClose();
  }

  // Whoever has typed already goes on: the press reads it again.
  if (now && !now.ok && typedMilli === null) return <p className="text-dim">{errorText(now.errorKey)}</p>;

  return (
    <Form onSubmit={save}>
      <p className="flex items-baseline gap-2 text-dim">
        {t('stock.movement.current')} {formatStockQuantity(levelMilli, unit)} →
        <output className="text-xl font-semibold text-ink">
          {formatStockQuantity(levelAfter[mode](levelMilli, milli), unit)}
        </output>
      </p>
      <Field
        label={t(`stock.movement.${mode}.quantity`)}
        hint={mode === 'count' ? t('stock.movement.difference', { value: difference }) : undefined}
      >
        <QuantityInput
          autoFocus
          unit={unit}
          valueMilli={milli}
          // The figure that stood there may be typed again, which is no change.
          onInput={() => setTypedMilli((typed) => typed ?? milli)}
          onChangeMilli={setTypedMilli}
        />
      </Field>
      {mode === 'purchase' && (
        <Field
          label={t('stock.items.unitCostFor', { unit })}
          hint={t('stock.movement.total', { amount: formatMoney(lineCostKurus(milli, unitCostKurus)) })}
        >
          <MoneyInput valueKurus={unitCostKurus} onChangeKurus={setTypedCostKurus} />
        </Field>
      )}
      <Field label={t('stock.movement.note')}>
        <TextInput maxLength={NOTE_MAX} value={note} onChange={setNote} />
      </Field>
      <ActionRow>
        <CancelButton onClick={onClose} />
        <SubmitButton disabled={isBusy || !isEntered}>{t('common.save')}</SubmitButton>
      </ActionRow>
    </Form>
  );
}
