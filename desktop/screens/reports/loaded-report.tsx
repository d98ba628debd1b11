import { ReportState } from '@screens/kit/report-state';
import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';

type LoadedReportProps<Data> = {
  // What `useReportData` answered.
  report: { data: Data | null; loading: boolean; failed: boolean };
  children: (data: Data) => ReactNode;
};

// A report, or what stands in its place until it is there.
export function LoadedReport<Data>({ report, children }: LoadedReportProps<Data>) {
  const { t } = useTranslation();
  const { data, loading, failed } = report;
  if (data !== null) return children(data);
  return <ReportState loading={loading} error={failed ? t('reports.genel.serviceDown') : null} />;
}
