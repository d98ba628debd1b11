/*
 * Splits what is due into payments and shows how much is still open, along with the change for
 * cash. The parts, the discount and the cash received live in the closing that the dialog passes
 * in; each edit builds a new value and hands it up through onChange, and the next render works out
 * the rest from it again. Only the part added last is remembered here, so that its row can take
 * the focus. While something is still open, it can be put into a further part or taken off as a
 * discount.
 */
import { mealCardBrandOr } from '@core/orders/payment-details';
import { changeDue, type TenderDraft, withTenderMethod } from '@core/orders/tenders';
import { remainingKurus } from '@core/tables/closing-parts';
import { formatMoney } from '@screens/base/format';
import { useRestaurantSettings } from '@screens/base/restaurant-settings';
import { Button } from '@screens/kit/button';
import { classes } from '@screens/kit/classes';
import { Field } from '@screens/kit/field';
import { IconButton } from '@screens/kit/icon-button';
import { MoneyInput } from '@screens/kit/money-input';
import { Options } from '@screens/kit/options';
import { Select } from '@screens/kit/select';
import {
  choiceFromKey,
  choiceKey,
  enabledMealCardBrands,
  paymentChoices,
} from '@shared/domain/payments/payment-choices';
import { TABLE_PAYMENT_METHODS } from '@shared/domain/payments/payment-methods';
import { MEAL_CARD_BRANDS, type PaymentMethod } from '@shared/domain/vocabulary/enumerations';
import { TENDER_PARTS_MAX } from '@shared/records/tables/table-bills';
import { X } from 'lucide-react';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import type { Closing } from '../../service/table-service';

type TenderPartsProps = {
  closing: Closing;
  dueKurus: number;
  /**
   * Takes just the fields that change. The dialog passes its plain change here, not reprice, so a
   * discount given from this side leaves the typed amounts as they are.
   */
  onChange: (changes: Partial<Closing>) => void;
};

export function TenderParts({ closing, dueKurus, onChange }: TenderPartsProps) {
  const { t } = useTranslation();
  const { parts, discountKurus, tenderedKurus } = closing;
  // Never stored, since both the amount due and the parts can change. At zero the bill is fully
  // split, which the dialog also requires before it lets staff close.
  const restKurus = remainingKurus(dueKurus, parts);
  // Holds back both ways of adding a part, the general button and the one for CARI.
  const isFull = parts.length >= TENDER_PARTS_MAX;
  // Amounts stand in one column, beside the crosses of several payments.
  const edge = classes(parts.length > 1 && 'pr-11.5');
  // Fills the amount into the labels of both shortfall buttons, so staff read the sum before they
  // press.
  const rest = { amount: formatMoney(restKurus) };
  // Compared by identity with the parts in the list: an edit replaces the object, and the row then
  // no longer counts as new. By that time the focus has already been given, as autoFocus acts on
  // mounting.
  const [added, setAdded] = useState<TenderDraft | null>(null);
  function addPart(method: PaymentMethod) {
    // The new part takes the whole rest. With 10000 due and one part of 6000, 4000 is open and
    // becomes its amount, so nothing is left until an amount is edited.
    const part = { method, amountKurus: restKurus, mealCardBrand: null, label: null };
    // Must be the same object that goes into parts below; a copy would fail the comparison that
    // marks the row as new.
    setAdded(part);
    onChange({ parts: [...parts, part] });
  }

  return (
    <div className="flex flex-col gap-3">
      <h3 className="font-semibold">{t('tables.tender.title')}</h3>
      <ul className="flex flex-col gap-2">
        {parts.map((part, index) => (
          <PartRow
            key={index}
            part={part}
            isNew={part === added}
            onChange={(next) => onChange({ parts: parts.with(index, next) })}
            onRemove={parts.length > 1 ? () => onChange({ parts: parts.toSpliced(index, 1) }) : null}
          />
        ))}
      </ul>
      <Button
        variant="outline"
        size="xs"
        disabled={isFull || restKurus <= 0}
        className="self-start"
        onClick={() => addPart('CARD_IN_STORE')}
      >
        {t('tables.tender.addPart')}
      </Button>
      <Cash
        parts={parts}
        tenderedKurus={tenderedKurus}
        edge={edge}
        onChange={(kurus) => onChange({ tenderedKurus: kurus })}
      />
      <div className="flex flex-col gap-2 border-t pt-3">
        <p
          className={classes(
            'flex justify-between text-lg font-semibold',
            edge,
            restKurus === 0 ? 'text-ok' : 'text-warn',
          )}
        >
          {t('tables.tender.remaining')}
          <output>{formatMoney(restKurus)}</output>
        </p>
        {restKurus > 0 && (
          <div className="flex flex-wrap gap-2">
            <Button
              variant="outline"
              size="xs"
              onClick={() => onChange({ discountKurus: discountKurus + restKurus })}
            >
              {t('tables.tender.shortfallDiscount', rest)}
            </Button>
            <Button variant="outline" size="xs" disabled={isFull} onClick={() => addPart('CARI')}>
              {t('tables.tender.shortfallCredit', rest)}
            </Button>
          </div>
        )}
      </div>
    </div>
  );
}

