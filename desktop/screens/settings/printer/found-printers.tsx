/*
 * Lists the printers that a scan found and lets staff choose one with a press. The scan and its
 * results come from the printer tools, and a press only hands changes to the owner of the form.
 * Which printer looks chosen is worked out from the form each time, so the mark goes away when
 * someone edits the address by hand.
 */
import { Button } from '@screens/kit/button';
import { Hint } from '@screens/kit/hint';
import { LoaderCircle, RefreshCw } from 'lucide-react';
import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { isMac } from './is-mac';
import type { PrinterFormProps } from './printer-card';
import type { PrinterTools } from './use-printer-tools';

// A press on a printer fills in how it is reached.
export function FoundPrinters({ printer, onChange, tools }: PrinterFormProps & { tools: PrinterTools }) {
  const { t } = useTranslation();
  const { found, isScanning, scan } = tools;
  // Queues are dropped on a Mac even if the scan brings some, because the connection fields offer
  // no way to use them there.
  const queues = isMac() ? [] : (found?.queues ?? []);
  const network = found?.network ?? [];
  // Before the first answer found is null, so the list stays empty instead of claiming that there
  // is nothing. A failed scan comes back as an empty result and does show the text. The count uses
  // the filtered queues: on a Mac, two queues and no network printer count as 0.
  const isNothingFound = found && !isScanning && queues.length + network.length === 0;
  return (
    <section aria-label={t('settings.printer.found.title')} className="flex flex-col gap-2 py-2.5">
      <div className="flex items-center justify-between">
        <h3 className="text-sm font-medium text-dim">{t('settings.printer.found.title')}</h3>
        <Button variant="ghost" size="xs" disabled={isScanning} onClick={scan}>
          {isScanning ? <LoaderCircle className="motion-safe:animate-spin" /> : <RefreshCw />}
          {t(isScanning ? 'settings.printer.found.scanning' : 'settings.printer.found.rescan')}
        </Button>
      </div>
      {isNothingFound ? (
        <p className="text-sm">{t('settings.printer.found.none')}</p>
      ) : (
        <div className="grid grid-cols-2 gap-2">
          {queues.map(({ name, isDefault }) => (
            <PrinterChoice
              key={name}
              isChosen={printer.transport === 'bridge' && printer.queueName === name}
              note={isDefault && t('settings.printer.found.default')}
              onChoose={() => onChange({ transport: 'bridge', queueName: name })}
            >
              {name}
            </PrinterChoice>
          ))}
          {network.map(({ host, port }) => (
            <PrinterChoice
              key={`${host}:${port}`}
              isChosen={printer.transport === 'network' && printer.host === host && printer.port === port}
              onChoose={() => onChange({ transport: 'network', host, port })}
            >
              {host}:{port}
            </PrinterChoice>
          ))}
        </div>
      )}
      <Hint>{t('settings.printer.found.hint')}</Hint>
    </section>
  );
}

type PrinterChoiceProps = { isChosen: boolean; note?: ReactNode; onChoose: () => void; children: ReactNode };

/**
 * The pressed state both tells screen readers which printer is chosen and switches on the accent
 * styles. A note may be false, as for a queue that isn't the default, and React then draws
 * nothing.
 */
const PrinterChoice = ({ isChosen, note, onChoose, children }: PrinterChoiceProps) => (
  <button
    type="button"
    aria-pressed={isChosen}
    onClick={onChoose}
    className="flex min-h-11 items-center justify-between gap-2 rounded-control border bg-wash px-3.5 py-2 text-left font-medium transition hover:bg-wash-strong aria-pressed:border-accent aria-pressed:bg-accent-wash"
  >
    <span className="min-w-0 wrap-anywhere">{children}</span>
    <span className="text-xs text-dim">{note}</span>
  </button>
);
