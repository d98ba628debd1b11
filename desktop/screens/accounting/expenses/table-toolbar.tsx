/*
 * Offers the search text, category and status by which the expense table is narrowed. It holds no
 * copy of the filter: each control shows the value given and reports a change upwards at once. The
 * unpaid count only extends the label of its segment and is left out at zero.
 */
import { CATEGORY_ORDER } from '@core/accounting/expense-categories';
import { ALL_CATEGORIES, type ExpenseFilter } from '@core/accounting/expense-list';
import { Options } from '@screens/kit/options';
import { SearchInput } from '@screens/kit/search-input';
import { Segmented } from '@screens/kit/segmented';
import { Select } from '@screens/kit/select';
import { Toolbar } from '@screens/kit/toolbar';
import { useTranslation } from 'react-i18next';

type TableToolbarProps = {
  filter: ExpenseFilter;
  onFilterChange: (filter: ExpenseFilter) => void;
  // Of the whole period.
  unpaid: number;
};

export function TableToolbar({ filter, onFilterChange, unpaid }: TableToolbarProps) {
  const { t } = useTranslation();
  // Merges one changed field into a new filter object, so the other two survive. The new identity
  // also matters to ExpenseTable, which goes back to its first page when it sees another filter
  // object.
  const change = (changed: Partial<ExpenseFilter>) => onFilterChange({ ...filter, ...changed });
  return (
    <Toolbar>
      <SearchInput
        label={t('preacc.table.search')}
        clearLabel={t('preacc.table.clearSearch')}
        value={filter.query}
        onChange={(query) => change({ query })}
        className="min-w-60 flex-1"
      />
      <Select
        size="sm"
        aria-label={t('preacc.category')}
        value={filter.category}
        onChange={(category) => change({ category })}
        className="w-48"
      >
        <option value={ALL_CATEGORIES}>{t('preacc.table.allCategories')}</option>
        <Options values={CATEGORY_ORDER} text={(category) => t(`expenseCategory.${category}`)} />
      </Select>
      <Segmented
        label={t('preacc.table.statusGroup')}
        options={[
          { value: 'all', label: t('preacc.table.statusAll') },
          {
            value: 'unpaid',
            label:
              unpaid > 0
                ? t('preacc.table.statusUnpaidCount', { count: unpaid })
                : t('preacc.table.statusUnpaid'),
          },
        ]}
        value={filter.status}
        onChange={(status) => change({ status })}
      />
    </Toolbar>
  );
}
