/*
 * Two segmented controls side by side, one for the filter and one for the number of days. It holds
 * no choice of its own: values come in as props and presses go back through onFilter and onDays.
 */
import { FEEDBACK_PERIODS, type FeedbackDays } from '@core/platforms/feedback-list';
import { Segmented } from '@screens/kit/segmented';
import { useTranslation } from 'react-i18next';

/**
 * Generic over the filter, so onFilter returns the caller's own union and not just any string.
 */
type FeedbackBarProps<Filter> = {
  label: string;
  filters: readonly { value: Filter; label: string }[];
  filter: Filter;
  onFilter: (filter: Filter) => void;
  days: FeedbackDays;
  onDays: (days: FeedbackDays) => void;
};

// Which reviews or claims are listed, and of how many days.
export function FeedbackBar<Filter extends string>({
  label,
  filters,
  filter,
  onFilter,
  days,
  onDays,
}: FeedbackBarProps<Filter>) {
  const { t } = useTranslation();
  return (
    <div className="flex flex-wrap gap-2">
      <Segmented label={label} options={filters} value={filter} onChange={onFilter} />
      <Segmented
        label={t('integrations.store.reviews.periodAria')}
        options={FEEDBACK_PERIODS.map((value) => ({
          value,
          label: t('integrations.store.reviews.period', { days: value }),
        }))}
        value={days}
        onChange={onDays}
      />
    </div>
  );
}
