/*
 * Draws a QR code for each table, lays the codes out as pages in the document's body and opens the
 * browser's print dialog. The first effect draws the pictures, and setting them starts the second,
 * which prepares the page and prints. `onPrinted` is called when the dialog is done or when
 * drawing yields no pictures.
 */
import './print-codes.css';
import type { TableQrCodesDto } from '@shared/records/table-qr/table-qr';
import { toDataURL } from 'qrcode';
import { useEffect, useState } from 'react';
import { createPortal } from 'react-dom';
import { useTranslation } from 'react-i18next';

const PRINT_QR_PX = 360;
// A code that can't be drawn must not keep the others from being printed.
const DRAWING_MS = 10_000;

// The browser would print its date and the page's address at the edges; pages without margin boxes have none.
const PAGE_STYLE = `@page {
  size: A4 portrait;
  margin: 12mm;
  @top-left { content: ""; } @top-center { content: ""; } @top-right { content: ""; }
  @bottom-left { content: ""; } @bottom-center { content: ""; } @bottom-right { content: ""; }
}`;

/**
 * `onPrinted` and `codes` should keep their identity between renders: the effects depend on them,
 * and a new one starts the drawing again.
 */
type PrintCodesProps = TableQrCodesDto & { onPrinted: () => void };

// Opens the print dialog as soon as every code is drawn.
export function PrintCodes({ restaurantName, codes, onPrinted }: PrintCodesProps) {
  const { t } = useTranslation();
  // Null until all codes are drawn; then in the order of `codes`, as the pages find their picture
  // by index.
  const [pictures, setPictures] = useState<readonly string[] | null>(null);

  useEffect(() => {
    // Set to false by the cleanup, so a drawing that ends after unmounting or for former codes
    // changes nothing.
    let isWanted = true;
    const draw = (url: string) =>
      toDataURL(url, { width: PRINT_QR_PX, margin: 0, errorCorrectionLevel: 'M' });
    // Resolves to null when the time is up, which ends the race but doesn't stop the drawing.
    const tooLate = new Promise<null>((resolve) => setTimeout(resolve, DRAWING_MS, null));
    Promise.race([Promise.all(codes.map(({ url }) => draw(url))), tooLate])
      .catch(() => null)
      .then((drawn) => {
        if (!isWanted) return;
        if (drawn) setPictures(drawn);
        else onPrinted();
      });
    return () => {
      isWanted = false;
    };
  }, [codes, onPrinted]);

  useEffect(() => {
    if (!pictures) return;
    const root = document.documentElement;
    const style = document.createElement('style');
    style.textContent = PAGE_STYLE;
    document.head.append(style);
    root.classList.add('qr-printing');
    window.addEventListener('afterprint', onPrinted, { once: true });
    // Waits for the next frame, so the pages are in the document before the dialog opens.
    const frame = requestAnimationFrame(() => window.print());
    // Undoes all of the above, so the page style and the class don't affect later prints of other
    // screens.
    return () => {
      cancelAnimationFrame(frame);
      window.removeEventListener('afterprint', onPrinted);
      root.classList.remove('qr-printing');
      style.remove();
    };
  }, [pictures, onPrinted]);

  if (!pictures) return null;
  // Placed directly in the body, outside the app's own elements.
  return createPortal(
    <div className="qr-pages">
      {codes.map(({ tableId, tableName }, index) => (
        <section key={tableId}>
          <p className="qr-shop">{restaurantName}</p>
          <img src={pictures[index]} alt="" />
          <p className="qr-table">{tableName}</p>
          <p className="qr-hint">{t('tableQr.codes.printHint')}</p>
        </section>
      ))}
    </div>,
    document.body,
  );
}
