/*
 * Two groups of toggle chips for choosing what a station prepares: whole categories, and single
 * products. Neither keeps the choice itself. Each press hands a new list of ids to onChange, and
 * the form passes it back as picked. Other stations are only named here, never changed.
 */
import { stationOwnerOfCategory } from '@core/kitchen/station-draft';
import { activeInOrder } from '@core/menu/sort-order';
import { toggleId } from '@core/toggle-id';
import { Button } from '@screens/kit/button';
import { Hint } from '@screens/kit/hint';
import { ToggleChip } from '@screens/kit/toggle-chip';
import type { KitchenStationDto } from '@shared/device/kitchen-stations';
import type { MenuSnapshotCategory } from '@shared/domain/menu/menu-snapshot';
import { ChevronDown, ChevronUp } from 'lucide-react';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';

type PickingProps = {
  // Null: not read yet.
  categories: readonly MenuSnapshotCategory[] | null;
  picked: readonly string[];
  onChange: (picked: readonly string[]) => void;
};

type StationCategoriesProps = PickingProps & {
  stations: readonly KitchenStationDto[];
  /**
   * Null for a new station, which has no id yet.
   */
  editedId: string | null;
};

export function StationCategories({
  categories,
  picked,
  onChange,
  stations,
  editedId,
}: StationCategoriesProps) {
  const { t } = useTranslation();
  // Null and empty both show a hint instead of chips, but not the same one: null says loading, an
  // empty list says there are no categories.
  return (
    <ChipGroup label={t('kitchen.categories')}>
      {!categories?.length && <Hint>{t(categories ? 'kitchen.noCategories' : 'common.loading')}</Hint>}
      {categories?.map(({ id, name }) => {
        const holder = stationOwnerOfCategory(stations, id, editedId);
        const isPicked = picked.includes(id);
        // A category held by another station stays pressable. If Bar holds Tatlı, the chip reads
        // "Tatlı · Bar"; once picked it reads "Tatlı", and the holder is named only in the title.
        return (
          <ToggleChip
            key={id}
            picked={isPicked}
            title={holder ? t('kitchen.categoryHeldBy', { station: holder.name }) : undefined}
            onClick={() => onChange(toggleId(picked, id))}
          >
            {holder && !isPicked ? `${name} · ${holder.name}` : name}
          </ToggleChip>
        );
      })}
    </ChipGroup>
  );
}

/**
 * The chips are grouped by category, yet all groups write to one list of product ids.
 */
export function StationProducts({ categories, picked, onChange }: PickingProps) {
  const { t } = useTranslation();
  // Only the first render reads this: the list starts open if products are already picked, and
  // later picks neither open nor close it.
  const [isOpen, setIsOpen] = useState(picked.length > 0);
  return (
    <div className="flex flex-col items-start gap-3">
      <Button variant="outline" size="sm" aria-expanded={isOpen} onClick={() => setIsOpen(!isOpen)}>
        {isOpen ? <ChevronUp /> : <ChevronDown />}
        {isOpen ? t('kitchen.hideProducts') : t('kitchen.showProducts', { count: picked.length })}
      </Button>
      {isOpen &&
        categories?.map(({ id, name, products }) => (
          <ChipGroup key={id} label={name}>
            {activeInOrder(products).map((product) => (
              <ToggleChip
                key={product.id}
                picked={picked.includes(product.id)}
                onClick={() => onChange(toggleId(picked, product.id))}
              >
                {product.name}
              </ToggleChip>
            ))}
          </ChipGroup>
        ))}
      <Hint>{t('kitchen.productsHint')}</Hint>
    </div>
  );
}

/**
 * A fieldset is by default no narrower than its content; min-w-0 lifts that, so the chips wrap in
 * a narrow dialog.
 */
function ChipGroup({ label, children }: { label: string; children: React.ReactNode }) {
  return (
    <fieldset className="min-w-0">
      <legend className="mb-1.5 text-sm font-medium text-dim">{label}</legend>
      <div className="flex flex-wrap gap-2">{children}</div>
    </fieldset>
  );
}
