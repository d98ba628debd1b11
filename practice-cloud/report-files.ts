/*
 * Serves reports as CSV or XLSX downloads. A request names a report and a format; the handler
 * narrows the restaurant's orders and calls to the asked period, splits the orders into closed and
 * cancelled, and hands them to a table builder looked up by report name. Builders return plain
 * rows with the heading first, which are then encoded for the format. Amounts stay in kurus
 * through the summing and turn into lira only as a row is built.
 */
import type { CallLogRow } from '@shared/domain/calls/calls';
import type { OrderDto } from '@shared/domain/orders/order';
import { istanbulBusinessDate, istanbulClock } from '@shared/domain/time/istanbul';
import {
  FULFILMENT_TYPE_LABELS_TR,
  ORDER_CHANNEL_LABELS_TR,
  PAYMENT_METHOD_LABELS_TR,
} from '@shared/domain/vocabulary/labels-tr';
import { reportQuerySchema } from '@shared/records/reports/report-period';
import type { Calls } from './calls';
import { CloudError } from './cloud-error';
import type { CloudServer } from './cloud-server';
import { groupBy } from './group-by';
import { isCancelled, isClosed } from './order-record';
import { askedPeriod, isIn } from './report-periods';
import { channelGroupOf, sumOf } from './reports';
import type { Restaurants } from './restaurants';
import { type Table, toCsv, toXlsx } from './spreadsheet';

/**
 * What a table builder gets to work with. Closed and cancelled orders come apart, so builders add
 * up `orders` without looking at the status.
 */
type Sold = { orders: OrderDto[]; cancelled: OrderDto[]; calls: CallLogRow[]; restaurantName: string };

/**
 * 12550 kurus become 125.5. Convert after summing, so that the additions run on whole kurus and
 * not on fractions.
 */
const lira = (kurus: number) => kurus / 100;

// A row for each key; what has none belongs to no row.
const totals =
  (heading: string, keyOf: (order: OrderDto) => string | null) =>
  ({ orders }: Pick<Sold, 'orders'>): Table => [
    [heading, 'Sipariş', 'Tutar'],
    ...[...groupBy(orders, keyOf)].flatMap(([key, group]) =>
      key === null ? [] : [[key, group.length, lira(sumOf(group, 'grandTotalKurus'))]],
    ),
  ];

/**
 * Sorts by the first column as text, so keys must be of equal width to sort as numbers do: '09'
 * stands before '10', but '9' would stand after it.
 */
const inOrder =
  (table: (sold: Sold) => Table) =>
  (sold: Sold): Table => {
    // The heading comes off before the sort, or it would be sorted in among the rows.
    const [heading = [], ...rows] = table(sold);
    return [heading, ...rows.sort(([a], [b]) => String(a).localeCompare(String(b)))];
  };

/**
 * Lines are joined by product name alone: 2 and 3 pieces under one name make a single row of 5,
 * whichever orders they came from.
 */
const products = ({ orders }: Sold): Table => {
  const lines = groupBy(
    orders.flatMap(({ items }) => items),
    ({ productName }) => productName,
  );
  const rows = [...lines].map(([name, group]) => ({
    name,
    qty: group.reduce((sum, { qty }) => sum + qty, 0),
    kurus: group.reduce((sum, { lineTotalKurus }) => sum + lineTotalKurus, 0),
  }));
  rows.sort((a, b) => b.qty - a.qty);
  return [['Ürün', 'Adet', 'Tutar'], ...rows.map(({ name, qty, kurus }) => [name, qty, lira(kurus)])];
};

/**
 * Unlike `totals`, an order without the detail keeps its row and gets an empty cell, so that the
 * list stays complete and four columns wide.
 */
const eachOrder =
  (heading: string, detailOf: (order: OrderDto) => string | null) =>
  (orders: readonly OrderDto[]): Table => [
    ['Gün', 'No', heading, 'Tutar'],
    ...orders.map((order) => [
      order.orderDate,
      order.dailyNumber,
      detailOf(order) ?? '',
      lira(order.grandTotalKurus),
    ]),
  ];

/**
 * Calls carry only an instant, while orders bring their own `orderDate`. This gives calls a day to
 * be grouped and filtered by.
 */
const dayOf = (instant: string) => istanbulBusinessDate(new Date(instant));

