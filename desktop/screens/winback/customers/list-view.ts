/*
 * Describes the whole state of the customer list in one object, with its starting value and the
 * props by which components read it and send up partial changes.
 */
import {
  type CrmFilters,
  type CrmSegment,
  DEFAULT_CRM_FILTERS,
  type GroupBy,
} from '@core/winback/customer-list';

// Which customers staff look at, and how.
export type ListView = {
  segment: CrmSegment;
  query: string;
  filters: CrmFilters;
  groupBy: GroupBy;
  pageSize: number;
  /**
   * Counts from zero.
   */
  page: number;
};

export const FIRST_VIEW: ListView = {
  segment: 'risk',
  query: '',
  filters: DEFAULT_CRM_FILTERS,
  groupBy: 'none',
  pageSize: 25,
  page: 0,
};

export type ListViewProps = { view: ListView; onChange: (changes: Partial<ListView>) => void };
