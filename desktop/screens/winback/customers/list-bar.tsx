/*
 * Puts the title, the search field, the segment switch and the filters above the list. It keeps no
 * state: each control reports just the key it changes, and the new view comes back down as props.
 * The filters are left out for the returned segment, whose table doesn't use them.
 */
import { CRM_SEGMENTS, isFiltered, segmentCount } from '@core/winback/customer-list';
import { formatCount } from '@core/winback/figures';
import { SearchInput } from '@screens/kit/search-input';
import { Segmented } from '@screens/kit/segmented';
import type { WinbackOverview } from '@shared/records/winback/winback-lists';
import { useTranslation } from 'react-i18next';
import { FilterBar } from './filter-bar';
import type { ListViewProps } from './list-view';

type ListBarProps = ListViewProps & {
  /**
   * Feeds the numbers on the segment switch; a segment whose size comes out as null shows its name
   * alone.
   */
  overview: WinbackOverview | null;
  // Null: not known.
  count: number | null;
};

export function ListBar({ view, onChange, overview, count }: ListBarProps) {
  const { t } = useTranslation();
  // The count is only worth telling when a search or filter hides somebody. A query of nothing but
  // spaces doesn't count as a search. The output element itself stays mounted while empty, so that
  // screen readers announce the count when it appears.
  const isNarrowed = view.query.trim() !== '' || isFiltered(view.filters);
  return (
    <div className="flex flex-wrap items-center gap-2">
      <h2 className="flex items-baseline gap-2 text-lg font-semibold xl:w-full">
        {t('whatsapp.admin.winback.crm.title')}
        <span className="text-sm font-normal text-dim max-xl:hidden">
          {t('whatsapp.admin.winback.crm.subtitle')}
        </span>
      </h2>
      <SearchInput
        label={t('whatsapp.admin.winback.crm.search')}
        value={view.query}
        onChange={(query) => onChange({ query })}
        // At the edge of what scrolls the ring around it would be cut off.
        className="w-60 max-xl:mr-1 max-xl:ml-auto xl:w-64"
      />
      <Segmented
        label={t('whatsapp.admin.winback.crm.segments.label')}
        value={view.segment}
        onChange={(segment) => onChange({ segment })}
        options={CRM_SEGMENTS.map((segment) => {
          // Compared with null below and not tested for truth, so an empty segment shows 0 while
          // an unknown size shows nothing.
          const segmentSize = segmentCount(segment, overview);
          return {
            value: segment,
            label: (
              <>
                {t(`whatsapp.admin.winback.crm.segments.${segment}`)}
                {segmentSize !== null && <span className="font-normal">{formatCount(segmentSize)}</span>}
              </>
            ),
          };
        })}
      />
      <output className="ml-auto text-sm text-dim">
        {isNarrowed && count !== null && t('whatsapp.admin.winback.count', { count })}
      </output>
      {view.segment !== 'returned' && <FilterBar view={view} onChange={onChange} />}
    </div>
  );
}
