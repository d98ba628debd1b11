/*
 * Sets up `MenuForm` for an option group, with number fields for the fewest and the most choices.
 * It steps in between the form and `onSave` so that the two limits travel together.
 */
import type { OptionGroup } from '@core/menu/option-groups';
import { Field } from '@screens/kit/field';
import { NumberInput } from '@screens/kit/number-input';
import { type ModifierGroupInput, modifierGroupInputSchema } from '@shared/domain/menu/menu-inputs';
import { useTranslation } from 'react-i18next';
import { MenuForm, type MenuFormProps } from './menu-form';

/**
 * A new group starts as optional, with at most one choice.
 */
const EMPTY: ModifierGroupInput = { name: '', minSelect: 0, maxSelect: 1 };

export function GroupForm({ row, onSave, ...form }: MenuFormProps<OptionGroup, ModifierGroupInput>) {
  const { t } = useTranslation();
  const { name, minSelect, maxSelect } = row ?? EMPTY;

  // Each limit is only right beside the other one.
  function save(values: ModifierGroupInput, changed: Partial<ModifierGroupInput>) {
    const limits = { minSelect: values.minSelect, maxSelect: values.maxSelect };
    // Raising only the upper limit of a 0 to 1 group to 3 sends 0 and 3; a mere new name sends no
    // limits.
    const hasOtherLimits = 'minSelect' in changed || 'maxSelect' in changed;
    return onSave(values, hasOtherLimits ? { ...changed, ...limits } : changed);
  }

  // A cleared number field counts as 0. For the upper limit that gives the message about at least
  // 1; other errors get the general rule. `onSave` was taken out of `form` above, so the spread
  // does not undo `save`.
  return (
    <MenuForm
      title={t(row ? 'menu.groups.edit' : 'menu.groups.new')}
      first={{ name, minSelect, maxSelect }}
      record={modifierGroupInputSchema}
      errorText={(_, values) =>
        values.maxSelect < 1 ? t('menu.form.atLeast', { min: 1 }) : t('menu.select_rule')
      }
      onSave={save}
      {...form}
    >
      {({ values, change, errorOf }) => (
        <div className="grid grid-cols-2 gap-4">
          <Field label={t('menu.form.minSelect')}>
            <NumberInput
              size="sm"
              value={values.minSelect}
              onChange={(count) => change({ minSelect: count ?? 0 })}
            />
          </Field>
          <Field label={t('menu.form.maxSelect')} error={errorOf('maxSelect')}>
            <NumberInput
              size="sm"
              value={values.maxSelect}
              onChange={(count) => change({ maxSelect: count ?? 0 })}
            />
          </Field>
        </div>
      )}
    </MenuForm>
  );
}
