/*
 * Saves reports in two ways: as a file downloaded from the cloud, or as a PDF printed from a
 * window. Both get their content first and then share one last step, which asks for a place and
 * writes, so staff are not asked about a report that can't be had. Failures of the download, the
 * print and the write come back as the same error value.
 */
import type { ServerClient } from '@service/app/cloud/server-client';
import type { SavedFile } from '@shared/device/saved-file';
import type { FileFilter, Shell, ShellWindow } from '@shell/shell';
import { reportExportRequest } from './report-request';

const EXPORT_TIMEOUT_MS = 30_000;
const PDF_NAME_MAX = 120;
const PDF_FALLBACK = 'rapor';

/**
 * The keys are also the formats of a report request, which picks its filter by them.
 */
const FILTERS = {
  csv: { name: 'CSV', extension: 'csv' },
  xlsx: { name: 'Excel', extension: 'xlsx' },
  pdf: { name: 'PDF', extension: 'pdf' },
} as const satisfies Record<string, FileFilter>;

const ERROR: SavedFile = { saved: false, error: 'reports.export.error' };

type Downloads = Pick<ServerClient, 'requestBytes'>;
type SaveDialog = Pick<Shell, 'chooseFile'>;

export async function exportReport(
  { client, dialog }: { client: Downloads; dialog: SaveDialog },
  name: unknown,
  params: unknown,
  format: unknown,
): Promise<SavedFile> {
  const request = reportExportRequest(name, params, format);
  // An unknown report or format ends here, before any request.
  if (!request) return ERROR;
  const { ok, bytes } = await client.requestBytes('GET', request.path, { timeoutMs: EXPORT_TIMEOUT_MS });
  if (!ok || bytes === null) return ERROR;
  return save(dialog, request.fileName, FILTERS[request.format], bytes);
}

export async function exportPdf(
  { window, dialog }: { window: Pick<ShellWindow, 'printToPdf'> | null; dialog: SaveDialog },
  stem: unknown,
): Promise<SavedFile> {
  // A missing window gives undefined and a failed print gives null; the next line treats both as
  // an error.
  const pdf = await window?.printToPdf().catch(() => null);
  return pdf ? save(dialog, pdfFileName(stem), FILTERS.pdf, pdf) : ERROR;
}

async function save(
  dialog: SaveDialog,
  fileName: string,
  filter: FileFilter,
  content: Uint8Array,
): Promise<SavedFile> {
  const file = await dialog.chooseFile(fileName, filter);
  // Closing the dialog is a choice and not a failure, so it carries no error.
  if (!file) return { saved: false, canceled: true };
  return file.write(content).then(
    () => ({ saved: true }),
    () => ERROR,
  );
}

export function pdfFileName(stem: unknown): string {
  // Characters that Windows forbids in names go first, then the slashes part the rest into pieces.
  // Dropping the pieces "." and ".." keeps the name from pointing to another folder. "Z raporu:
  // 2025/03/01" becomes "Z raporu 2025-03-01". The last trim is for a space that the cut may leave
  // at the end.
  const name = (typeof stem === 'string' ? stem : '')
    .replace(/[\p{Cc}<>:"|?*]/gu, '')
    .split(/[/\\]+/)
    .map((piece) => piece.trim())
    .filter((piece) => !['', '.', '..'].includes(piece))
    .join('-')
    .slice(0, PDF_NAME_MAX)
    .trim();
  return `${name || PDF_FALLBACK}.pdf`;
}
