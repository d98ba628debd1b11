/*
 * Shows how the list is filtered, sorted, grouped and paged, as a row of selects without state of
 * their own. What they show comes from the view, and each pick goes up through onChange as a
 * partial view. Both minimums, the contact choice and the sort order live inside view.filters and
 * go through filter(), while grouping and page size are keys of the view itself. The clear button
 * resets the filters but carries the sort order over, since that narrows nothing.
 */
import {
  CONTACT_CHOICES,
  DEFAULT_CRM_FILTERS,
  GROUP_BY_CHOICES,
  isFiltered,
  MIN_ORDER_CHOICES,
  MIN_SPENT_CHOICES,
  PAGE_SIZE_CHOICES,
  SORT_CHOICES,
} from '@core/winback/customer-list';
import { Button } from '@screens/kit/button';
import { classes } from '@screens/kit/classes';
import { Field } from '@screens/kit/field';
import { Options } from '@screens/kit/options';
import { Select } from '@screens/kit/select';
import { formatKurus } from '@shared/domain/money/kurus';
import { useTranslation } from 'react-i18next';
import type { ListView, ListViewProps } from './list-view';

export function FilterBar({ view: { filters, groupBy, pageSize }, onChange }: ListViewProps) {
  const { t } = useTranslation();
  // A partial view may leave out filters, but not single keys inside it. The current ones are
  // therefore spread in first; otherwise picking a minimum of orders would drop the contact choice
  // and the sort order.
  const filter = (changes: Partial<ListView['filters']>) => onChange({ filters: { ...filters, ...changes } });
  // Both minimums show this for a choice of 0, which means no lower bound.
  const any = t('whatsapp.admin.winback.crm.filters.any');

  return (
    <fieldset
      aria-label={t('whatsapp.admin.winback.crm.filters.label')}
      className="grid w-full min-w-0 grid-cols-4 items-end gap-2 xl:flex"
    >
      <Choice
        label={t('whatsapp.admin.winback.crm.filters.minOrders')}
        value={filters.minOrders}
        choices={MIN_ORDER_CHOICES}
        onChange={(minOrders) => filter({ minOrders })}
        textOf={(count) => (count ? t('whatsapp.admin.winback.crm.filters.atLeastOrders', { count }) : any)}
      />
      <Choice
        label={t('whatsapp.admin.winback.crm.filters.minSpent')}
        value={filters.minSpentKurus}
        choices={MIN_SPENT_CHOICES}
        onChange={(minSpentKurus) => filter({ minSpentKurus })}
        textOf={(kurus) =>
          kurus ? t('whatsapp.admin.winback.crm.filters.atLeastSpent', { amount: formatKurus(kurus) }) : any
        }
        className="flex-[1.2]"
      />
      <Choice
        label={t('whatsapp.admin.winback.crm.filters.contact')}
        value={filters.contact}
        choices={CONTACT_CHOICES}
        onChange={(contact) => filter({ contact })}
        textOf={(choice) => t(`whatsapp.admin.winback.crm.filters.contactChoice.${choice}`)}
        className="flex-[1.2]"
      />
      <Choice
        label={t('whatsapp.admin.winback.crm.filters.sort')}
        value={filters.sort}
        choices={SORT_CHOICES}
        onChange={(sort) => filter({ sort })}
        textOf={(choice) => t(`whatsapp.admin.winback.crm.filters.sortChoice.${choice}`)}
        className="flex-[1.6]"
      />
      <Choice
        label={t('whatsapp.admin.winback.crm.filters.groupBy')}
        value={groupBy}
        choices={GROUP_BY_CHOICES}
        onChange={(choice) => onChange({ groupBy: choice })}
        textOf={(choice) => t(`whatsapp.admin.winback.crm.filters.groupChoice.${choice}`)}
      />
      <Choice
        label={t('whatsapp.admin.winback.crm.filters.pageSize')}
        value={pageSize}
        choices={PAGE_SIZE_CHOICES}
        onChange={(size) => onChange({ pageSize: size })}
        textOf={String}
        className="flex-[0.6]"
      />
      {/* Its place stays: the choices keep theirs. */}
      <Button
        variant="ghost"
        size="xs"
        className={classes('w-fit', !isFiltered(filters) && 'invisible')}
        onClick={() => onChange({ filters: { ...DEFAULT_CRM_FILTERS, sort: filters.sort } })}
      >
        {t('whatsapp.admin.winback.crm.filters.clear')}
      </Button>
    </fieldset>
  );
}

/**
 * Value ties the current value, the choices and the callback together, so a select over numbers
 * hands back a number and one over names hands back one of those names.
 */
type ChoiceProps<Value> = {
  label: string;
  value: Value;
  choices: readonly Value[];
  onChange: (value: Value) => void;
  textOf: (choice: Value) => string;
  className?: string;
};

const Choice = <Value extends string | number>({
  label,
  value,
  choices,
  onChange,
  textOf,
  className,
}: ChoiceProps<Value>) => (
  <Field label={label} className={classes('flex-1', className)}>
    <Select
      size="xs"
      value={String(value)}
      onChange={(picked) => {
        // The select deals in strings, so the picked text is matched against the choices to get
        // back the original value: "50" becomes the number 50 again, while a text choice stays
        // text.
        const choice = choices.find((each) => String(each) === picked);
        // Compared with undefined and not merely tested for truth, because 0 is a valid choice;
        // otherwise nobody could go back from a minimum to none.
        if (choice !== undefined) onChange(choice);
      }}
    >
      <Options values={choices} text={textOf} />
    </Select>
  </Field>
);
