import { useTranslation } from 'react-i18next';
import { ErrorBox } from './error-box';

type ReportStateProps = {
  loading: boolean;
  // Why it could not be read.
  error?: string | null;
  // What it says when there is nothing to report.
  empty?: string;
};

// Stands where a report would.
export function ReportState({ loading, error, empty }: ReportStateProps) {
  const { t } = useTranslation();
  if (!loading && error) return <ErrorBox>{error}</ErrorBox>;
  return (
    <p role="status" className="grid place-items-center px-4 py-8 text-center text-sm text-dim">
      {loading ? t('reports.loading') : empty}
    </p>
  );
}
