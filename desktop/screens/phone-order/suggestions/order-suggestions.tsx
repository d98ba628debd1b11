/*
 * Shows what a customer usually takes as a row of buttons and hands the pressed chip to `onPick`.
 * The suggestions are read by customer id and then matched with the menu, so the row changes when
 * either does. Preventing the default of mouse down keeps the focus where staff were typing, while
 * the click still arrives.
 */
import { Button } from '@screens/kit/button';
import { classes } from '@screens/kit/classes';
import { wheelSideways } from '@screens/kit/wheel-sideways';
import type { MenuSnapshot } from '@shared/domain/menu/menu-snapshot';
import { Toolbar } from 'radix-ui';
import { memo, useMemo } from 'react';
import { useTranslation } from 'react-i18next';
import { useCustomerSuggestions } from './customer-suggestions';
import { type SuggestionChip, suggestionChips } from './suggestion-chips';

type OrderSuggestionsProps = {
  customerId: string | null;
  // At the prices of now.
  menu: MenuSnapshot | null;
  /**
   * Gets the whole chip, whose `draft` may be null; the receiver then has to let staff choose the
   * options.
   */
  onPick: (chip: SuggestionChip) => void;
};

// One line, of which the first are taken most often.
const PLACE = '-my-1.25 h-11 shrink-0';

export const OrderSuggestions = memo(function OrderSuggestions({
  customerId,
  menu,
  onPick,
}: OrderSuggestionsProps) {
  const { t } = useTranslation();
  const suggestions = useCustomerSuggestions(customerId);
  // Rebuilt when the menu or the list changes, and not on a render caused by something else.
  const chips = useMemo(() => suggestionChips(menu, suggestions), [menu, suggestions]);
  // Comes after the hooks, since React needs them called in the same order on every render.
  // Without a customer no room is kept, whereas a customer without chips gets the empty row below.
  if (!customerId) return null;
  // They come late, and nothing below them moves then.
  if (chips.length === 0) return <div className={PLACE} />;
  const title = t('order.suggestions.title');
  return (
    <Toolbar.Root
      aria-label={title}
      onWheel={wheelSideways}
      className={classes(
        PLACE,
        'flex items-center gap-2 overflow-x-auto -outline-offset-2 [scrollbar-width:none] max-xl:gap-1.5',
      )}
    >
      <span className="shrink-0 text-xs font-medium text-dim">{title}</span>
      {chips.map((chip) => (
        <Toolbar.Button key={chip.key} asChild>
          <Button
            variant="outline"
            size="xs"
            className="relative rounded-full after:absolute after:inset-x-0 after:-inset-y-1.5 max-xl:px-2"
            title={t('order.suggestions.count', { count: chip.orderCount })}
            onMouseDown={(event) => event.preventDefault()}
            onClick={() => onPick(chip)}
          >
            {chip.label}
            {chip.detail && <span className="font-normal text-dim">{chip.detail}</span>}
          </Button>
        </Toolbar.Button>
      ))}
    </Toolbar.Root>
  );
});
