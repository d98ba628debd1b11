/*
 * Edits a modifier, or makes a new one, by giving `MenuForm` first values, a schema and the fields
 * for price and place. Unlike the other prices of the menu forms, this one is a difference and may
 * be below zero.
 */
import { formatMoney } from '@screens/base/format';
import { Field } from '@screens/kit/field';
import { MoneyInput } from '@screens/kit/money-input';
import {
  MODIFIER_MIN_DELTA_KURUS,
  type ModifierInput,
  modifierPatchSchema,
} from '@shared/domain/menu/menu-inputs';
import type { MenuSnapshotModifier } from '@shared/domain/menu/menu-snapshot';
import { useTranslation } from 'react-i18next';
import { MenuForm, type MenuFormProps, PlaceFields } from './menu-form';

const EMPTY: ModifierInput = { name: '', priceDeltaKurus: 0, sortOrder: 0, active: true };

export function ModifierForm({ row, ...form }: MenuFormProps<MenuSnapshotModifier, ModifierInput>) {
  const { t } = useTranslation();
  // Picks out just the fields of the form: what else a row carries stays out of the values and of
  // the comparison on save.
  const { name, priceDeltaKurus, sortOrder, active } = row ?? EMPTY;
  // `errorText` ignores the name of the field, which works because only the price asks for
  // `errorOf`.
  return (
    <MenuForm
      title={t(row ? 'menu.modifiers.edit' : 'menu.modifiers.new')}
      first={{ name, priceDeltaKurus, sortOrder, active }}
      record={modifierPatchSchema}
      errorText={() => t('menu.form.atLeast', { min: formatMoney(MODIFIER_MIN_DELTA_KURUS) })}
      {...form}
    >
      {({ values, change, errorOf }) => (
        <>
          <Field label={t('menu.form.priceDelta')} error={errorOf('priceDeltaKurus')}>
            <MoneyInput
              size="sm"
              allowNegative
              valueKurus={values.priceDeltaKurus}
              onChangeKurus={(kurus) => change({ priceDeltaKurus: kurus })}
              className="max-w-48"
            />
          </Field>
          <PlaceFields values={values} change={change} />
        </>
      )}
    </MenuForm>
  );
}
