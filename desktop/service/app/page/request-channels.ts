/*
 * Answers the calls the page makes and starts passing the service's pushes on to it. One table
 * maps a channel name to a short function that narrows the arguments and hands them to a service
 * object, whose result or promise becomes the reply. Ids and typed words go through `text`, flags
 * are compared with a literal, and structured arguments go whole to the function that reads them.
 * Settings are converted in both directions, so the page gets what `settingsForPage` returns and
 * not the stored object.
 */
import type { Handlers } from '@bridge/contract';
import { savePngFile } from '@service/app/exports/png-file';
import { exportPdf, exportReport } from '@service/app/exports/report-export';
import type { ServiceObjects } from '@service/app/service-objects';
import { settingsForPage, settingsFromPage } from '@service/app/settings/caller-id-token';
import { receiptIdentity } from '@service/printing/documents/receipt-identity';
import { zReportJobBytes } from '@service/printing/documents/z-report';
import { discoverPrinters } from '@service/printing/printer-discovery';
import type { World } from '@service/world';
import type { ShellWindow } from '@shell/shell';
import { pageCloudCalls } from './page-cloud-calls';
import { PrinterTests } from './printer-tests';
import { forwardPushes } from './push-channels';

/**
 * Counted in UTF-16 units. A longer id is dropped and not cut, since a shortened id could name
 * another line: 64 passes, 65 is left out.
 */
const LINE_ID_MAX = 64;
/**
 * The cut comes after the filter, so unusable entries take no places. Of 600 ids with 150 unusable
 * ones, the other 450 all stay.
 */
const LINE_IDS_MAX = 500;

// Ids and typed words. Anything else becomes a text that matches nothing.
const text = (value: unknown) =>
  typeof value === 'string' || typeof value === 'number' ? String(value) : '';

/**
 * Anything but a list gives an empty list, unlike the line ids below, where it means every line.
 * Duplicates stay: two entries 'receipt' come out as two.
 */
const sanitizePrintDocs = (docs: unknown): 'receipt'[] =>
  Array.isArray(docs) ? docs.filter((doc) => doc === 'receipt') : [];

// Without a list it is every line of the order; an empty list is none.
const sanitizeLineIds = (ids: unknown): string[] | undefined =>
  Array.isArray(ids)
    ? ids.filter((id) => typeof id === 'string' && id.length <= LINE_ID_MAX).slice(0, LINE_IDS_MAX)
    : undefined;

/**
 * A function and not a window, because there may be none at registration. Whoever needs the window
 * asks at the moment of use and must cope with null.
 */
type MainWindow = () => ShellWindow | null;

// The page's way to the service and back, complete before there is a window.
export function registerIpc(world: World, objects: ServiceObjects, getWindow: MainWindow): void {
  world.shell.answerCalls(requestHandlers(world, objects, getWindow));
  forwardPushes(objects, getWindow);
}

// The page isn't trusted: each argument is read by a rule of its own, or by the object that it is handed to.
function requestHandlers(world: World, objects: ServiceObjects, getWindow: MainWindow): Handlers {
  const { shell } = world;
  const { settings, queue, session, client, menu, customers, orders, outbox, updates, feed } = objects;
  // Made once per registration, so the three test channels below share one object.
  const printerTests = new PrinterTests(world, objects);
  const cloudCalls = pageCloudCalls(objects);
  const downloads = { client, dialog: shell };

  return {
    'settings:get': () => settingsForPage(settings.get()),
    'settings:set': (next) => settingsForPage(settings.set(settingsFromPage(next, settings.get()))),

    'print:discover': () => discoverPrinters(world),
    'print:test': (printer) => printerTests.printTestReceipt(printer),
    'print:codepage-test': (printer) => printerTests.printCodepageTest(printer),
    'print:preview': (doc, printer) => printerTests.preview(doc, printer),
    'print:z-report': (report) => {
      // Takes the menu that is already cached and doesn't load one. Without a cached menu
      // `receiptIdentity` is given undefined.
      const { headerLines } = receiptIdentity(menu.getCached()?.restaurant);
      // The report comes from the page as it is. Printer settings and time are read at each call,
      // so a changed printer counts from the next report on.
      const bytes = zReportJobBytes(report, settings.get().printer, headerLines, new Date(world.now()));
      // Without bytes nothing is queued, and that falsy value itself is the page's answer.
      return bytes && queue.enqueue({ docType: 'report', bytes });
    },
    'print:queue:list': () => queue.listJobs(),
    'print:queue:status': () => queue.queueStatus(),
    'print:queue:reprint': (id) => queue.reprint(text(id)),
    'print:queue:clearFailed': () => queue.clearFailed(),

    'session:login': (username, password, remember) =>
      session.login(text(username), text(password), remember !== false),
    'session:signup': (input) => session.signup(input),
    'session:logout': () => session.logout(),
    'session:switch': (restaurantId) => session.switchRestaurant(text(restaurantId)),
    'session:get': () => session.restore(),

    'update:status': () => updates.get(),
    'update:check': () => updates.check(),
    'update:install': () => updates.install(),

    'dispatch:feed-status': () => feed.isConnected(),
    'api:request': (method, path, body, options) => cloudCalls.request(method, path, body, options),
    'menu:get': (refresh) => menu.get(refresh === true),
    'customers:search': async (query) => {
      // The search starts only after this has settled. If it rejects, the page's call fails and
      // nothing is searched.
      await customers.readFirst();
      return customers.search(text(query));
    },

    'orders:create': (request) => cloudCalls.createOrder(request),
    'orders:list-today': () => orders.listToday(),
    'orders:refresh': () => orders.refreshToday(),
    'orders:get': (id) => orders.getOrder(text(id)),
    'orders:print': (orderId, docs) => orders.printDocs(text(orderId), sanitizePrintDocs(docs)),
    'orders:print-kitchen': (orderId, lineIds) =>
      orders.printKitchen(text(orderId), sanitizeLineIds(lineIds)),

    'app:quit': () => shell.quit(),
    'sync:status': () => outbox.status(),
    'sync:retry': () => outbox.retry(),
    'sync:discard': (outboxId) => outbox.discard(text(outboxId)),

    'reports:export-csv': (name, params) => exportReport(downloads, name, params, 'csv'),
    'reports:export': (name, params, format) => exportReport(downloads, name, params, format),
    'reports:export-pdf': (fileStem) => exportPdf({ window: getWindow(), dialog: shell }, fileStem),
    'media:save-png': (request) => savePngFile(shell, request),
  };
}
