/*
 * Drives the export menu and its hook together against a fake bridge, from the click to the
 * message that staff get. The first test goes through the ways in which an export can end; the
 * second holds a PDF's answer back to look at the page while the work is under way. Messages
 * gather in `told`, which is emptied before each test.
 */
import '@screens/i18n/start';
import { fakeBridge } from '@screens/base/bridge.fake';
import type { SavedFile } from '@shared/device/saved-file';
import { act, cleanup, fireEvent, render, screen, waitFor } from '@testing-library/react';
import { afterEach, beforeEach, expect, test } from 'vitest';
import { ReportExportMenu } from './report-export-menu';
import { useReportExport } from './use-report-export';

const told: string[] = [];

function Report() {
  const { exporting, runExport } = useReportExport((text, tone) => told.push(`${tone}: ${text}`));
  const target = { name: 'calls', params: { from: '2025-03-01', to: '2025-03-02' }, pdfStem: 'Aramalar' };
  return <ReportExportMenu disabled={exporting} onPick={(kind) => runExport(kind, target)} />;
}

function pick(kind: string) {
  fireEvent.click(screen.getByRole('button', { name: 'Dışa Aktar' }));
  fireEvent.click(screen.getByRole('menuitem', { name: kind }));
}

const root = document.documentElement;

beforeEach(() => {
  told.length = 0;
  // Dark, so that both the change to light and the way back can be seen.
  root.setAttribute('data-theme', 'dark');
});
afterEach(cleanup);

test.each<{ name: string; answer: () => SavedFile; expected: string }>([
  { name: 'saved', answer: () => ({ saved: true }), expected: 'ok: Dosya kaydedildi' },
  {
    name: 'dialog closed',
    // The presence of `canceled` is what counts, and it is looked at before any error.
    answer: () => ({ saved: false, canceled: true }),
    expected: 'warn: Dışa aktarma iptal edildi',
  },
  {
    name: 'a reason without a text',
    // This key names a group of texts and not a text, so the general failure message takes its
    // place.
    answer: () => ({ saved: false, error: 'reports.export' }),
    expected: 'err: Dışa aktarılamadı',
  },
  {
    name: 'the service fails',
    // A throw becomes an outcome with an error in the hook, so it ends in a message as well.
    answer: () => {
      throw new Error('closed');
    },
    expected: 'err: Dışa aktarılamadı',
  },
])('staff are told how an export ended: $name', async ({ answer, expected }) => {
  const service = fakeBridge({ 'reports:export': answer });
  render(<Report />);
  pick('CSV');
  await waitFor(() => expect(told).toEqual([expected]));
  expect(service.asked).toEqual([
    { channel: 'reports:export', args: ['calls', { from: '2025-03-01', to: '2025-03-02' }, 'csv'] },
  ]);
});

test('a PDF is taken in the light theme, and the screen comes back as it was', async () => {
  const seen: string[] = [];
  // Replaced once the bridge is asked; calling it then lets the export end.
  let finish = (_: SavedFile) => {};
  fakeBridge({
    'reports:export-pdf': () => {
      // Noted at the moment of asking, when the print view must already be in place.
      seen.push(`${root.dataset.theme} ${root.className}`);
      return new Promise<SavedFile>((resolve) => {
        finish = resolve;
      });
    },
  });
  render(<Report />);
  pick('PDF');
  await waitFor(() => expect(seen).toEqual(['light report-printing']));
  expect((screen.getByRole('button', { name: 'Dışa Aktar' }) as HTMLButtonElement).disabled).toBe(true);

  await act(async () => finish({ saved: false, error: 'disk full' }));
  expect(told).toEqual(['err: Dışa aktarılamadı']);
  // Nothing follows the blank, as the print class is gone again.
  expect(`${root.dataset.theme} ${root.className}`).toBe('dark ');
});
