/*
 * Turns the menu and a customer's suggestions into a row of chips, and hands the picked chip to
 * the parent. The chips are worked out again only when the menu or the suggestions change. Without
 * chips nothing is drawn, not even the title.
 */
import { Button } from '@screens/kit/button';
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
  onPick: (chip: SuggestionChip) => void;
};

/**
 * Pressing the mouse on a chip does not move the focus, since the default of mouse down is
 * prevented, so typing can go on where it was. The toolbar makes the chips a single tab stop, with
 * arrow keys between them.
 */
export const OrderSuggestions = memo(function OrderSuggestions({
  customerId,
  menu,
  onPick,
}: OrderSuggestionsProps) {
  const { t } = useTranslation();
  const suggestions = useCustomerSuggestions(customerId);
  const chips = useMemo(() => suggestionChips(menu, suggestions), [menu, suggestions]);
  if (chips.length === 0) return null;
  const title = t('order.suggestions.title');
  return (
    <Toolbar.Root aria-label={title} className="flex shrink-0 flex-wrap items-center gap-2 max-xl:gap-1.5">
      <span className="text-xs font-medium text-dim">{title}</span>
      {chips.map((chip) => (
        <Toolbar.Button key={chip.key} asChild>
          <Button
            variant="outline"
            size="xs"
            className="rounded-full max-xl:px-2"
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
