import { renderCustomerReceipt } from '@service/printing/documents/customer-receipt';
import { EscPosBuilder } from '@service/printing/documents/escpos-builder';
import { receiptIdentity } from '@service/printing/documents/receipt-identity';
import { applyReceiptSections, receiptSectionsOf } from '@service/printing/documents/receipt-sections';
import type { KitchenTickets } from '@service/printing/kitchen-tickets';
import type { PrintQueue } from '@service/printing/print-queue';
import type { PrinterSettings } from '@shared/device/device-settings';
import type { OrderDto } from '@shared/domain/orders/order';
import type { PrintDoc } from '@shared/records/printing/print-requests';
import type { LocalOrdersStore } from './local-orders';
import type { MenuCache } from './menu-cache';
import type { OrderPricingCache } from './order-pricing-cache';
import { orderReceipt } from './order-receipt';

// In plain letters, which every code page has.
const OFFLINE_MARKER_TEXT = 'CEVRIMDISI - GECICI NO';

export type PrintChoice = { receipt: boolean };

export type OrderDocumentsParts = {
  localOrders: LocalOrdersStore;
  menu: MenuCache;
  kitchenTickets: Pick<KitchenTickets, 'print' | 'printRound'>;
  pricing: OrderPricingCache;
  queue: Pick<PrintQueue, 'enqueue'>;
  getPrinterSettings: () => PrinterSettings;
};

// Which paper an order gets. It is finished here; when and where it prints is the queue's business.
export class OrderDocuments {
  readonly #parts: OrderDocumentsParts;

  constructor(parts: OrderDocumentsParts) {
    this.#parts = parts;
  }

  // For an order that is stored, or is being stored in the same transaction: paper that fails never costs the order.
  printOrderSafely(order: OrderDto, print: PrintChoice, provisional: boolean): void {
    if (!print.receipt) return;
    try {
      this.#enqueueReceipt(order, provisional);
      // Tables send their rounds to the kitchen one by one.
      if (order.channel !== 'TABLE') this.#parts.kitchenTickets.print(order);
    } catch (error) {
      console.error(`[orders] print enqueue failed for persisted order ${order.id}`, error);
    }
  }

  async printDocs(orderId: string, docs: readonly PrintDoc[]): Promise<string[]> {
    const { localOrders, pricing } = this.#parts;
    const receipts = docs.filter((doc) => doc === 'receipt');
    const asked = localOrders.get(orderId);
    if (!asked || receipts.length === 0) return [];
    if (asked.order.channel === 'WHATSAPP') await pricing.ensure(orderId);
    // It may have changed meanwhile.
    const { order, syncState } = localOrders.get(orderId) ?? asked;
    return receipts.map(() => this.#enqueueReceipt(order, syncState !== 'synced'));
  }

  // Without line ids it is the whole order. Fails when one of the lines is there no more: another till may just have merged or
  // split the bill, and whoever asks looks for it anew.
  async printKitchen(orderId: string, lineIds?: readonly string[]): Promise<string[]> {
    const local = this.#parts.localOrders.get(orderId);
    const held = new Set(local?.order.items.map(({ id }) => id));
    if (lineIds?.some((id) => !held.has(id))) throw new Error(`not all lines are on order ${orderId}`);
    return local ? this.#parts.kitchenTickets.printRound(local.order, lineIds) : [];
  }

  #enqueueReceipt(order: OrderDto, provisional: boolean): string {
    const { menu, pricing, queue, getPrinterSettings } = this.#parts;
    const printer = getPrinterSettings();
    const restaurant = menu.getCached()?.restaurant;
    const receipt = orderReceipt(order, printer, receiptIdentity(restaurant), pricing.get(order.id));
    const document = renderCustomerReceipt(applyReceiptSections(receipt, receiptSectionsOf(restaurant)));
    const bytes = provisional ? Buffer.concat([offlineMarker(printer), document]) : document;
    return queue.enqueue({ docType: 'receipt', bytes, orderId: order.id });
  }
}

// The customer's and the courier's number may still change: it is this computer's own until the cloud has the order.
const offlineMarker = ({ cols, codepage }: PrinterSettings) =>
  new EscPosBuilder({ cols, codepage })
    .initialize()
    .selectCodepage()
    .align('center')
    .bold(true)
    .line(OFFLINE_MARKER_TEXT)
    .bold(false)
    .align('left')
    .build();
