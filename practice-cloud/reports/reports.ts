/*
 * Serves the reports over HTTP, on screen and as files. Both kinds of route first turn the request
 * into one Asked, with the restaurant, the user, the period and the orders within it, and hand
 * that to the report found by name. A report joins in through the REPORTS table: its answer gets a
 * route of its own, while its file is looked up when asked for. Reports such as the heatmap, which
 * has no file, answer a file request with 404.
 */
import { reportQuerySchema } from '@shared/records/reports/report-period';
import type { FastifyRequest } from 'fastify';
import { CloudError } from '../core/cloud-error';
import type { Core } from '../core/core';
import { askedPeriod, isIn } from '../core/periods';
import { courierDeliveryReport, courierPerformanceReport } from '../courier-performance/courier-performance';
import { branchReport } from './branches';
import { callReport } from './calls';
import { cancellationReport } from './cancellations';
import { channelReport } from './channels';
import { courierReport } from './couriers';
import { customerReport } from './customers';
import { deliveryHeatReport } from './delivery-heat';
import { heatmapReport, hourlyReport } from './hourly';
import { paymentReport } from './payments';
import { productReport } from './products';
import type { Asked, Report } from './report';
import { sellMuch } from './sell-much';
import { toCsv, toXlsx } from './spreadsheet';
import { hourlyComparisonReport, overviewReport } from './summary';
import { tableReport } from './tables';
import { daySummaryReport, zReport } from './z-report';

// Each is GET /reports/NAME on screen and NAME.csv or NAME.xlsx as a file, as far as it has them.
const REPORTS: Readonly<Record<string, Report>> = {
  branches: branchReport,
  calls: callReport,
  cancellations: cancellationReport,
  'channel-summary': channelReport,
  'courier-deliveries': courierDeliveryReport,
  'courier-performance': courierPerformanceReport,
  couriers: courierReport,
  customers: customerReport,
  'day-summary': daySummaryReport,
  'delivery-heat': deliveryHeatReport,
  heatmap: heatmapReport,
  hourly: hourlyReport,
  'hourly-comparison': hourlyComparisonReport,
  overview: overviewReport,
  payments: paymentReport,
  products: productReport,
  tables: tableReport,
  'top-products': productReport,
  'z-report': zReport,
};

const XLSX_TYPE = 'application/vnd.openxmlformats-officedocument.spreadsheetml.sheet';

export function openReports(core: Core) {
  const { app, enter } = core;

  // A query that does not fit the schema throws here, before a report runs.
  function asked(request: FastifyRequest): Asked {
    const { restaurant, user } = enter(request);
    const range = askedPeriod(reportQuerySchema.parse(request.query));
    // The query goes on unparsed, so that a report can read settings of its own, as the product
    // report does with limit.
    const query = request.query as Asked['query'];
    // The filter makes a new list, but the orders in it are the restaurant's own objects, so
    // reports must not change them.
    return { core, restaurant, user, range, query, orders: restaurant.orders.filter(isIn(range)) };
  }

  for (const [name, { answer }] of Object.entries(REPORTS)) {
    if (answer) app.get(`/reports/${name}`, async (request) => answer(asked(request)));
  }

  // Fastify prefers a fixed path to one with a parameter, so /reports/products reaches the screen
  // route above and products.csv comes here.
  app.get<{ Params: { file: string } }>('/reports/:file', async (request, reply) => {
    const period = asked(request);
    // "products.csv" gives products and csv. A name without a dot has no format, and in "a.b.csv"
    // the format would be b; both end in 404.
    const [name = '', format] = request.params.file.split('.');
    // Own keys only, so that a name such as "constructor" is not found on the prototype.
    const file = Object.hasOwn(REPORTS, name) ? REPORTS[name]?.file : undefined;
    if (!file || (format !== 'csv' && format !== 'xlsx')) throw new CloudError(404, 'not_found');
    if (format === 'csv') return reply.type('text/csv; charset=utf-8').send(toCsv(file(period)));
    // The check above leaves xlsx as the one remaining format.
    return reply.type(XLSX_TYPE).send(toXlsx(file(period)));
  });

  return { sellMuch };
}
