/*
 * Shows how a receipt or a test print would look with the printer settings as they stand in the
 * form. A change of document or printer asks the bridge for a new preview, and the paper, the hint
 * and the list of commands are drawn from its answer. A new paper width goes up through onChange
 * and comes back as a changed printer, which asks for the next preview.
 */
import { bridge } from '@screens/base/bridge';
import { Hint } from '@screens/kit/hint';
import { Modal } from '@screens/kit/modal';
import { Segmented } from '@screens/kit/segmented';
import { Toolbar } from '@screens/kit/toolbar';
import type { PrintPreview } from '@shared/device/print-preview';
import { useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { PreviewPaper } from './preview-paper';
import type { PrinterFormProps } from './printer-card';

const DOCUMENTS = ['receipt', 'test'] as const;

export function PreviewDialog({ printer, onChange, onClose }: PrinterFormProps & { onClose: () => void }) {
  const { t } = useTranslation();
  const [document, setDocument] = useState<(typeof DOCUMENTS)[number]>('receipt');
  // Null until the first answer: the width switch then reads 48 and no paper is drawn. Later the
  // old preview stays in view until the new one arrives.
  const [preview, setPreview] = useState<PrintPreview | null>(null);

  useEffect(() => {
    // Answers may come out of order. The cleanup drops the earlier request, so a slow receipt
    // can't replace the test print chosen after it.
    let isWanted = true;
    bridge.print.preview(document, printer).then((answer) => isWanted && setPreview(answer));
    return () => {
      isWanted = false;
    };
  }, [document, printer]);

  return (
    <Modal title={t('settings.printer.previewTitle')} onClose={onClose}>
      <Toolbar>
        <Segmented
          label={t('settings.printer.preview')}
          options={DOCUMENTS.map((value) => ({ value, label: t(`settings.printer.previewDoc.${value}`) }))}
          value={document}
          onChange={setDocument}
        />
        <Segmented
          label={t('settings.printer.cols')}
          options={[
            { value: 32, label: t('settings.printer.paper58') },
            { value: 48, label: t('settings.printer.paper80') },
          ]}
          value={preview?.cols === 32 ? 32 : 48}
          onChange={(cols) => onChange({ cols })}
          className="ml-auto"
        />
      </Toolbar>
      {preview && (
        <>
          <Hint>{t('settings.printer.previewHint', { cols: preview.cols })}</Hint>
          <PreviewPaper preview={preview} />
          <details className="text-sm">
            <summary>{t('settings.printer.previewCodes')}</summary>
            <ol className="mt-2 flex flex-col gap-0.5 text-xs text-dim">
              {preview.commands.map((command, index) => (
                <li key={index}>{command}</li>
              ))}
            </ol>
          </details>
        </>
      )}
    </Modal>
  );
}
