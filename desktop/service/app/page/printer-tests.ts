/*
 * Makes the test prints and previews of the printer settings. Each public method is handed the
 * form as `typed`, from which #printer picks the settings that decide the layout. A print then
 * goes to the queue as a `test` job and gives back its id; a preview turns such bytes into rows
 * and touches neither queue nor printer.
 */
import type { ServiceObjects } from '@service/app/service-objects';
import { sanitizePrinterOverride } from '@service/app/settings/settings-rules';
import { previewEscPos } from '@service/printing/documents/escpos-preview';
import { receiptIdentity } from '@service/printing/documents/receipt-identity';
import { receiptSectionsOf } from '@service/printing/documents/receipt-sections';
import { sampleCustomerReceipt } from '@service/printing/documents/sample-receipt';
import { renderCodepageTest, renderTestReceipt } from '@service/printing/documents/test-prints';
import { createPrinterTransport, triedOnce } from '@service/printing/printer-transports';
import type { World } from '@service/world';
import type { PrintPreview } from '@shared/device/print-preview';

// What staff try in the printer settings. `typed` is the form as it stands there, not saved yet; without one it is the
// saved printer.
export class PrinterTests {
  readonly #world: World;
  readonly #objects: Pick<ServiceObjects, 'settings' | 'queue' | 'menu'>;

  constructor(world: World, objects: Pick<ServiceObjects, 'settings' | 'queue' | 'menu'>) {
    this.#world = world;
    this.#objects = objects;
  }

  printTestReceipt(typed: unknown): string {
    return this.#print(typed, this.#testReceipt(typed));
  }

  printCodepageTest(typed: unknown): string {
    const { cols } = this.#printer(typed);
    return this.#print(typed, renderCodepageTest({ cols, printedAt: this.#now() }));
  }

  preview(doc: unknown, typed: unknown): PrintPreview {
    // Whatever isn't 'receipt' gives the test receipt, unknown values too.
    const bytes = doc === 'receipt' ? this.#sampleReceipt(typed) : this.#testReceipt(typed);
    return previewEscPos(bytes, this.#printer(typed).cols);
  }

  #testReceipt(typed: unknown) {
    const { cols, codepage } = this.#printer(typed);
    return renderTestReceipt({ cols, codepage, printedAt: this.#now() });
  }

  #sampleReceipt(typed: unknown) {
    const restaurant = this.#objects.menu.getCached()?.restaurant;
    // Until a menu has been read, a placeholder stands where the restaurant's name will be.
    const identity = restaurant ? receiptIdentity(restaurant) : { headerLines: ['RESTORAN ADI'] };
    return sampleCustomerReceipt(this.#printer(typed), identity, receiptSectionsOf(restaurant));
  }

  #print(typed: unknown, bytes: Uint8Array): string {
    // Without a form the queue goes by its own printer. With one, the transport is built when the
    // function is called, and tried once, so a wrong address doesn't hold back the receipts behind
    // it.
    const transportOverride =
      typed === undefined
        ? undefined
        : () => triedOnce(createPrinterTransport(this.#printer(typed), this.#world));
    return this.#objects.queue.enqueue({ docType: 'test', bytes, transportOverride });
  }

  #printer(typed: unknown) {
    // Just undefined means the saved printer; null or a broken form goes through the sanitizer.
    return typed === undefined ? this.#objects.settings.get().printer : sanitizePrinterOverride(typed);
  }

  #now() {
    return new Date(this.#world.now());
  }
}
