/*
 * Lists the menu's categories with their product counts and reports presses. It keeps no state:
 * the parent holds the choice and the order, and changes both through the props.
 */
import { OrderArrows } from '@screens/kit/order-arrows';
import type { MenuSnapshotCategory } from '@shared/domain/menu/menu-snapshot';
import { useTranslation } from 'react-i18next';
import { Name, Rail, RailRow } from './pane';

type CategoryRailProps = {
  categories: readonly MenuSnapshotCategory[];
  /**
   * Undefined when nothing is chosen; then no row is marked.
   */
  chosenId: string | undefined;
  /**
   * Disables the arrows of all rows, not only of the one that moves, so a second move cannot start
   * from an order that is about to change.
   */
  isMoving: boolean;
  onChoose: (id: string) => void;
  onNew: () => void;
  // Only while staff sort.
  onMove: ((id: string, direction: 'up' | 'down') => void) | null;
};

/**
 * A null `onMove` leaves the end of each row empty, so the arrows need no flag of their own.
 */
export function CategoryRail({ categories, chosenId, isMoving, onChoose, onNew, onMove }: CategoryRailProps) {
  const { t } = useTranslation();
  return (
    <Rail
      title={t('menu.categories.title')}
      newLabel={t('menu.categories.new')}
      empty={t('menu.categories.empty')}
      count={categories.length}
      onNew={onNew}
    >
      {categories.map(({ id, name, active, products }) => (
        <RailRow
          key={id}
          isChosen={id === chosenId}
          count={products.length}
          onChoose={() => onChoose(id)}
          end={onMove && <OrderArrows disabled={isMoving} onMove={(direction) => onMove(id, direction)} />}
        >
          <Name name={name} active={active} className="font-medium max-xl:text-sm" />
        </RailRow>
      ))}
    </Rail>
  );
}
