import { CATEGORY_ORDER } from '@core/accounting/expense-categories';
import { ALL_CATEGORIES, type ExpenseFilter } from '@core/accounting/expense-list';
import { Affix } from '@screens/kit/affix';
import { IconButton } from '@screens/kit/icon-button';
import { Segmented } from '@screens/kit/segmented';
import { Select } from '@screens/kit/select';
import { TextInput } from '@screens/kit/text-input';
import { Toolbar } from '@screens/kit/toolbar';
import { Search, X } from 'lucide-react';
import { useTranslation } from 'react-i18next';

type TableToolbarProps = {
  filter: ExpenseFilter;
  onFilterChange: (filter: ExpenseFilter) => void;
  // Of the whole period.
  unpaid: number;
};

export function TableToolbar({ filter, onFilterChange, unpaid }: TableToolbarProps) {
  const { t } = useTranslation();
  const change = (changed: Partial<ExpenseFilter>) => onFilterChange({ ...filter, ...changed });
  return (
    <Toolbar>
      <span className="relative flex min-w-60 flex-1">
        <Affix sign={<Search className="size-4.5" />} className="flex-1">
          <TextInput
            size="sm"
            value={filter.query}
            onChange={(query) => change({ query })}
            placeholder={t('preacc.table.search')}
            aria-label={t('preacc.table.search')}
            className="pr-9"
          />
        </Affix>
        {filter.query && (
          <IconButton
            label={t('preacc.table.clearSearch')}
            size="icon-xs"
            onClick={() => change({ query: '' })}
            className="absolute inset-y-0 right-0.5 my-auto"
          >
            <X />
          </IconButton>
        )}
      </span>
      <Select
        size="sm"
        aria-label={t('preacc.category')}
        value={filter.category}
        onChange={(category) => change({ category })}
        className="w-48"
      >
        <option value={ALL_CATEGORIES}>{t('preacc.table.allCategories')}</option>
        {CATEGORY_ORDER.map((category) => (
          <option key={category} value={category}>
            {t(`expenseCategory.${category}`)}
          </option>
        ))}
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