const callsByDay = ({ calls }: Sold): Table => [
  ['Gün', 'Arama', 'Cevapsız'],
  ...[...groupBy(calls, ({ calledAt }) => dayOf(calledAt))].map(([day, group]) => [
    day,
    group.length,
    group.filter(({ outcome }) => outcome === 'MISSED').length,
  ]),
];

/**
 * 545 minutes on the clock floor to hour 9 and are padded to '09', which the text sort of
 * `inOrder` relies on.
 */
const hourOf = ({ createdAt }: OrderDto) =>
  String(Math.floor(istanbulClock(new Date(createdAt)).minutes / 60)).padStart(2, '0');

/**
 * The keys are the report names accepted in the address. Where a key function yields null, as for
 * an order without a table or courier, the order is left out, so such a table may add up to less
 * than the turnover.
 */
const TABLES: Readonly<Record<string, (sold: Sold) => Table>> = {
  overview: totals('Servis tipi', ({ fulfilmentType }) => FULFILMENT_TYPE_LABELS_TR[fulfilmentType]),
  'day-summary': totals('Gün', ({ orderDate }) => orderDate),
  'top-products': products,
  products,
  hourly: inOrder(totals('Saat', hourOf)),
  payments: totals('Ödeme', ({ paymentMethod }) => PAYMENT_METHOD_LABELS_TR[paymentMethod]),
  'channel-summary': totals('Kanal', ({ channel }) => ORDER_CHANNEL_LABELS_TR[channel]),
  tables: totals('Masa', ({ tableName }) => tableName),
  couriers: totals('Kurye', ({ courierName }) => courierName),
  'courier-performance': totals('Kurye', ({ courierName }) => courierName),
  customers: totals('Müşteri', ({ customerId, customerName }) => customerId && customerName),
  'delivery-heat': totals('İlçe', ({ addressDistrict }) => addressDistrict),
  // A constant key puts the closed orders of the restaurant into one row.
  branches: ({ orders, restaurantName }) => totals('Şube', () => restaurantName)({ orders }),
  'courier-deliveries': ({ orders }) =>
    eachOrder('Kurye', ({ courierName }) => courierName)(orders.filter(({ courierId }) => courierId)),
  // The one table built from the cancelled orders.
  cancellations: ({ cancelled }) => eachOrder('Neden', ({ cancelReason }) => cancelReason)(cancelled),
  calls: callsByDay,
};

const XLSX_TYPE = 'application/vnd.openxmlformats-officedocument.spreadsheetml.sheet';

export function openReportFiles({ app }: CloudServer, { enter }: Restaurants, calls: Calls) {
  type Asked = { Params: { file: string }; Querystring: { scope?: string } };

  app.get<Asked>('/reports/:file', async (request, reply) => {
    const { restaurant } = enter(request);
    const [name = '', format] = request.params.file.split('.');
    // Only own keys count: a name such as 'constructor' would otherwise find something inherited
    // from Object.
    const table = Object.hasOwn(TABLES, name) ? TABLES[name] : undefined;
    if (!table || (format !== 'csv' && format !== 'xlsx')) throw new CloudError(404, 'not_found');

    const isAskedFor = isIn(askedPeriod(reportQuerySchema.parse(request.query)));
    // 'phone' is matched as 'PHONE' against the channel group. Without a scope no order is held
    // back, and a scope that names no group leaves none. Calls are not narrowed by it.
    const scope = request.query.scope?.toUpperCase();
    const orders = restaurant.orders.filter(
      (order) => isAskedFor(order) && (!scope || channelGroupOf(order.channel) === scope),
    );
    // The period test reads an order's `createdAt` and `orderDate`, so each call is dressed up
    // with those two fields before it is tested.
    const rows = table({
      orders: orders.filter(isClosed),
      cancelled: orders.filter(isCancelled),
      calls: calls
        .of(restaurant)
        .filter(({ calledAt }) => isAskedFor({ createdAt: calledAt, orderDate: dayOf(calledAt) })),
      restaurantName: restaurant.profile.name,
    });
    if (format === 'csv') return reply.type('text/csv; charset=utf-8').send(toCsv(rows));
    return reply.type(XLSX_TYPE).send(toXlsx(rows));
  });
}
