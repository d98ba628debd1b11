/*
 * Ties every channel between the page and the service to its types: what a request takes and
 * answers, and what is pushed unasked. `Requests` and `Pushes` hold the signatures; `members` maps
 * the page's names to channel strings and is all that is left of this at run time. page.ts walks
 * `members` to build the page's object, `Dazazedere` derives that object's type from the same
 * table, and `Handlers` turns `Requests` round for the side that answers. A new channel needs its
 * signature in `Requests` or `Pushes` and a name in `members`; the derived types then follow.
 */
import type { DeviceSettings, PrinterSettings } from '@shared/device/device-settings';
import type { FoundPrinters } from '@shared/device/found-printers';
import type { LocalOrder } from '@shared/device/local-order';
import type { CreateOrderOutcome, CreateOrderRequest } from '@shared/device/order-creation';
import type { PrintJob, PrintQueueSummary, StationJob } from '@shared/device/print-jobs';
import type { PrintPreview } from '@shared/device/print-preview';
import type { SavedFile } from '@shared/device/saved-file';
import type { ServerResult } from '@shared/device/server-result';
import type { LoginOutcome, SessionUser, SignupOutcome, SwitchOutcome } from '@shared/device/session';
import type { SyncStatus } from '@shared/device/sync-status';
import type { UpdateStatus } from '@shared/device/update-status';
import type { CallUpdatedPush, IncomingCallPush } from '@shared/domain/calls/calls';
import type { CustomerDto } from '@shared/domain/customers/customer';
import type { MenuSnapshot } from '@shared/domain/menu/menu-snapshot';
import type { OrderDto } from '@shared/domain/orders/order';
import type { BranchChangedPush, KitchenReadyPush } from '@shared/domain/push/payloads';
import type { ReservationsChangedPush } from '@shared/domain/reservations/reservation';
import type { SignupInput } from '@shared/records/accounts/sign-up';
import type { FiscalChangedPush } from '@shared/records/fiscal/fiscal-register';
import type { IntegrationAlert } from '@shared/records/integrations/integration-events';
import type { ZReport } from '@shared/records/reports/z-report';
import type { TableRequestPush } from '@shared/records/table-qr/table-requests';
import type { WhatsAppAccountDto } from '@shared/records/whatsapp/account';
import type { WhatsAppConversationPush } from '@shared/records/whatsapp/conversations';
import type { WhatsAppMessagePush } from '@shared/records/whatsapp/messages';

/**
 * The verbs that `api:request` takes. They bind only callers that are compiled against this type:
 * `Handlers` passes the method on as `unknown`, so a handler has to narrow it before use.
 */
export type HttpMethod = 'GET' | 'POST' | 'PATCH' | 'PUT' | 'DELETE';

/**
 * Shared by `reports:export-csv` and `reports:export`; `reports:export-pdf` takes a file stem
 * instead. Every field may be left out, so `{}` is valid, and nothing in the type keeps `from`
 * before `to`.
 */
export type ReportParams = {
  from?: string;
  to?: string;
  fromTime?: string;
  toTime?: string;
  /**
   * Left out, it is neither of the two, so whoever reads it has three cases to tell apart.
   */
  scope?: 'platform' | 'phone';
};

