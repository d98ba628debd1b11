/*
 * Gathers what staff need to set up a printer: the search, the connection, the paper and the test
 * prints. The card itself keeps only whether the preview is open. The printer belongs to the
 * parent, which merges each change into it and passes the result back down, so the parts below
 * agree with one another. Search results and the followed test job come in through tools.
 */
import { bridge } from '@screens/base/bridge';
import { useErrorText } from '@screens/base/error-text';
import { useSend } from '@screens/base/use-send';
import { Button } from '@screens/kit/button';
import { Field } from '@screens/kit/field';
import { Hint } from '@screens/kit/hint';
import { NumberInput } from '@screens/kit/number-input';
import { Select } from '@screens/kit/select';
import { SettingsCard } from '@screens/kit/settings-card';
import { Toolbar } from '@screens/kit/toolbar';
import type { PrinterSettings } from '@shared/device/device-settings';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import type { SettingsTabProps } from '../tabs/tab-props';
import { FoundPrinters } from './found-printers';
import { PreviewDialog } from './preview-dialog';
import { PrinterConnection } from './printer-connection';
import { TestJobBadge } from './test-job-badge';
import type { PrinterTools } from './use-printer-tools';

/**
 * The contract between the form and its parts. A part sends only the fields it changes and relies
 * on the parent to keep the others, so editing the port leaves the host alone.
 */
export type PrinterFormProps = {
  printer: PrinterSettings;
  onChange: (changes: Partial<PrinterSettings>) => void;
};

type PrinterCardProps = PrinterFormProps & {
  tools: PrinterTools;
  showToast: SettingsTabProps['showToast'];
};

// Tests and previews go by the form as it stands, also before it is saved.
export function PrinterCard({ printer, onChange, tools, showToast }: PrinterCardProps) {
  const { t } = useTranslation();
  const errorText = useErrorText();
  // Failures arrive as a key and are turned into readable text before the toast shows them.
  const { press } = useSend((errorKey) => showToast(errorText(errorKey), 'err'));
  const [isPreviewOpen, setIsPreviewOpen] = useState(false);

  const printTest = () =>
    press('test', async () => {
      // The bridge answers with the id of the queued job. Following it clears the badge of an
      // earlier test first, then looks this id up in the queue. The toast promises no more than
      // queueing; whether the receipt came out shows in the badge.
      tools.followTest(await bridge.print.test(printer));
      showToast(t('settings.printer.testQueued'));
    });

  // This print isn't followed, so the badge goes on showing the last test receipt, if there was
  // one.
  const printCodepageTest = () =>
    press('code page test', async () => {
      await bridge.print.codepageTest(printer);
      showToast(t('settings.printer.codepageTestQueued'));
    });

  return (
    <SettingsCard title={t('settings.printer.title')} description={t('settings.printer.desc')}>
      <FoundPrinters printer={printer} onChange={onChange} tools={tools} />
      <div className="flex flex-col gap-3 py-2.5">
        <PrinterConnection printer={printer} onChange={onChange} />
        <PaperFields printer={printer} onChange={onChange} />
      </div>
      <div className="flex flex-col gap-2 py-2.5">
        <Toolbar>
          <Button variant="outline" size="sm" onClick={() => setIsPreviewOpen(true)}>
            {t('settings.printer.preview')}
          </Button>
          <Button variant="outline" size="sm" onClick={printTest}>
            {t('home.printTest')}
          </Button>
          <Button variant="outline" size="sm" onClick={printCodepageTest}>
            {t('settings.printer.codepageTest')}
          </Button>
        </Toolbar>
        <Hint>{t('settings.printer.testHint')}</Hint>
        {tools.testJob && <TestJobBadge job={tools.testJob} />}
      </div>
      {isPreviewOpen && (
        <PreviewDialog printer={printer} onChange={onChange} onClose={() => setIsPreviewOpen(false)} />
      )}
    </SettingsCard>
  );
}

/**
 * A select deals in strings, so the column count is turned into text and back: '32' gives 32,
 * anything else 48. When the code page field gives no number, 0 is used, so the setting always
 * stays a number.
 */
function PaperFields({ printer, onChange }: PrinterFormProps) {
  const { t } = useTranslation();
  return (
    <div className="grid grid-cols-2 gap-3">
      <Field label={t('settings.printer.cols')}>
        <Select
          size="sm"
          value={String(printer.cols)}
          onChange={(cols) => onChange({ cols: cols === '32' ? 32 : 48 })}
        >
          <option value="32">{t('settings.printer.cols32')}</option>
          <option value="48">{t('settings.printer.cols48')}</option>
        </Select>
      </Field>
      <Field label={t('settings.printer.codepage')}>
        <NumberInput
          size="sm"
          value={printer.codepage}
          onChange={(codepage) => onChange({ codepage: codepage ?? 0 })}
        />
      </Field>
    </div>
  );
}
