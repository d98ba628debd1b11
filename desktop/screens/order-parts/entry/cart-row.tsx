/*
 * Draws one line of the cart with its quantity, note and price, and reports each change upwards
 * without keeping state of its own. Quantity and note go out through onChange as cart actions that
 * carry the line's id, while removing and repricing have callbacks of their own. The row itself
 * can take the focus and answers to keys, so a line can be changed without the mouse. A locked row
 * is inert, which is why no handler asks about isLocked.
 */
import type { CartAction } from '@core/cart/cart';
import { type CartLine, linePerUnitKurus, lineRepriced } from '@core/cart/cart-line';
import { lineTitle } from '@core/orders/line-title';
import { formatMoney } from '@screens/base/format';
import { Button } from '@screens/kit/button';
import { classes } from '@screens/kit/classes';
import { catchLostFocus } from '@screens/kit/focus';
import { IconButton } from '@screens/kit/icon-button';
import { Quantity } from '@screens/kit/quantity';
import { TextInput } from '@screens/kit/text-input';
import { LINE_NOTE_MAX } from '@shared/domain/orders/create-order';
import { Pencil, X } from 'lucide-react';
import { type KeyboardEvent, memo, type ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { QuickNotesPicker } from './quick-notes-picker';

type CartRowProps = {
  line: CartLine;
  // Offered beside the note, where given.
  quickNotes?: readonly string[];
  /**
   * Also decides where the remove button stands: without a picture it ends the first line, with
   * one it ends the second.
   */
  picture?: ReactNode;
  // It is on its way and can't be changed any more.
  isLocked?: boolean;
  // The menu has lost it since.
  isOffSale: boolean;
  onChange: (action: CartAction) => void;
  /**
   * The row's element goes along with the id, whether the removal came from the Delete key or from
   * the button.
   */
  onRemove: (id: string, row: HTMLElement) => void;
  onReprice: (line: CartLine) => void;
};

// A finger needs more room than the eye: from the first line of a row upwards, from the second downwards.
const ROOM_ABOVE = 'relative after:absolute after:-inset-x-0.5 after:-top-2 after:-bottom-0.75';
/**
 * The added areas fill the gaps without overlapping: 0.75 down from the first line and 0.75 up
 * from the second make the 1.5 between them, and 0.5 to each side makes the gap of 1 between
 * neighbours. The outer 2 equals the row's own padding.
 */
const ROOM_BELOW = 'relative after:absolute after:-inset-x-0.5 after:-top-0.75 after:-bottom-2';

/**
 * The memo spares a row only while its props keep their identity, so handlers made anew at each
 * render would undo it.
 */
export const CartRow = memo(function CartRow({
  line,
  quickNotes,
  picture,
  isLocked = false,
  isOffSale,
  onChange,
  onRemove,
  onReprice,
}: CartRowProps) {
  const { t } = useTranslation();
  const { id, qty, note, modifiers } = line;
  const setNote = (text: string) => onChange({ type: 'setNote', id, note: text });

  // Keys of the row itself, not of what it holds.
  function rowKey(event: KeyboardEvent<HTMLLIElement>) {
    // Key presses bubble up from the note field and the buttons. Without this check, a minus typed
    // into a note would lower the quantity and Delete would remove the line.
    if (event.target !== event.currentTarget) return;
    const row = event.currentTarget;
    const does = {
      Delete: () => onRemove(id, row),
      '+': () => onChange({ type: 'increment', id }),
      '-': () => onChange({ type: 'decrement', id }),
      // Goes to the first input in the row, in document order.
      Enter: () => row.querySelector('input')?.focus(),
    }[event.key];
    // With Ctrl or Cmd held the key is left alone, so a shortcut such as Ctrl and minus isn't
    // taken for a change of quantity.
    if (!does || event.ctrlKey || event.metaKey) return;
    event.preventDefault();
    does();
  }

  const removeButton = (
    <IconButton
      label={t('order.cart.remove')}
      size="icon-xs"
      className={picture ? ROOM_BELOW : ROOM_ABOVE}
      onClick={({ currentTarget }) => onRemove(id, currentTarget.closest('li') as HTMLElement)}
    >
      <X />
    </IconButton>
  );

  return (
    <li
      ref={catchLostFocus}
      inert={isLocked}
      // biome-ignore lint/a11y/noNoninteractiveTabindex: Delete takes the line off.
      tabIndex={0}
      onKeyDown={rowKey}
      className="flex flex-col gap-1.5 border-t py-2 -outline-offset-2 inert:opacity-60"
    >
      <div className="flex items-center gap-2">
        {picture}
        <div className="min-w-0 flex-1 wrap-anywhere">
          <p className={classes('text-lg font-semibold', isOffSale && 'text-warn')}>{lineTitle(line)}</p>
          {modifiers.length > 0 && (
            <p className="text-sm text-dim">{modifiers.map(({ name }) => name).join(', ')}</p>
          )}
        </div>
        <Quantity
          qty={qty}
          onDecrease={() => onChange({ type: 'decrement', id })}
          onIncrease={() => onChange({ type: 'increment', id })}
        />
        <span className="min-w-21 text-right font-semibold">{formatMoney(linePerUnitKurus(line) * qty)}</span>
        {!picture && removeButton}
      </div>
      <div className="flex items-center gap-1">
        <TextInput
          size="xs"
          value={note}
          onChange={setNote}
          placeholder={t('order.cart.notePlaceholder')}
          autoComplete="off"
          className="flex-1 border-transparent bg-wash"
        />
        {quickNotes && (
          <QuickNotesPicker
            dense
            className={ROOM_BELOW}
            notes={quickNotes}
            value={note}
            maxLength={LINE_NOTE_MAX}
            onChange={setNote}
            label={t('order.quickNotes.lineOpen')}
          />
        )}
        <Button
          variant="ghost"
          size="xs"
          title={t('linePrice.title')}
          className={classes(ROOM_BELOW, 'min-w-28 justify-end')}
          onClick={() => onReprice(line)}
        >
          {lineRepriced(line) && <s className="font-normal">{formatMoney(line.unitPriceKurus)}</s>}
          {formatMoney(linePerUnitKurus(line))}
          <Pencil />
        </Button>
        {picture && removeButton}
      </div>
    </li>
  );
});
