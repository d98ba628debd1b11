/*
 * Draws one product as a button with its picture or first letter, its name, its price and a chip
 * if a price rule applies. It keeps no state: a click, a pointer move or a failed picture goes up
 * through the callbacks, and the result comes back as props.
 */
import { firstLetter } from '@core/name-initials';
import { formatMoney } from '@screens/base/format';
import { Chip } from '@screens/kit/chip';
import { classes } from '@screens/kit/classes';
import type { MenuSnapshotProduct } from '@shared/domain/menu/menu-snapshot';
import { memo } from 'react';
import { useTranslation } from 'react-i18next';

type ProductTileProps = {
  product: MenuSnapshotProduct;
  /**
   * The place among all hits, which `onPoint` hands back; a place within the mounted slice would
   * highlight another product.
   */
  index: number;
  /**
   * When false the data attribute is left off altogether, because the styles go by its presence
   * and not by its value.
   */
  isHighlighted: boolean;
  // The price rule that changed its price, if one did.
  ruleName: string | undefined;
  /**
   * Held by the parent, since a tile that scrolls out of sight is unmounted and would forget it.
   */
  hasBrokenImage: boolean;
  onAdd: (product: MenuSnapshotProduct) => void;
  onPoint: (index: number) => void;
  onImageBroken: (productId: string) => void;
};

/**
 * Memoized for long menus: when the highlight moves from 2 to 3, of the tiles that stay mounted
 * just these two get a changed prop. That holds as long as the parent passes the same callbacks.
 */
export const ProductTile = memo(function ProductTile({
  product,
  index,
  isHighlighted,
  ruleName,
  hasBrokenImage,
  onAdd,
  onPoint,
  onImageBroken,
}: ProductTileProps) {
  const { t } = useTranslation();
  const { name, priceKurus, imageUrl } = product;
  return (
    <button
      type="button"
      // The keyboard reaches it through the search field, whose focus a press leaves alone.
      tabIndex={-1}
      data-highlighted={isHighlighted || undefined}
      onMouseDown={(event) => event.preventDefault()}
      // A list that scrolls beneath a resting pointer reports a move too.
      onMouseMove={({ movementX, movementY }) => (movementX || movementY) && onPoint(index)}
      onClick={() => onAdd(product)}
      className={classes(
        'flex h-18 items-center gap-3 rounded-card border bg-panel p-2.5 text-left shadow-card',
        'data-highlighted:border-accent data-highlighted:ring-1 data-highlighted:ring-accent',
      )}
    >
      {imageUrl && !hasBrokenImage ? (
        <img
          src={imageUrl}
          alt=""
          loading="lazy"
          draggable={false}
          onError={() => onImageBroken(product.id)}
          className="size-13 shrink-0 rounded-control object-cover"
        />
      ) : (
        <span
          aria-hidden
          className="flex size-13 shrink-0 items-center justify-center rounded-control bg-wash text-lg font-semibold text-dim"
        >
          {firstLetter(name)}
        </span>
      )}
      <span className="flex min-w-0 flex-col">
        <span className="line-clamp-2 font-semibold">{name}</span>
        <span className="flex items-center gap-1 text-dim">
          {formatMoney(priceKurus)}
          {ruleName !== undefined && (
            <Chip title={ruleName} className="block! h-5 min-w-0 truncate px-1 text-2xs leading-5">
              {t('order.picker.happyHour')}
            </Chip>
          )}
        </span>
      </span>
    </button>
  );
});
