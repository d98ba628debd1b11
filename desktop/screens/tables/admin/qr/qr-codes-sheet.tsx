/*
 * Shows the QR codes of the tables in a modal, where staff can save one as a PNG, renew one or
 * print the whole set. The codes come from useCloudRead, and a sorted copy of them feeds both the
 * grid and PrintCodes. Renewing takes two steps: the icon puts a code into `renewed`, which opens
 * the confirm dialog, and confirming posts the rotation. The answer is then swapped into the data
 * already read, so the grid changes without another read. Toasts go through the caller's
 * functions.
 */
import { tableQrFileName } from '@core/png-file-names';
import { useCloudRead } from '@screens/base/cloud-read';
import { sendCloud } from '@screens/base/cloud-send';
import { useErrorText } from '@screens/base/error-text';
import { savePng } from '@screens/base/save-png';
import { useSend } from '@screens/base/use-send';
import { Button } from '@screens/kit/button';
import { classes } from '@screens/kit/classes';
import { ConfirmModal } from '@screens/kit/confirm-modal';
import { IconButton } from '@screens/kit/icon-button';
import { ListStates } from '@screens/kit/list-states';
import { ActionRow, Modal } from '@screens/kit/modal';
import { QrImage } from '@screens/kit/qr-image';
import type { Press } from '@screens/kit/use-press';
import {
  type TableQrCodeDto,
  tableQrCodeDtoSchema,
  tableQrCodesDtoSchema,
} from '@shared/records/table-qr/table-qr';
import { Download, RefreshCw } from 'lucide-react';
import { useCallback, useMemo, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { PrintCodes } from './print-codes';
import { drawTableQrCard } from './table-qr-card';

/**
 * The code's size on screen; the saved PNG is drawn apart from it, at TABLE_QR_PNG_SIZE.
 */
const SCREEN_QR_PX = 136;
const TABLE_QR_PNG_SIZE = 1024;

/**
 * With `numeric`, digits compare as numbers, so "Masa 2" comes before "Masa 10"; plain text order
 * would put "Masa 10" first.
 */
const { compare } = new Intl.Collator('tr', { numeric: true });
/**
 * Equal area names compare as 0, which is falsy, so the table name then decides.
 */
const byPlace = (a: TableQrCodeDto, b: TableQrCodeDto) =>
  compare(a.areaName, b.areaName) || compare(a.tableName, b.tableName);

type QrCodesSheetProps = Pick<Press, 'showToast' | 'showError'> & { onClose: () => void };

// The code of every table, to print and to put on it.
export function QrCodesSheet({ showToast, showError, onClose }: QrCodesSheetProps) {
  const { t } = useTranslation();
  const errorText = useErrorText();
  const { data, errorKey, replace, refresh } = useCloudRead('/table-qr/codes', tableQrCodesDtoSchema);
  const { send, isBusy } = useSend(showError);
  // The code whose renewal is being asked about; null keeps the dialog closed.
  const [renewed, setRenewed] = useState<TableQrCodeDto | null>(null);
  const [isPrinting, setIsPrinting] = useState(false);
  // Kept the same across renders, so PrintCodes gets a stable onPrinted even when this sheet
  // renders again while printing.
  const endPrinting = useCallback(() => setIsPrinting(false), []);
  // toSorted returns a new array and leaves the read data in its own order. While there is no data
  // this stays empty too, and the print button is disabled.
  const sorted = useMemo(() => data && { ...data, codes: data.codes.toSorted(byPlace) }, [data]);

  async function save({ url, tableName: table }: TableQrCodeDto) {
    const texts = { shop: data?.restaurantName ?? '', table, hint: t('tableQr.codes.printHint') };
    // A rejection from drawing and one from saving both end up as 'failed', so save() itself does
    // not reject for either of them.
    const outcome = await drawTableQrCard(url, texts, TABLE_QR_PNG_SIZE)
      .then((card) => savePng(card, tableQrFileName(table)))
      .catch(() => ({ kind: 'failed' as const }));
    // Just these two outcomes are reported; an outcome of another kind ends without a toast.
    if (outcome.kind === 'saved') showToast(t('tableQr.codes.saved', { file: outcome.file }));
    if (outcome.kind === 'failed') showToast(t('tableQr.codes.saveFailed'), 'err');
  }

  async function renew(code: TableQrCodeDto) {
    const { tableId, tableName: table } = code;
    // The id is encoded so that it stays one segment of the path whatever characters it holds.
    const path = `/table-qr/tables/${encodeURIComponent(tableId)}/rotate`;
    // The key 'renew' is the one isBusy reads for the dialog's pending state. Without an answer
    // the function ends in a refresh, and the dialog stays open because setRenewed is not reached.
    const answer = await send('renew', () => sendCloud('POST', path, undefined, tableQrCodeDtoSchema));
    // It may have been renewed all the same, and the old code opens nothing then.
    if (!answer) return refresh();
    // Replaces the one entry with the same tableId and builds a new object, which makes the memo
    // above sort again.
    if (data) {
      replace({ ...data, codes: data.codes.map((each) => (each.tableId === tableId ? answer.data : each)) });
    }
    showToast(t('tableQr.codes.rotated', { table }));
    // By now staff may be asked about another one.
    setRenewed((current) => (current === code ? null : current));
  }

  return (
    <Modal wide fixed title={t('tableQr.codes.title')} onClose={onClose}>
      <ListStates
        list={sorted?.codes ?? null}
        error={errorKey && errorText(errorKey)}
        empty={t('tables.empty')}
      >
        {(codes) => (
          <ul className="grid grid-cols-[repeat(auto-fill,minmax(200px,1fr))] gap-3">
            {codes.map((code) => (
              <li
                key={code.tableId}
                className={classes(
                  'flex flex-col items-center gap-2 rounded-card border p-3',
                  !code.active && 'opacity-50',
                )}
              >
                <div className="flex w-full justify-between">
                  <IconButton
                    label={t('tableQr.codes.download', { table: code.tableName })}
                    onClick={() => save(code)}
                  >
                    <Download />
                  </IconButton>
                  <IconButton label={t('tableQr.codes.rotate')} onClick={() => setRenewed(code)}>
                    <RefreshCw />
                  </IconButton>
                </div>
                <QrImage
                  value={code.url}
                  size={SCREEN_QR_PX}
                  className="box-content rounded-control bg-on-fill p-2"
                />
                <p className="max-w-full truncate text-lg font-semibold">{code.tableName}</p>
                <p className="max-w-full truncate text-sm text-dim">{code.areaName}</p>
              </li>
            ))}
          </ul>
        )}
      </ListStates>
      <ActionRow>
        <Button disabled={!sorted?.codes.length || isPrinting} onClick={() => setIsPrinting(true)}>
          {t('tableQr.codes.print')}
        </Button>
      </ActionRow>
      {renewed && (
        <ConfirmModal
          layered
          title={t('tableQr.codes.rotateTitle', { table: renewed.tableName })}
          message={t('tableQr.codes.rotateMessage')}
          confirmLabel={t('tableQr.codes.rotate')}
          danger
          pending={isBusy('renew')}
          onClose={() => setRenewed(null)}
          onConfirm={() => renew(renewed)}
        />
      )}
      {isPrinting && sorted && <PrintCodes {...sorted} onPrinted={endPrinting} />}
    </Modal>
  );
}
