/*
 * Edits a portion of a product, or makes a new one, within `MenuForm`. Its price stands for itself
 * and is not added to the product's own, unlike the delta of a modifier.
 */
import { Field } from '@screens/kit/field';
import { MoneyInput } from '@screens/kit/money-input';
import { type ProductVariantInput, productVariantPatchSchema } from '@shared/domain/menu/menu-inputs';
import type { MenuSnapshotVariant } from '@shared/domain/menu/menu-snapshot';
import { useTranslation } from 'react-i18next';
import { MenuForm, type MenuFormProps, PlaceFields } from './menu-form';

const EMPTY: ProductVariantInput = { name: '', priceKurus: 0, sortOrder: 0, active: true };

export function VariantForm({ row, ...form }: MenuFormProps<MenuSnapshotVariant, ProductVariantInput>) {
  const { t } = useTranslation();
  // Only these four fields enter the form; anything else on the row is neither compared nor handed
  // to `onSave`.
  const { name, priceKurus, sortOrder, active } = row ?? EMPTY;
  // Without a `nameMax` the name gets the default length of `MenuForm`, where a product brings its
  // own.
  return (
    <MenuForm
      title={t(row ? 'menu.variants.edit' : 'menu.variants.new')}
      first={{ name, priceKurus, sortOrder, active }}
      record={productVariantPatchSchema}
      {...form}
    >
      {({ values, change }) => (
        <>
          <Field label={t('menu.form.absolutePrice')}>
            <MoneyInput
              size="sm"
              valueKurus={values.priceKurus}
              onChangeKurus={(kurus) => change({ priceKurus: kurus })}
              className="max-w-48"
            />
          </Field>
          <PlaceFields values={values} change={change} />
        </>
      )}
    </MenuForm>
  );
}