// Each request channel with its arguments and its answer.
export type Requests = {
  'settings:get': () => DeviceSettings;
  'settings:set': (next: DeviceSettings) => DeviceSettings;
  'print:discover': () => FoundPrinters;
  // Without a printer, the saved one.
  'print:test': (printer?: PrinterSettings) => string;
  'print:codepage-test': (printer?: PrinterSettings) => string;
  'print:preview': (doc: 'receipt' | 'test', printer?: PrinterSettings) => PrintPreview;
  'print:z-report': (report: ZReport) => string | null;
  'print:queue:list': () => PrintJob[];
  'print:queue:status': () => PrintQueueSummary;
  'print:queue:reprint': (id: string) => boolean;
  'print:queue:clearFailed': () => number;
  'dispatch:feed-status': () => boolean;
  'update:status': () => UpdateStatus;
  'update:check': () => UpdateStatus;
  'update:install': () => UpdateStatus;
  'session:login': (username: string, password: string, remember?: boolean) => LoginOutcome;
  'session:signup': (input: SignupInput) => SignupOutcome;
  'session:logout': () => void;
  'session:switch': (restaurantId: string) => SwitchOutcome;
  'session:get': () => SessionUser | null;
  'api:request': (
    method: HttpMethod,
    path: string,
    body?: unknown,
    options?: { restaurantId?: string },
  ) => ServerResult;
  'menu:get': (refresh?: boolean) => MenuSnapshot | null;
  'customers:search': (q: string) => CustomerDto[];
  'orders:create': (request: CreateOrderRequest) => CreateOrderOutcome;
  'orders:list-today': () => LocalOrder[];
  'orders:refresh': () => void;
  'orders:get': (id: string) => LocalOrder | null;
  'orders:print': (orderId: string, docs: 'receipt'[]) => string[];
  // Without a list of lines, every line of the order.
  'orders:print-kitchen': (orderId: string, lineIds?: string[]) => string[];
  'app:quit': () => void;
  'sync:status': () => SyncStatus;
  'sync:retry': () => void;
  'sync:discard': (outboxId: string) => void;
  'reports:export-csv': (name: string, params: ReportParams) => SavedFile;
  'reports:export': (name: string, params: ReportParams, format: 'csv' | 'xlsx') => SavedFile;
  'reports:export-pdf': (fileStem: string) => SavedFile;
  'media:save-png': (request: { dataUrl: string; suggestedName: string }) => SavedFile;
};

// Each push channel with its payload; `undefined` where it has none.
export type Pushes = {
  'print:queue:changed': PrintQueueSummary;
  'print:station': StationJob;
  // Positions and staff alerts pass unchecked: the screens check them.
  'dispatch:courier-location': unknown;
  'dispatch:changed': undefined;
  'dispatch:staff-alert': unknown;
  'dispatch:feed-status': boolean;
  'callerid:incoming': IncomingCallPush;
  'callerid:updated': CallUpdatedPush;
  'update:changed': UpdateStatus;
  'session:changed': SessionUser | null;
  'menu:changed': undefined;
  'orders:changed': undefined;
  'orders:branch-changed': BranchChangedPush;
  'orders:fiscal-changed': FiscalChangedPush;
  'orders:reservations-changed': ReservationsChangedPush;
  'orders:table-request': TableRequestPush;
  'orders:kitchen-ready': KitchenReadyPush;
  'sync:changed': SyncStatus;
  'integration:alert': IntegrationAlert;
  'platform:incoming': OrderDto;
  'platform:cancelled': OrderDto;
  'whatsapp:message': WhatsAppMessagePush;
  'whatsapp:conversation': WhatsAppConversationPush;
  'whatsapp:account': WhatsAppAccountDto;
};

// The object that the page sees: a member named on… subscribes, every other one asks.
export const members = {
  settings: { get: 'settings:get', set: 'settings:set' },
  print: {
    discover: 'print:discover',
    test: 'print:test',
    codepageTest: 'print:codepage-test',
    preview: 'print:preview',
    zReport: 'print:z-report',
    queueList: 'print:queue:list',
    queueStatus: 'print:queue:status',
    reprint: 'print:queue:reprint',
    clearFailed: 'print:queue:clearFailed',
    onQueueChanged: 'print:queue:changed',
    onStationJob: 'print:station',
  },
  dispatch: {
    onCourierLocation: 'dispatch:courier-location',
    onChanged: 'dispatch:changed',
    onStaffAlert: 'dispatch:staff-alert',
    onFeedStatus: 'dispatch:feed-status',
    feedStatus: 'dispatch:feed-status',
  },
  callerId: { onIncomingCall: 'callerid:incoming', onCallUpdated: 'callerid:updated' },
  update: {
    status: 'update:status',
    check: 'update:check',
    install: 'update:install',
    onChanged: 'update:changed',
  },
  session: {
    login: 'session:login',
    signup: 'session:signup',
    logout: 'session:logout',
    switchRestaurant: 'session:switch',
    get: 'session:get',
    onChanged: 'session:changed',
  },
  api: { request: 'api:request' },
  menu: { get: 'menu:get', onChanged: 'menu:changed' },
  customers: { search: 'customers:search' },
  orders: {
    create: 'orders:create',
    listToday: 'orders:list-today',
    refresh: 'orders:refresh',
    get: 'orders:get',
    printDocs: 'orders:print',
    printKitchen: 'orders:print-kitchen',
    onChanged: 'orders:changed',
    onBranchChanged: 'orders:branch-changed',
    onFiscalChanged: 'orders:fiscal-changed',
    onReservationsChanged: 'orders:reservations-changed',
    onTableRequest: 'orders:table-request',
    onKitchenReady: 'orders:kitchen-ready',
  },
  app: { quit: 'app:quit' },
  sync: { status: 'sync:status', retry: 'sync:retry', discard: 'sync:discard', onChanged: 'sync:changed' },
  reports: {
    exportCsv: 'reports:export-csv',
    exportReport: 'reports:export',
    exportPdf: 'reports:export-pdf',
  },
  integrations: {
    onAlert: 'integration:alert',
    onIncoming: 'platform:incoming',
    onCancelled: 'platform:cancelled',
  },
  media: { savePng: 'media:save-png' },
  whatsapp: {
    onMessage: 'whatsapp:message',
    onConversation: 'whatsapp:conversation',
    onAccount: 'whatsapp:account',
  },
} as const satisfies Record<string, Record<string, keyof Requests | keyof Pushes>>;

