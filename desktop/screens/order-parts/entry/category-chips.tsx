/*
 * Shows the menu's categories as a wrapping bar of chips, with an optional first button for
 * products outside the menu. The bar is a Radix toolbar, so it is a single tab stop and the arrow
 * keys move within it. Which chip is pressed is the caller's to say; a click only reports the
 * category's id.
 */
import { Button } from '@screens/kit/button';
import { ToggleChip } from '@screens/kit/toggle-chip';
import type { MenuSnapshotCategory } from '@shared/domain/menu/menu-snapshot';
import { Toolbar } from 'radix-ui';
import { memo } from 'react';
import { useTranslation } from 'react-i18next';

type CategoryChipsProps = {
  categories: readonly MenuSnapshotCategory[];
  /**
   * Null leaves every chip unpressed.
   */
  pressedId: string | null;
  onPress: (categoryId: string) => void;
  // Where products can be sold that the menu doesn't have.
  onQuickProduct?: () => void;
};

const LOOK = 'px-3 text-sm max-xl:px-2.5 max-xl:text-xs';

export const CategoryChips = memo(function CategoryChips({
  categories,
  pressedId,
  onPress,
  onQuickProduct,
}: CategoryChipsProps) {
  const { t } = useTranslation();
  // Without categories the whole bar goes, the quick product button included. The check has to
  // follow the hook above, since React needs the same hooks at each render.
  if (categories.length === 0) return null;
  return (
    <Toolbar.Root className="-m-1.25 flex max-h-33 shrink-0 flex-wrap gap-x-2 gap-y-2.5 overflow-y-auto p-1.25 max-xl:gap-x-1.5">
      {onQuickProduct && (
        <Toolbar.Button asChild>
          <Button
            variant="outline"
            size="xs"
            className={`relative rounded-full font-medium after:absolute after:inset-x-0 after:-inset-y-1.5 ${LOOK}`}
            onClick={onQuickProduct}
          >
            + {t('order.quickProduct.button')}
          </Button>
        </Toolbar.Button>
      )}
      {categories.map(({ id, name }) => (
        <Toolbar.Button key={id} asChild>
          <ToggleChip picked={id === pressedId} onClick={() => onPress(id)} className={LOOK}>
            {name}
          </ToggleChip>
        </Toolbar.Button>
      ))}
    </Toolbar.Root>
  );
});
