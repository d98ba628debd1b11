/*
 * Draws the dialog for one price rule and keeps its draft until it is saved. Fields change the
 * draft through `change`, and chips through `toggle`, which adds or removes one id in a named
 * list. On save `ruleInput` turns the draft into what the cloud takes; if it cannot, the form
 * stays and says so at its foot. The chips are built so that a press in a long menu redraws
 * little, which depends on `toggle` staying the same function between renders.
 */
import { allProducts } from '@core/menu/menu-editing';
import { type RuleDraft, ruleInput } from '@core/menu/rule-draft';
import { toggleId } from '@core/toggle-id';
import { CancelButton } from '@screens/kit/cancel-button';
import { CheckBox } from '@screens/kit/check-box';
import { Field } from '@screens/kit/field';
import { Form, SubmitButton } from '@screens/kit/form';
import { Hint } from '@screens/kit/hint';
import { ActionRow, Modal } from '@screens/kit/modal';
import { MoneyInput } from '@screens/kit/money-input';
import { NumberInput } from '@screens/kit/number-input';
import { TimeSelect } from '@screens/kit/period/time-select';
import { Segmented } from '@screens/kit/segmented';
import { TextInput } from '@screens/kit/text-input';
import { ToggleChip } from '@screens/kit/toggle-chip';
import { minuteToClock, toMinutes, WEEKDAYS } from '@shared/domain/delivery/weekdays';
import type { MenuSnapshotCategory } from '@shared/domain/menu/menu-snapshot';
import {
  PRICE_RULE_CHANNELS,
  PRICE_RULE_NAME_MAX,
  type PriceRuleInput,
} from '@shared/domain/pricing/price-rules';
import { memo, useCallback, useMemo, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { FootError } from '../foot-error';

type RuleFormProps = {
  title: string;
  first: RuleDraft;
  categories: readonly MenuSnapshotCategory[];
  isSaving: boolean;
  /**
   * Gets the draft next to the finished input because an existing rule is merged field by field
   * with what the cloud has by then.
   */
  onSave: (input: PriceRuleInput, edited: RuleDraft) => Promise<unknown>;
  onClose: () => void;
};

export function RuleForm({ title, first, categories, isSaving, onSave, onClose }: RuleFormProps) {
  const { t } = useTranslation();
  // `first` counts only when the form appears; a later one does not replace what staff have typed.
  const [rule, setRule] = useState(first);
  // Set by a save that gave no input, and cleared by the next change or toggle, so the message
  // does not outlast the draft that it was about.
  const [isRefused, setIsRefused] = useState(false);

  // Works on the latest draft through the updater and so needs no dependencies.
  const change = useCallback((changes: Partial<RuleDraft>) => {
    setIsRefused(false);
    setRule((current) => ({ ...current, ...changes }));
  }, []);
  // The empty dependency list keeps this function the same for the life of the form. If it were
  // made anew on each render, the memo of `Choice` would never hold and each key typed in the name
  // would redraw all chips.
  const toggle = useCallback((list: ListName, id: string) => {
    setIsRefused(false);
    setRule((current) => ({ ...current, [list]: toggleId(current[list], id) }));
  }, []);

  // The promise is returned so that the form knows when the save has ended. Without an input
  // nothing is sent, and the message at the foot appears.
  function save() {
    const input = ruleInput(rule);
    if (input) return onSave(input, rule);
    setIsRefused(true);
  }

  // The draft counts minutes from midnight while the select speaks in clock times: 960 is shown as
  // 16:00 and comes back as 960. A cleared time becomes 0, which is midnight. The name of the
  // field is a parameter because start and end differ in nothing else.
  const time = (name: 'startMinute' | 'endMinute', label: string) => (
    <Field label={label}>
      <TimeSelect
        label={label}
        value={minuteToClock(rule[name])}
        onChange={(clock) => change({ [name]: clock ? toMinutes(clock) : 0 })}
      />
    </Field>
  );

  // A switch of scope or kind changes that one field only. The categories, products, percent and
  // fixed price chosen before stay in the draft, so switching back shows them again. An emptied
  // percent becomes 0, as the draft holds a number there. The save button rests while any work on
  // a rule is under way, not just that of this form.
  return (
    <Modal title={title} wide onClose={onClose}>
      <Form onSubmit={save}>
        <Field label={t('menu.pricing.name')}>
          <TextInput
            autoFocus
            maxLength={PRICE_RULE_NAME_MAX}
            value={rule.name}
            onChange={(name) => change({ name })}
          />
        </Field>
        <Field label={t('menu.pricing.days')}>
          <Chips
            list="days"
            options={WEEKDAYS.map((day) => ({ id: day, name: t(`menu.pricing.day.${day}`) }))}
            picked={rule.days}
            onToggle={toggle}
          />
        </Field>
        <div className="grid grid-cols-2 gap-x-4 gap-y-1.5">
          {time('startMinute', t('menu.pricing.start'))}
          {time('endMinute', t('menu.pricing.end'))}
          <Hint className="col-span-2">{t('menu.pricing.windowHint')}</Hint>
        </div>
        <Field label={t('menu.pricing.scope')}>
          <Segmented
            options={[
              { value: 'CATEGORY', label: t('menu.pricing.scopeCategory') },
              { value: 'PRODUCTS', label: t('menu.pricing.scopeProducts') },
            ]}
            value={rule.scope}
            onChange={(scope) => change({ scope })}
            className="w-80"
          />
          <ScopeChips rule={rule} categories={categories} onToggle={toggle} />
        </Field>
        <div className="grid grid-cols-2 gap-4">
          <Field label={t('menu.pricing.kind')}>
            <Segmented
              options={[
                { value: 'PERCENT', label: t('menu.pricing.kindPercent') },
                { value: 'FIXED', label: t('menu.pricing.kindFixed') },
              ]}
              value={rule.kind}
              onChange={(kind) => change({ kind })}
            />
          </Field>
          {rule.kind === 'PERCENT' ? (
            <Field label={t('menu.pricing.percent')}>
              <NumberInput
                size="sm"
                value={rule.percent}
                onChange={(percent) => change({ percent: percent ?? 0 })}
                className="w-28"
              />
            </Field>
          ) : (
            <Field label={t('menu.pricing.fixedPrice')}>
              <MoneyInput
                size="sm"
                valueKurus={rule.fixedPriceKurus}
                onChangeKurus={(fixedPriceKurus) => change({ fixedPriceKurus })}
                className="w-36"
              />
            </Field>
          )}
        </div>
        <Field label={t('menu.pricing.channels')}>
          <Chips
            list="channels"
            options={PRICE_RULE_CHANNELS.map((channel) => ({
              id: channel,
              name: t(`menu.pricing.channel.${channel}`),
            }))}
            picked={rule.channels}
            onToggle={toggle}
          />
        </Field>
        <CheckBox
          label={t('menu.pricing.active')}
          checked={rule.active}
          onChange={(active) => change({ active })}
          className="py-0"
        />
        <ActionRow>
          <FootError>{isRefused && t('menu.pricing.invalid')}</FootError>
          <CancelButton onClick={onClose} />
          <SubmitButton disabled={isSaving}>{t('common.save')}</SubmitButton>
        </ActionRow>
      </Form>
    </Modal>
  );
}

/**
 * The fields of the draft that are lists of ids; `toggle` uses the name as a key, so each must be
 * such a field.
 */
type ListName = 'days' | 'channels' | 'categoryIds' | 'productIds';
/**
 * `hint` is the tooltip of a chip. Products use it for their category, which tells two of the same
 * name apart.
 */
type Option = { id: string; name: string; hint?: string };
type ChipsProps = {
  list: ListName;
  options: readonly Option[];
  picked: readonly string[];
  onToggle: (list: ListName, id: string) => void;
};

type ScopeChipsProps = {
  rule: RuleDraft;
  categories: readonly MenuSnapshotCategory[];
  onToggle: ChipsProps['onToggle'];
};

// A long menu scrolls for itself: what follows it stays near.
function ScopeChips({ rule, categories, onToggle }: ScopeChipsProps) {
  // The flat list of products depends on the menu alone, so it is not built again when a name is
  // typed or a chip pressed.
  const products = useMemo(
    () =>
      allProducts(categories).map(({ product, categoryName }) => ({
        id: product.id,
        name: product.name,
        hint: categoryName,
      })),
    [categories],
  );
  // Categories can serve as options as they are, since `Chips` reads only the id, name and hint.
  // Only the list of the chosen scope is drawn.
  return (
    <div className="-mx-1 max-h-44 overflow-y-auto px-1 py-1.5">
      {rule.scope === 'CATEGORY' ? (
        <Chips list="categoryIds" options={categories} picked={rule.categoryIds} onToggle={onToggle} />
      ) : (
        <Chips list="productIds" options={products} picked={rule.productIds} onToggle={onToggle} />
      )}
    </div>
  );
}

function Chips({ list, options, picked, onToggle }: ChipsProps) {
  // A set, so that each chip finds out in one step whether it is picked. With 600 products and 100
  // picked, searching the array could take up to 60,000 comparisons per draw.
  const known = new Set(picked);
  return (
    <div className="flex flex-wrap gap-2">
      {options.map(({ id, name, hint }) => (
        <Choice
          key={id}
          list={list}
          id={id}
          name={name}
          hint={hint}
          isPicked={known.has(id)}
          onToggle={onToggle}
        />
      ))}
    </div>
  );
}

/**
 * Strings, a boolean and one shared function: memo compares props by identity, so an object or a
 * fresh function among them would undo it.
 */
type ChoiceProps = Option & Pick<ChipsProps, 'list' | 'onToggle'> & { isPicked: boolean };

// One press on a menu of 600 products draws one chip.
const Choice = memo(function Choice({ list, id, name, hint, isPicked, onToggle }: ChoiceProps) {
  // The click handler is made in here, from `list` and `id`. Were it passed in by `Chips`, it
  // would be a new function for each chip on each render, and all of them would be drawn again.
  return (
    <ToggleChip picked={isPicked} title={hint} onClick={() => onToggle(list, id)}>
      {name}
    </ToggleChip>
  );
});
