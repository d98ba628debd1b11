/*
 * Edits the recipe of one product, portion by portion. The draft belongs to the parent: adding,
 * changing or removing a line makes a new draft and hands it to `onChange`, and the lines come
 * back through the props. Only the chosen portion and the item added last are kept here. Lines,
 * cost and profit are worked out from the draft at each render, so the figures follow the typing
 * before anything is saved.
 */
import {
  addDraftLine,
  draftPortionCost,
  portionLines,
  type RecipeDraft,
  removeDraftLine,
  setDraftQuantity,
} from '@core/stock/recipe-draft';
import { formatMoney } from '@screens/base/format';
import { Card, CardTitle } from '@screens/kit/card';
import { Chip } from '@screens/kit/chip';
import { classes } from '@screens/kit/classes';
import { Form, SubmitButton } from '@screens/kit/form';
import { IconButton } from '@screens/kit/icon-button';
import { Segmented } from '@screens/kit/segmented';
import { Select } from '@screens/kit/select';
import { Table, TableNote } from '@screens/kit/table';
import { useDetailPlace } from '@screens/kit/use-detail-place';
import { lineCostKurus, marginOf } from '@shared/records/stock/recipe-cost';
import type { RecipeDto, RecipeLineInput } from '@shared/records/stock/recipes';
import type { StockItemDto } from '@shared/records/stock/stock-items';
import { Trash2 } from 'lucide-react';
import { type ReactNode, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { QuantityInput } from '../quantity-input';
import { marginText } from './margin-text';

/**
 * Stands for the base recipe among the options of the switch. The state and the draft functions
 * use null for it, so the value is translated in both directions at the switch.
 */
const BASE = '';

type RecipeEditorProps = {
  recipe: RecipeDto;
  draft: RecipeDraft;
  items: readonly StockItemDto[];
  /**
   * Decided by the parent. It holds back only the save button: the lines can be edited either way.
   */
  canSave: boolean;
  onChange: (draft: RecipeDraft) => void;
  onSave: () => Promise<unknown>;
};

// What goes into one portion.
export function RecipeEditor({ recipe, draft, items, canSave, onChange, onSave }: RecipeEditorProps) {
  const { t } = useTranslation();
  // Null is the base recipe, otherwise the id of a variant.
  const [variantId, setVariantId] = useState<string | null>(null);
  // The item whose row takes the focus when it appears.
  const [addedId, setAddedId] = useState<string | null>(null);
  const pane = useDetailPlace(recipe.productId);
  const lines = portionLines(draft, variantId);
  const { costKurus, usesBase } = draftPortionCost(draft, variantId, items);
  // Archived items can't be added, nor can one that already has a line in this portion. The rows
  // use the item's id as their key and changes find a line by it, so a second line for the same
  // item would be mixed up with the first.
  const addable = items.filter(
    ({ id, active }) => active && !lines.some(({ stockItemId }) => stockItemId === id),
  );

  // Choosing the prompt itself does nothing. The new row takes the focus only as it is mounted, so
  // `addedId` has to be set together with the draft that brings the row; set later, it would come
  // too late for `autoFocus`.
  function add(id: string) {
    if (!id) return;
    // Its quantity is typed next, unless staff have left the list for something else.
    setAddedId(document.activeElement?.matches('select') ? id : null);
    onChange(addDraftLine(draft, variantId, id));
  }

  // The table body is keyed by the portion, so a switch builds its rows anew. Without that, an
  // item used in two portions would keep its field, with half-typed text from the other one. The
  // select for adding always has the empty value and so returns to its prompt after each choice.
  // The note about the base stands only where the portion has no lines of its own.
  return (
    <Card ref={pane} aria-label={recipe.productName} className="min-h-0 overflow-hidden py-0">
      <Form onSubmit={onSave} className="min-h-0 flex-1 gap-0">
        <header className="flex flex-wrap items-center justify-between gap-2 p-3 xl:px-5">
          <CardTitle className="text-xl">{recipe.productName}</CardTitle>
          {recipe.variants.length > 0 && (
            <Segmented
              label={t('stock.recipe.portion')}
              options={[
                { value: BASE, label: t('stock.recipe.base') },
                ...recipe.variants.map(({ id, name }) => ({ value: id, label: name })),
              ]}
              value={variantId ?? BASE}
              onChange={(id) => {
                setVariantId(id || null);
                // The rows are mounted anew after a switch. If the other portion holds the item
                // added last, its field would take the focus without anyone having added it there.
                setAddedId(null);
              }}
            />
          )}
        </header>
        <div className="min-h-0 flex-1 overflow-y-auto">
          <Table className="[&_td]:h-14 xl:[&_tr>:first-child]:pl-5 xl:[&_tr>:last-child]:pr-5">
            <thead>
              <tr className="text-left">
                <th>{t('stock.recipe.item')}</th>
                <th className="w-36 xl:w-[32%]">{t('stock.recipe.quantity')}</th>
                <th className="w-28 text-right xl:w-40">{t('stock.recipe.cost')}</th>
                <th className="w-14" aria-label={t('stock.items.actions')} />
              </tr>
            </thead>
            <tbody key={variantId}>
              {usesBase && lines.length === 0 && (
                <TableNote columns={4}>{t('stock.recipe.usesBase')}</TableNote>
              )}
              {lines.map((line) => (
                <LineRow
                  key={line.stockItemId}
                  line={line}
                  item={items.find(({ id }) => id === line.stockItemId)}
                  isNew={line.stockItemId === addedId}
                  onChange={(milli) => onChange(setDraftQuantity(draft, variantId, line.stockItemId, milli))}
                  onRemove={() => onChange(removeDraftLine(draft, variantId, line.stockItemId))}
                />
              ))}
              <tr>
                <td colSpan={4}>
                  <Select
                    actsAtOnce
                    size="sm"
                    aria-label={t('stock.recipe.add')}
                    value=""
                    disabled={addable.length === 0}
                    onChange={add}
                    className="w-64"
                  >
                    <option value="">
                      {t(addable.length > 0 ? 'stock.recipe.add' : 'stock.recipe.noItems')}
                    </option>
                    {addable.map(({ id, name, unit }) => (
                      <option key={id} value={id}>
                        {name} ({unit})
                      </option>
                    ))}
                  </Select>
                </td>
              </tr>
            </tbody>
          </Table>
        </div>
        <footer className="flex items-center justify-between gap-2 border-t px-3 py-2.5 xl:px-5">
          <Figures priceKurus={priceOf(recipe, variantId)} costKurus={costKurus} />
          <SubmitButton disabled={!canSave}>{t('common.save')}</SubmitButton>
        </footer>
      </Form>
    </Card>
  );
}

// The base has none where the portions have their own.
function priceOf({ variants, costs }: RecipeDto, variantId: string | null): number | null {
  // Without variants the only price is that of the first cost entry. If there is no entry either,
  // the price is unknown and not 0.
  if (variants.length === 0) return costs[0]?.priceKurus ?? null;
  // For the base `variantId` is null and matches no variant, so the result is null and the footer
  // shows the cost alone.
  return variants.find(({ id }) => id === variantId)?.priceKurus ?? null;
}

type LineRowProps = {
  line: RecipeLineInput;
  /**
   * Undefined when the list holds no item with the line's id.
   */
  item: StockItemDto | undefined;
  isNew: boolean;
  onChange: (milli: number) => void;
  onRemove: () => void;
};

/**
 * An archived item is dimmed and marked with a chip. An unknown one has a dash for a name and no
 * chip, which is why `active` is compared with false and not just tested. Neither shows a cost,
 * but the quantity can still be changed and the line removed.
 */
function LineRow({ line: { quantityMilli }, item, isNew, onChange, onRemove }: LineRowProps) {
  const { t } = useTranslation();
  const name = item?.name ?? '—';
  return (
    <tr>
      <td>
        <span className="flex items-center gap-2 text-lg font-semibold">
          <span className={item?.active === false ? 'text-dim' : undefined}>{name}</span>
          {item?.active === false && <Chip>{t('stock.items.view.archived')}</Chip>}
        </span>
      </td>
      <td className="xl:pr-[12%]">
        <QuantityInput
          autoFocus={isNew}
          size="sm"
          aria-label={t('stock.recipe.quantityOf', { name })}
          unit={item?.unit ?? 'adet'}
          valueMilli={quantityMilli}
          onChangeMilli={onChange}
        />
      </td>
      <td className="text-right text-lg font-semibold">
        {item?.active ? (
          formatMoney(lineCostKurus(quantityMilli, item.unitCostKurus))
        ) : (
          <span className="text-dim">—</span>
        )}
      </td>
      <td>
        <IconButton label={t('stock.recipe.remove')} onClick={onRemove}>
          <Trash2 />
        </IconButton>
      </td>
    </tr>
  );
}

// The profit is what the recipe is about: it alone is large.
function Figures({ priceKurus, costKurus }: { priceKurus: number | null; costKurus: number }) {
  const { t } = useTranslation();
  // The check is against null, so a price of 0 still gets a profit, below zero as soon as the
  // recipe costs something. Without a price both the price and the profit are left out.
  const margin = priceKurus === null ? null : marginOf(priceKurus, costKurus);
  // The percentage follows the amount only where there is one to show.
  return (
    <dl className="grid grid-flow-col grid-rows-[auto_auto] gap-x-6 xl:gap-x-10">
      {priceKurus !== null && <Figure label={t('stock.costs.price')}>{formatMoney(priceKurus)}</Figure>}
      <Figure label={t('stock.costs.cost')}>{formatMoney(costKurus)}</Figure>
      {margin && (
        <Figure
          label={t('stock.costs.margin')}
          className={classes('text-2xl', margin.marginKurus < 0 && 'text-err')}
        >
          {formatMoney(margin.marginKurus)}
          {margin.marginPct !== null && ` · ${marginText(margin.marginPct)}`}
        </Figure>
      )}
    </dl>
  );
}

/**
 * `className` replaces the default size and isn't added to it, so a figure never carries two text
 * sizes.
 */
type FigureProps = { label: string; className?: string; children: ReactNode };

/**
 * Each figure spans both rows of the surrounding grid and borrows them through the subgrid. That
 * keeps the labels on one line and the amounts on a common baseline, although the profit is set
 * larger.
 */
const Figure = ({ label, className = 'text-lg', children }: FigureProps) => (
  <div className="row-span-2 grid grid-rows-subgrid items-baseline">
    <dt className="text-sm font-medium text-dim">{label}</dt>
    <dd className={classes('font-semibold', className)}>{children}</dd>
  </div>
);
