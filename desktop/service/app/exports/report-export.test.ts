/*
 * Follows an export from the request to the saved file: the path and file name built from raw
 * input, the download through a fake client, the dialog and the write. The fakes record what was
 * asked of them, so the tests can also show that a refused export reached neither the cloud nor
 * staff.
 */
import { FakeShell, FakeWindow } from '@shell/shell.fake';
import { expect, test } from 'vitest';
import { exportPdf, exportReport, pdfFileName } from './report-export';
import { reportExportRequest } from './report-request';

const march = { from: '2025-03-01', to: '2025-03-31' };

// The first case drops the unknown city and fills the open end of the clock range with 23:59 in
// the file name only. The last drops 24:00 and the scope "all" as unreadable. Its lone start date
// stays in the path but not in the file name, which takes dates only as a pair.
test.each([
  {
    name: 'hourly',
    params: { ...march, fromTime: '09:00', scope: 'phone', city: 'İzmir' },
    format: 'xlsx',
    path: '/reports/hourly.xlsx?from=2025-03-01&to=2025-03-31&fromTime=09%3A00&scope=phone',
    fileName: 'hourly_phone_2025-03-01_2025-03-31_0900-2359.xlsx',
  },
  {
    name: 'overview',
    params: undefined,
    format: 'csv',
    path: '/reports/overview.csv',
    fileName: 'overview.csv',
  },
  {
    name: 'calls',
    params: { from: '2025-03-01', fromTime: '24:00', toTime: '18:30', scope: 'all' },
    format: 'csv',
    path: '/reports/calls.csv?from=2025-03-01&toTime=18%3A30',
    fileName: 'calls_0000-1830.csv',
  },
])('$fileName is downloaded from $path', ({ name, params, format, path, fileName }) => {
  expect(reportExportRequest(name, params, format)).toEqual({ format, path, fileName });
});

/**
 * A client that notes each path and answers with the text as bytes, or with status 500 when the
 * text is null.
 */
function cloudWith(text: string | null) {
  const paths: string[] = [];
  const requestBytes = async (_method: string, path: string) => {
    paths.push(path);
    if (text === null) return { ok: false, status: 500, bytes: null };
    return { ok: true, status: 200, bytes: Buffer.from(text) };
  };
  return { paths, requestBytes };
}

test('a report is saved where staff choose, with the mark by which Excel knows its letters', async () => {
  const dialog = new FakeShell();
  // The text begins with a byte order mark. The saved bytes must equal the downloaded ones, which
  // would fail if the mark were lost on the way.
  const client = cloudWith('\ufeffÜrün;Adet\n');
  expect(await exportReport({ client, dialog }, 'products', march, 'csv')).toEqual({ saved: true });
  expect(dialog.proposals).toEqual([
    { name: 'products_2025-03-01_2025-03-31.csv', filter: { name: 'CSV', extension: 'csv' } },
  ]);
  // The file has the name that the dialog answered, not the proposed one.
  expect(dialog.files).toEqual(new Map([['rapor.csv', Buffer.from('\ufeffÜrün;Adet\n')]]));

  // A null name plays a dialog that staff close.
  dialog.chosenName = null;
  expect(await exportReport({ client, dialog }, 'products', march, 'xlsx')).toEqual({
    saved: false,
    canceled: true,
  });
});

test('nothing is asked of staff for a report that does not exist or does not arrive', async () => {
  const dialog = new FakeShell();
  const client = cloudWith(null);
  const error = { saved: false, error: 'reports.export.error' };
  expect(await exportReport({ client, dialog }, 'sales', march, 'csv')).toEqual(error);
  expect(await exportReport({ client, dialog }, 'hourly', march, 'pdf')).toEqual(error);
  // An unknown report and a format that reports don't have are both turned down before a request
  // goes out.
  expect(client.paths).toEqual([]);
  expect(await exportReport({ client, dialog }, 'hourly', march, 'csv')).toEqual(error);
  // The third export did reach the cloud and failed there, so the dialog stayed shut as well.
  expect(dialog.proposals).toEqual([]);
});

test('a disk that refuses the file is an error, and so is a page that is gone', async () => {
  const error = { saved: false, error: 'reports.export.error' };
  // The dialog succeeds here and only the write fails, which must come back as a value and not as
  // a rejection.
  const write = () => Promise.reject(new Error('ENOSPC'));
  const fullDisk = { chooseFile: async () => ({ name: 'rapor.pdf', write }) };
  const window = new FakeWindow({} as never);
  expect(await exportPdf({ window, dialog: fullDisk }, 'Z raporu')).toEqual(error);
  expect(await exportPdf({ window: null, dialog: new FakeShell() }, 'Z raporu')).toEqual(error);
});

// Slashes part the name into pieces that hyphens join again, and the colon is dropped. In the
// second name each piece is empty or made of dots only, so nothing remains and the fallback is
// used.
test.each([
  ['Z raporu: 2025/03/01', 'Z raporu 2025-03-01.pdf'],
  [' .. / . \\ ', 'rapor.pdf'],
  [null, 'rapor.pdf'],
  ['x'.repeat(200), `${'x'.repeat(120)}.pdf`],
])('a PDF named %j is saved as %s', (stem, fileName) => {
  expect(pdfFileName(stem)).toBe(fileName);
});
