import { lineTitle } from '@core/orders/line-title';
import {
  isFullSplit,
  type SplitSelection,
  splitLineAmountKurus,
  splitSelectionTotals,
  stepSplitLine,
  toggleSplitLine,
} from '@core/orders/split-bill';
import { otherTables } from '@core/tables/board-tables';
import { formatMoney } from '@screens/base/format';
import { Button } from '@screens/kit/button';
import { CancelButton } from '@screens/kit/cancel-button';
import { classes } from '@screens/kit/classes';
import { Hint } from '@screens/kit/hint';
import { ActionRow, Modal } from '@screens/kit/modal';
import type { OrderDto, OrderItemDto } from '@shared/domain/orders/order';
import type { BoardTable } from '@shared/records/tables/tables-board';
import { Check, Minus, Plus } from 'lucide-react';
import { useTranslation } from 'react-i18next';
import { useStore } from 'zustand';
import type { SheetDialog, TableService } from '../../service/table-service';
import { TableChoice } from './table-choice';

type SplitDialogProps = {
  service: TableService;
  dialog: Extract<SheetDialog, { kind: 'split' }>;
  bill: OrderDto;
  table: BoardTable;
};

// Some of the lines go to another table: first which, then where.
export const SplitDialog = (props: SplitDialogProps) =>
  props.dialog.step === 'lines' ? <LinesStep {...props} /> : <TargetStep {...props} />;

function LinesStep({ service, dialog: { selection }, bill: { items } }: SplitDialogProps) {
  const { t } = useTranslation();
  const { units, amountKurus } = splitSelectionTotals(items, selection);
  const isFull = isFullSplit(items, selection);
  const select = (next: SplitSelection) => service.changeDialog('split', { selection: next });
  return (
    <Modal wide title={t('tables.splitTitle')} onClose={service.closeDialog}>
      <ul>
        {items.map((item) => (
          <SplitLine
            key={item.id}
            item={item}
            selected={selection.get(item.id) ?? 0}
            onToggle={() => select(toggleSplitLine(items, selection, item.id))}
            onStep={(delta) => select(stepSplitLine(items, selection, item.id, delta))}
          />
        ))}
      </ul>
      <p className="flex items-baseline justify-between border-t pt-3 font-semibold">
        {t('tables.splitSelected', { units })}
        <span className="text-xl">{formatMoney(amountKurus)}</span>
      </p>
      {isFull && <Hint>{t('tables.splitAllHint')}</Hint>}
      <ActionRow>
        <CancelButton onClick={service.closeDialog} />
        <Button
          disabled={units === 0 || isFull}
          onClick={() => service.changeDialog('split', { step: 'target' })}
        >
          {t('tables.splitContinue')}
        </Button>
      </ActionRow>
    </Modal>
  );
}

type SplitLineProps = {
  item: OrderItemDto;
  // How many of its units go.
  selected: number;
  onToggle: () => void;
  onStep: (delta: number) => void;
};

function SplitLine({ item, selected, onToggle, onStep }: SplitLineProps) {
  const { t } = useTranslation();
  const isSelected = selected > 0;
  const amountKurus = isSelected ? splitLineAmountKurus(item, selected) : item.lineTotalKurus;
  return (
    <li
      className={classes(
        '-mx-2 flex items-center gap-2 rounded-control px-2',
        isSelected && 'bg-accent-wash',
      )}
    >
      <button
        type="button"
        aria-pressed={isSelected}
        onClick={onToggle}
        className="flex min-h-14 min-w-0 flex-1 items-center gap-3 text-left"
      >
        <span
          className={classes(
            'flex size-5.5 shrink-0 items-center justify-center rounded-[5px] border-2',
            isSelected ? 'border-accent-fill bg-accent-fill text-on-fill' : 'border-border-strong',
          )}
        >
          {isSelected && <Check className="size-4" />}
        </span>
        <span className="min-w-0 wrap-anywhere">
          <span className="block font-semibold">
            {item.qty} × {lineTitle(item)}
          </span>
          {item.modifiers.length > 0 && (
            <span className="block text-sm text-dim">
              {item.modifiers.map(({ modifierName }) => modifierName).join(', ')}
            </span>
          )}
        </span>
      </button>
      {isSelected && item.qty > 1 && (
        <div className="flex shrink-0 items-center rounded-control border bg-panel">
          <Button
            variant="ghost"
            size="icon-sm"
            aria-label={t('order.cart.decrease')}
            disabled={selected <= 1}
            onClick={() => onStep(-1)}
          >
            <Minus />
          </Button>
          <output className="min-w-7 text-center text-lg font-semibold">{selected}</output>
          <Button
            variant="ghost"
            size="icon-sm"
            aria-label={t('order.cart.increase')}
            disabled={selected >= item.qty}
            onClick={() => onStep(1)}
          >
            <Plus />
          </Button>
        </div>
      )}
      <span className="min-w-21 text-right font-semibold">{formatMoney(amountKurus)}</span>
    </li>
  );
}

function TargetStep({ service, table }: SplitDialogProps) {
  const { t } = useTranslation();
  const { board, isPending } = useStore(service.store);
  return (
    <Modal title={t('tables.splitDestTitle')} onClose={service.closeDialog}>
      <TableChoice
        board={board}
        tables={otherTables(board, table.id)}
        none={t('tables.noSplitTables')}
        disabled={isPending}
        hint={({ openOrder }) => (openOrder ? t('tables.splitToExisting') : t('tables.splitToNew'))}
        onPick={service.splitTo}
      />
      <ActionRow>
        <Button variant="ghost" onClick={() => service.changeDialog('split', { step: 'lines' })}>
          {t('common.back')}
        </Button>
      </ActionRow>
    </Modal>
  );
}
