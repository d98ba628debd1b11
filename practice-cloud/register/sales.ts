/*
 * Keeps the sale of each bill at the fiscal register and decides which step may follow which. A
 * sale goes from SENT to LOCKED to PAID and may end as VOIDED; from SENT or LOCKED it can also
 * become CANCELLED. The routes let a till send, read and withdraw, and the returned functions play
 * the part of the staff at the device. Each change is stored and announced in one place, with a
 * new object that replaces the bill's previous sale.
 */
import type { OrderDto } from '@shared/domain/orders/order';
import {
  type FiscalSaleDto,
  type FiscalTender,
  fiscalSendInputSchema,
} from '@shared/records/fiscal/fiscal-register';
import { closingTableCharges } from '@shared/records/tables/table-charges';
import type { FastifyRequest } from 'fastify';
import { CloudError } from '../core/cloud-error';
import type { Core } from '../core/core';
import { withTotals } from '../core/order-record';
import { perRestaurant } from '../core/per-restaurant';
import type { Restaurant } from '../core/restaurant';
import { register } from './register';

type OfOrder = { Params: { id: string } };

// The newest sale of each bill.
const sales = perRestaurant(() => new Map<string, FiscalSaleDto>());
/**
 * In these two states a sale occupies the device. PAID, CANCELLED and VOIDED leave it free for
 * another bill.
 */
const isOnDevice = ({ status }: FiscalSaleDto) => status === 'SENT' || status === 'LOCKED';

// Bills at the fiscal cash register. What staff do on the device itself is called by practice runs and tests.
export function openRegisterSales({ app, enter, feed }: Core) {
  // One counter for the whole cloud, not one for each restaurant; the first payment gets receipt
  // 1.
  let receipts = 0;

  // Changes of a sale go through here, so that none is stored without the tills hearing of it. The
  // map holds one sale for each bill, and the older one is dropped.
  function keep(restaurant: Restaurant, sale: FiscalSaleDto): FiscalSaleDto {
    sales(restaurant).set(sale.orderId, sale);
    feed.push(restaurant.id, 'fiscal.changed', { orderId: sale.orderId, status: sale.status });
    return sale;
  }

  // Guards the steps at the device. A bill without a sale fails as well, since undefined equals no
  // status. It throws a plain Error because its callers are practice runs and tests, not requests.
  function saleOf(restaurant: Restaurant, orderId: string, status: FiscalSaleDto['status']): FiscalSaleDto {
    const sale = sales(restaurant).get(orderId);
    if (sale?.status !== status) throw new Error(`The register has no ${status} sale of this bill.`);
    return sale;
  }

  function billOf(request: FastifyRequest<OfOrder>): { restaurant: Restaurant; bill: OrderDto } {
    const { restaurant } = enter(request);
    const bill = restaurant.orders.find(({ id }) => id === request.params.id);
    if (!bill) throw new CloudError(404, 'orders.not_found');
    return { restaurant, bill };
  }

  app.get<OfOrder>('/fiscal/orders/:id', async (request, reply) => {
    const { restaurant, bill } = billOf(request);
    // Written out as JSON by hand, so that a bill without a sale answers with a readable null.
    return reply.type('application/json').send(JSON.stringify(sales(restaurant).get(bill.id) ?? null));
  });

  app.post<OfOrder>('/fiscal/orders/:id/send', async (request) => {
    const { restaurant, bill } = billOf(request);
    // A request without a body is parsed as an empty object.
    const { discountKurus } = fiscalSendInputSchema.parse(request.body ?? {});
    const known = sales(restaurant).get(bill.id);
    if (!register(restaurant).device) throw new CloudError(409, 'fiscal.not_paired');
    if (bill.status === 'COMPLETED' || bill.status === 'CANCELLED') {
      throw new CloudError(409, 'fiscal.order_closed');
    }
    // Only PAID and LOCKED stop a new attempt. A sale that is still SENT is replaced by a new one
    // with its own id and amount, and a cancelled or voided one may be sent again.
    if (known?.status === 'PAID') throw new CloudError(409, 'fiscal.already_paid');
    if (known?.status === 'LOCKED') throw new CloudError(409, 'fiscal.locked');
    // The bill itself is left out, or its own SENT sale would block sending it again.
    const others = [...sales(restaurant).values()].filter(({ orderId }) => orderId !== bill.id);
    if (others.some(isOnDevice)) throw new CloudError(409, 'fiscal.terminal_busy');
    const amountKurus = dueOf(bill, discountKurus);
    // With nothing to pay there is no sale to make, so none is stored.
    if (amountKurus === 0) throw new CloudError(409, 'fiscal.empty_basket');
    return keep(restaurant, {
      id: crypto.randomUUID(),
      orderId: bill.id,
      status: 'SENT',
      amountKurus,
      payments: [],
      receiptNo: null,
      zNo: null,
      createdAt: new Date().toISOString(),
      settledAt: null,
    });
  });

  app.delete<OfOrder>('/fiscal/orders/:id', async (request) => {
    const { restaurant, bill } = billOf(request);
    const sale = sales(restaurant).get(bill.id);
    if (sale?.status === 'LOCKED') throw new CloudError(409, 'fiscal.locked');
    if (sale?.status === 'PAID') throw new CloudError(409, 'fiscal.already_paid');
    // Reached by a bill that was never sent and by one whose sale is already cancelled or voided;
    // both answer 404.
    if (sale?.status !== 'SENT') throw new CloudError(404, 'not_found');
    return keep(restaurant, { ...sale, status: 'CANCELLED' });
  });

  return {
    // From here on the till can neither withdraw the sale nor send the bill again, until the staff
    // pay or give up.
    openBasket: (restaurant: Restaurant, orderId: string) =>
      keep(restaurant, { ...saleOf(restaurant, orderId, 'SENT'), status: 'LOCKED' }),
    pay(restaurant: Restaurant, orderId: string, payments: FiscalTender[]) {
      receipts += 1;
      const settled = { payments, receiptNo: receipts, zNo: 1, settledAt: new Date().toISOString() };
      // The basket has to be open: paying a sale that is only SENT throws in saleOf.
      return keep(restaurant, { ...saleOf(restaurant, orderId, 'LOCKED'), ...settled, status: 'PAID' });
    },
    // Leaves the bill unpaid and the device free, so the bill can be sent once more.
    giveUp: (restaurant: Restaurant, orderId: string) =>
      keep(restaurant, { ...saleOf(restaurant, orderId, 'LOCKED'), status: 'CANCELLED' }),
    // Receipt number, payments and time of settling stay on the voided sale, as only the status is
    // replaced.
    voidReceipt: (restaurant: Restaurant, orderId: string) =>
      keep(restaurant, { ...saleOf(restaurant, orderId, 'PAID'), status: 'VOIDED' }),
  };
}

// The register isn't told that cover and service were left out.
function dueOf(bill: OrderDto, discountKurus: number): number {
  const { surchargeKurus, charges } = closingTableCharges(
    bill.surchargeKurus,
    bill.tableCharges,
    bill.itemsTotalKurus,
    false,
  );
  // The totals are worked out on a copy, so the discount and the reduced charges reach the
  // register but not the order itself.
  return withTotals({ ...bill, discountKurus, surchargeKurus, tableCharges: charges }).grandTotalKurus;
}