type PartRowProps = {
  part: TenderDraft;
  // Added just now: staff go on in it.
  isNew: boolean;
  /**
   * Gets the whole part, which replaces the one at this row's index, so callers spread the fields
   * they keep.
   */
  onChange: (part: TenderDraft) => void;
  // Null: the last one stays.
  onRemove: (() => void) | null;
};

function PartRow({ part, isNew, onChange, onRemove }: PartRowProps) {
  const { t } = useTranslation();
  const settings = useRestaurantSettings();
  const choices = paymentChoices(TABLE_PAYMENT_METHODS, settings, 'table', part);
  // Gives the select a brand to show when the part has none, as one just added. Working it out
  // here doesn't write it into the part.
  const brand = mealCardBrandOr(part.mealCardBrand, settings);

  function pick(key: string) {
    // A key stands for a method together with its label, so one method can appear as several
    // choices.
    const { method, label } = choiceFromKey(key, choices);
    // The label comes after the spread, so the one just picked replaces whatever label the part
    // had; a choice without its own label clears it.
    onChange({ ...withTenderMethod(part, method, settings), label });
  }

  return (
    <li
      className={classes(
        'grid gap-2',
        onRemove ? 'grid-cols-[minmax(0,1fr)_132px_38px]' : 'grid-cols-[minmax(0,1fr)_132px]',
      )}
    >
      <Select
        autoFocus={isNew}
        size="sm"
        aria-label={t('order.settings.payment')}
        value={choiceKey(part.method, part.label)}
        onChange={pick}
      >
        {choices.map(({ key, method, label }) => (
          <option key={key} value={key}>
            {label ?? t(`paymentMethod.${method}`)}
          </option>
        ))}
      </Select>
      <MoneyInput
        size="sm"
        aria-label={t(`paymentMethod.${part.method}`)}
        valueKurus={part.amountKurus}
        onChangeKurus={(amountKurus) => onChange({ ...part, amountKurus })}
      />
      {onRemove && (
        <IconButton label={t('common.cancel')} onClick={onRemove}>
          <X />
        </IconButton>
      )}
      {part.method === 'MEAL_CARD' && (
        <Select
          actsAtOnce
          size="sm"
          aria-label={t('order.settings.mealCardBrand')}
          value={brand}
          onChange={(mealCardBrand) => onChange({ ...part, mealCardBrand })}
          className="col-start-1"
        >
          <Options
            values={enabledMealCardBrands(MEAL_CARD_BRANDS, settings, brand)}
            text={(offered) => t(`mealCardBrand.${offered}`)}
          />
        </Select>
      )}
    </li>
  );
}

type CashProps = {
  /**
   * The full list, not just the cash: changeDue finds the cash share itself.
   */
  parts: readonly TenderDraft[];
  /**
   * One sum for the whole bill, however many parts are paid in cash.
   */
  tenderedKurus: number;
  edge: string;
  onChange: (kurus: number) => void;
};

// The change is what the cashier says aloud.
function Cash({ parts, tenderedKurus, edge, onChange }: CashProps) {
  const { t } = useTranslation();
  const { cashDueKurus, changeKurus } = changeDue(parts, tenderedKurus);
  // Without cash to take there is nothing to count, so the field goes too. The sum typed before is
  // not reset here and shows again if a cash part returns.
  if (cashDueKurus <= 0) return null;
  // The exact amount counts as covered. For 7500 in cash, 10000 or 7500 received turns the change
  // green, while 5000 leaves it in the plain colour; with 0 received a dash stands in its place.
  const isCovered = tenderedKurus >= cashDueKurus;
  return (
    <div className={classes('flex justify-between border-t pt-3', edge)}>
      <Field label={t('tables.tender.cashReceived')} className="w-33">
        <MoneyInput size="sm" valueKurus={tenderedKurus} onChangeKurus={onChange} />
      </Field>
      <p className="flex flex-col gap-1.5 text-right text-sm font-medium text-dim">
        {t('tables.tender.change')}
        <output className={classes('text-2xl leading-9.5 font-semibold', isCovered ? 'text-ok' : 'text-ink')}>
          {tenderedKurus > 0 ? formatMoney(changeKurus) : '—'}
        </output>
      </p>
    </div>
  );
}
