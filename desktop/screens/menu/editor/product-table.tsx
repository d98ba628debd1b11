/*
 * Lists the products of one category, or the finds of a search, as rows with picture, price,
 * on-sale switch and actions. The table holds no menu data of its own: rows come in as props,
 * edits and deletions go out through `onAsk`, and a choice goes out through `onChoose`. Only the
 * switch sends a request from here, by way of `change`. While staff sort, arrows take the place of
 * the edit and delete buttons in each row.
 */
import type { MenuHit } from '@core/menu/menu-search';
import { apiRequest } from '@screens/base/api';
import { formatMoney } from '@screens/base/format';
import { Button } from '@screens/kit/button';
import { Chip } from '@screens/kit/chip';
import { classes } from '@screens/kit/classes';
import { catchLostFocus } from '@screens/kit/focus';
import { IconButton } from '@screens/kit/icon-button';
import { MenuThumb } from '@screens/kit/menu-thumb';
import { OrderArrows } from '@screens/kit/order-arrows';
import { Row, Rows } from '@screens/kit/rows';
import { useRowsToDraw } from '@screens/kit/rows-to-draw';
import type { MenuSnapshotCategory, MenuSnapshotProduct } from '@shared/domain/menu/menu-snapshot';
import { Pencil, Plus, Trash2 } from 'lucide-react';
import { memo } from 'react';
import { useTranslation } from 'react-i18next';
import { ActiveSwitch } from './active-switch';
import { Pane, PaneHead, SCROLL } from './pane';
import type { AskProductDialog } from './product-dialogs';
import { RowActions } from './row-actions';
import type { ChangeMenu } from './use-menu-changes';

type ProductTableProps = {
  title: string;
  // Null while staff search: then the rows come from all categories and say so.
  category: MenuSnapshotCategory | null;
  /**
   * All rows to show, in their final order; the table neither sorts nor filters.
   */
  rows: readonly MenuHit[];
  empty: string;
  /**
   * Undefined when no product is open; then no row is marked.
   */
  chosenId: string | undefined;
  /**
   * Locks the order arrows while true; the rest of the row stays usable.
   */
  isMoving: boolean;
  change: ChangeMenu;
  onAsk: AskProductDialog;
  onChoose: (id: string) => void;
  // Only while staff sort.
  onMove: ((id: string, direction: 'up' | 'down') => void) | null;
};

const COLUMNS =
  'grid-cols-[minmax(0,1fr)_84px_44px_68px] @lg:grid-cols-[44px_minmax(0,1fr)_92px_52px_68px] max-xl:px-3! xl:gap-x-3!';

export function ProductTable({
  title,
  category,
  rows,
  empty,
  chosenId,
  isMoving,
  change,
  onAsk,
  onChoose,
  onMove,
}: ProductTableProps) {
  const { t } = useTranslation();
  // Limits how many rows are drawn, not how many are counted: the number in the head comes from
  // `rows.length` and is right even while fewer rows are on screen.
  const rowsToDraw = useRowsToDraw(title);
  // A category's name reaches the rows only when `category` is null. Inside one category it would
  // repeat the title on every line.
  return (
    <Pane aria-label={title}>
      <PaneHead>
        <h2 className="truncate text-lg font-semibold">{title}</h2>
        <span className="text-sm whitespace-nowrap text-dim">
          {t('menu.products.count', { count: rows.length })}
        </span>
        {category && !category.active && <Chip>{t('menu.inactive')}</Chip>}
        <span className="flex-1" />
        {category && <CategoryButtons category={category} onAsk={onAsk} />}
      </PaneHead>
      {rows.length === 0 ? (
        <p className="px-4 py-8 text-center text-sm text-dim">{empty}</p>
      ) : (
        <div className={SCROLL}>
          <Rows
            label={title}
            columns={COLUMNS}
            head={
              <>
                <span className="@max-lg:hidden" />
                <span>{t('menu.col.product')}</span>
                <span className="text-right">{t('menu.col.price')}</span>
                <span className="text-center">{t('menu.col.onSale')}</span>
              </>
            }
          >
            {rows.slice(0, rowsToDraw).map(({ product, categoryId, categoryName }) => (
              <ProductRow
                key={product.id}
                product={product}
                categoryId={categoryId}
                categoryName={category ? null : categoryName}
                isChosen={product.id === chosenId}
                isMoving={isMoving}
                change={change}
                onAsk={onAsk}
                onChoose={onChoose}
                onMove={onMove}
              />
            ))}
          </Rows>
        </div>
      )}
    </Pane>
  );
}

