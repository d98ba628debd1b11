/*
 * Runs a report's export and turns its end into a message with a tone. A PDF is made from the page
 * itself, inside the print view, while the other kinds are asked for by the report's name and
 * parameters. `runExport` goes through `run` under one key, the same that `exporting` reads, and a
 * rejection becomes a failed outcome before the message is chosen.
 */
import type { ReportParams } from '@bridge/contract';
import type { TextKey } from '@core/translate';
import { bridge } from '@screens/base/bridge';
import { useErrorText } from '@screens/base/error-text';
import { useRunOnce } from '@screens/base/run-once';
import type { ToastVariant } from '@screens/base/show-toast';
import type { SavedFile } from '@shared/device/saved-file';
import { withPrintView } from './print-view';

/**
 * The menu lists its items in this order, and the type follows from the list.
 */
export const REPORT_EXPORT_KINDS = ['csv', 'xlsx', 'pdf'] as const;
export type ReportExportKind = (typeof REPORT_EXPORT_KINDS)[number];

export type ExportTarget = {
  // The cloud's name of the report.
  name: string;
  params: ReportParams;
  // The PDF's file name, without its ending.
  pdfStem: string;
};

const FAILED = 'reports.export.error';

/**
 * One day is named once: "Aramalar 2025-03-01", but "Aramalar 2025-03-01 2025-03-02" for two.
 */
export const pdfStem = (title: string, from: string, to: string) =>
  from === to ? `${title} ${from}` : `${title} ${from} ${to}`;

// `textOf` falls back to its second key where the first one has no text.
export function exportToast(
  outcome: SavedFile,
  textOf: (key: string, fallbackKey: TextKey) => string,
): { text: string; tone: ToastVariant } {
  if (outcome.saved) return { text: textOf('reports.export.saved', FAILED), tone: 'ok' };
  // Must come before the last line, which reads `error`: a canceled outcome needn't have one.
  if ('canceled' in outcome) return { text: textOf('reports.export.canceled', FAILED), tone: 'warn' };
  return { text: textOf(outcome.error, FAILED), tone: 'err' };
}

const exportReport = (kind: ReportExportKind, { name, params, pdfStem }: ExportTarget): Promise<SavedFile> =>
  kind === 'pdf'
    ? withPrintView(document.documentElement, () => bridge.reports.exportPdf(pdfStem))
    : bridge.reports.exportReport(name, params, kind);

export function useReportExport(notify: (text: string, tone: ToastVariant) => void) {
  const { run, isBusy } = useRunOnce();
  const textOf = useErrorText();

  async function runExport(kind: ReportExportKind, target: ExportTarget) {
    const outcome = await run('export', () =>
      exportReport(kind, target).catch((): SavedFile => ({ saved: false, error: FAILED })),
    );
    // Without an outcome there is nothing to tell.
    if (!outcome) return;
    const { text, tone } = exportToast(outcome, textOf);
    notify(text, tone);
  }

  return { exporting: isBusy('export'), runExport };
}
