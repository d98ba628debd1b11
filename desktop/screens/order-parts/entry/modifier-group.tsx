/*
 * Draws one group of a product's options as tickable rows, with its rule beside the title and any
 * violation below. It keeps no state: what is picked comes in, and a toggled id goes out. The rows
 * get no radio group, so they are checkboxes even where one option at most may be picked; the
 * caller's toggle has to see to that.
 */
import type { ModifierViolation } from '@core/menu/modifier-selection';
import { pickerActiveModifiers } from '@core/menu/product-picker';
import { signedMoney } from '@core/money/money-texts';
import { Chip } from '@screens/kit/chip';
import { Hint } from '@screens/kit/hint';
import type { MenuSnapshotModifierGroup } from '@shared/domain/menu/menu-snapshot';
import { useTranslation } from 'react-i18next';
import { ChoiceGroup, ChoiceRows } from './choice-group';
import { ChoiceRow } from './choice-row';
import { violationText } from './violation-text';

type ModifierGroupProps = {
  group: MenuSnapshotModifierGroup;
  picked: readonly string[];
  violation: ModifierViolation | undefined;
  onToggle: (modifierId: string) => void;
};

export function ModifierGroup({ group, picked, violation, onToggle }: ModifierGroupProps) {
  const { t } = useTranslation();
  const options = pickerActiveModifiers(group);
  const { name, minSelect, maxSelect } = group;
  // With a minimum of 1, a maximum of 3 and two picked, this shows the hint for 1 and a count of 2
  // and 3. A minimum of 0 shows no hint.
  const rule = (
    <>
      {minSelect > 0 && <Hint>{t('order.picker.ruleMin', { min: minSelect })}</Hint>}
      <Chip>{t('order.picker.count', { n: picked.length, max: maxSelect })}</Chip>
    </>
  );
  return (
    <ChoiceGroup title={name} rule={rule}>
      {options.length === 0 && <Hint>{t('order.picker.noOptions')}</Hint>}
      <ChoiceRows>
        {options.map(({ id, name: option, priceDeltaKurus }) => (
          <ChoiceRow key={id} checked={picked.includes(id)} onChange={() => onToggle(id)} label={option}>
            {priceDeltaKurus !== 0 && signedMoney(priceDeltaKurus)}
          </ChoiceRow>
        ))}
      </ChoiceRows>
      {violation && <Hint className="text-err">{violationText(violation, t)}</Hint>}
    </ChoiceGroup>
  );
}