/**
 * Turns a signature from `Requests` into what the page calls: the same arguments, with the answer
 * in a promise, as it comes back over the line. `() => DeviceSettings` becomes `() =>
 * Promise<DeviceSettings>`. The constraint says `never` because parameters are compared the other
 * way round: under strict function types, `unknown[]` would refuse a signature such as `(id:
 * string) => boolean`.
 */
type Ask<Call extends (...args: never) => unknown> = (...args: Parameters<Call>) => Promise<ReturnType<Call>>;
/**
 * Subscribing gives back the function that ends this one subscription. Where the payload is
 * `undefined`, a callback without parameters fits as well.
 */
type Subscribe<Payload> = (callback: (payload: Payload) => void) => () => void;
/**
 * The name picks the side, then the channel must belong there. `onFeedStatus` and `feedStatus`
 * share `dispatch:feed-status`, which is in both tables: the first becomes a subscription to a
 * boolean, the second a question answered with one. A capital has to follow `on`, so `online`
 * would be a request; the pattern in page.ts decides the same at run time, and the two must stay
 * in step. A name on the wrong side becomes `never`, and calling it does not compile.
 */
type Member<Name, Channel> = Name extends `on${Capitalize<string>}`
  ? Channel extends keyof Pushes
    ? Subscribe<Pushes[Channel]>
    : never
  : Channel extends keyof Requests
    ? Ask<Requests[Channel]>
    : never;

/**
 * The mapping needs the literal strings that `as const` keeps. Widened to `string`, no channel
 * would be a key of `Pushes` or `Requests`, and each member would turn into `never`.
 */
type Members = typeof members;
/**
 * The type of the object that page.ts defines as `dazazedere`: `platform` beside one group for
 * each key of `members`. `readonly` on both levels matches the objects frozen there. Since that
 * object is put together with `Object.fromEntries`, which loses the single names, only the shared
 * table and the rule for `on…` hold type and object together.
 */
export type Dazazedere = { readonly platform: string } & {
  readonly [Group in keyof Members]: {
    readonly [Name in keyof Members[Group]]: Member<Name, Members[Group][Name]>;
  };
};

// The page is not trusted: a handler sees as many arguments as the contract has, each of any type or absent.
type Untrusted<Args extends unknown[]> = { [Index in keyof Args]?: unknown };
/**
 * What the answering side supplies: one handler for each request channel, so a complete set stops
 * compiling when `Requests` grows. Arguments come in as optional `unknown`, while the answer keeps
 * its type and may be given at once or as a promise. For `orders:print`, a handler sees two
 * unknown values and owes a `string[]`; it has to check both before it uses them.
 */
export type Handlers = {
  [Channel in keyof Requests]: (
    ...args: Untrusted<Parameters<Requests[Channel]>>
  ) => ReturnType<Requests[Channel]> | Promise<ReturnType<Requests[Channel]>>;
};