type CategoryButtonsProps = { category: MenuSnapshotCategory; onAsk: AskProductDialog };

/**
 * Stands in the table's head, so it is drawn for an empty category too; that is how a first
 * product gets in. `row: null` asks for a new product, and the category id tells where it belongs.
 */
function CategoryButtons({ category, onAsk }: CategoryButtonsProps) {
  const { t } = useTranslation();
  return (
    <>
      <IconButton
        label={t('menu.categories.edit')}
        size="icon-xs"
        onClick={() => onAsk({ kind: 'category', row: category })}
      >
        <Pencil />
      </IconButton>
      <IconButton
        label={t('menu.categories.delete')}
        size="icon-xs"
        onClick={() => onAsk({ kind: 'deleteCategory', row: category })}
        className="[&_.lucide]:text-err"
      >
        <Trash2 />
      </IconButton>
      <Button size="sm" onClick={() => onAsk({ kind: 'product', row: null, categoryId: category.id })}>
        <Plus />
        {t('menu.products.new')}
      </Button>
    </>
  );
}

/**
 * A row takes over the table's callbacks and `isMoving` as they are. What differs from row to row
 * replaces the omitted props.
 */
type ProductRowProps = Omit<ProductTableProps, 'title' | 'category' | 'rows' | 'empty' | 'chosenId'> & {
  product: MenuSnapshotProduct;
  categoryId: string;
  /**
   * Null leaves the name out of the line below the product.
   */
  categoryName: string | null;
  /**
   * A boolean instead of the chosen id: when the choice moves from one row to another, this prop
   * changes for those two only, and `memo` can skip the others as long as their other props stay
   * the same.
   */
  isChosen: boolean;
};

const ProductRow = memo(function ProductRow({
  product,
  categoryId,
  categoryName,
  isChosen,
  isMoving,
  change,
  onAsk,
  onChoose,
  onMove,
}: ProductRowProps) {
  const { t } = useTranslation();
  const { id, name, priceKurus, imageUrl, active, variants, modifierGroups } = product;
  // Empty parts fall out before the join: null for the category, `false` for no portions, and the
  // empty string that joining no groups gives. A product with 2 portions and no groups, seen
  // inside its category, keeps just the portion count.
  const meta = [
    categoryName,
    variants.length > 0 && t('menu.products.variantCount', { count: variants.length }),
    modifierGroups.map((group) => group.name).join(', '),
  ].filter(Boolean);

  // The key holds the product's id, so switches of different products do not count as the same
  // press. The wanted state is sent rather than a flip, so sending it twice ends in the same
  // place.
  const turn = (next: boolean) =>
    change({
      key: `turn ${id}`,
      send: () => apiRequest('PATCH', `/menu/products/${id}`, { active: next }),
    });

  // The name button's `after` layer is stretched over the row, so a press on the picture or the
  // price chooses the product too. The switch, the arrows and `RowActions` are `relative` and come
  // later in the markup, which lifts them above that layer; without it their presses would land on
  // the name button.
  return (
    <Row
      ref={catchLostFocus}
      aria-current={isChosen}
      className="group h-auto min-h-14 cursor-pointer py-1 aria-[current=true]:bg-accent-wash aria-[current=true]:shadow-[inset_4px_0_var(--accent)]"
    >
      <MenuThumb name={name} imageUrl={imageUrl} className="size-10 @max-lg:hidden" />
      {/* Its place is the whole row. */}
      <button
        type="button"
        aria-expanded={isChosen}
        onClick={() => onChoose(id)}
        className="text-left after:absolute after:inset-0"
      >
        <span
          className={classes('line-clamp-2 text-lg font-semibold wrap-break-word', !active && 'text-dim')}
        >
          {name}
        </span>
        {meta.length > 0 && <span className="block truncate text-sm text-dim">{meta.join(' · ')}</span>}
      </button>
      <span className={classes('text-right font-semibold whitespace-nowrap', !active && 'text-dim')}>
        {formatMoney(priceKurus)}
      </span>
      <span className="relative flex justify-center">
        <ActiveSwitch label={t('menu.onSaleFor', { name })} active={active} onTurn={turn} />
      </span>
      {onMove ? (
        <span className="relative">
          <OrderArrows disabled={isMoving} onMove={(direction) => onMove(id, direction)} />
        </span>
      ) : (
        <RowActions
          onEdit={() => onAsk({ kind: 'product', row: product, categoryId })}
          onDelete={() => onAsk({ kind: 'deleteProduct', row: product })}
        />
      )}
    </Row>
  );
});
