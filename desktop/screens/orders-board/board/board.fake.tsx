/*
 * Renders the real board on a fake bridge that plays both the device and the cloud. Requests are
 * shortened to calls such as "POST /orders/42/status", offered first to the test's own answer and
 * otherwise handled by a small cloud that works on shared state. Tests set up that state, act on
 * the screen, and then read the recorded changes or alter an order themselves. The state outlives
 * the board, so it can be closed and opened again over the same orders.
 */
import '@screens/i18n/start';
import { fakeBridge } from '@screens/base/bridge.fake';
import type { Nav } from '@screens/base/views/screen-props';
import type { DeviceSettings } from '@shared/device/device-settings';
import type { LocalOrder } from '@shared/device/local-order';
import type { ServerResult } from '@shared/device/server-result';
import type { OrderDto } from '@shared/domain/orders/order';
import {
  type RestaurantSettingsDto,
  restaurantSettingsDtoSchema,
} from '@shared/domain/settings/restaurant-settings';
import type { Platform } from '@shared/domain/vocabulary/enumerations';
import type { AccountHealth } from '@shared/records/integrations/integration-events';
import { render } from '@testing-library/react';
import { aDispatchCourier } from '../../../../tests/fixtures/dispatch-board';
import { anOrder } from '../../../../tests/fixtures/order';
import Board from './board';

const OWNER = { id: 'user-1', name: 'Deniz', role: 'OWNER', restaurantId: 'restaurant-1' } as const;
/**
 * Differs from the owner in id and role only, so a different outcome comes from one of these.
 */
const STAFF = { ...OWNER, id: 'user-2', role: 'STAFF' } as const;

/**
 * Pads to the twelve digits of the last group: 42 ends in 000000000042. The bridge below relies on
 * this shape to get the number back.
 */
export const idOf = (number: number) => `019b3f60-5a00-7a10-8c00-${String(number).padStart(12, '0')}`;

/**
 * Created now, so that it belongs to today whenever the tests run. The changes come last and win,
 * even over the id.
 */
export const order = (dailyNumber: number, changes: Partial<OrderDto> = {}): OrderDto =>
  anOrder({ id: idOf(dailyNumber), dailyNumber, createdAt: new Date().toISOString(), ...changes });

/**
 * A healthy account with nothing waiting. Its id comes from the same row as those of orders, so
 * account 1 and order 1 share one.
 */
export const platformAccount = (number: number, platform: Platform, autoAccept = false): AccountHealth => ({
  accountId: idOf(number),
  platform,
  label: `Hesap ${number}`,
  configured: true,
  active: true,
  autoAccept,
  hasCredentials: true,
  lastSyncAt: null,
  lastErrorAt: null,
  lastError: null,
  unprocessedEvents: 0,
  failedEvents: 0,
  pendingPushJobs: 0,
  deadPushJobs: 0,
});

/**
 * A request as tests see it: method and shortened path in one text, and an empty object where no
 * body was sent.
 */
type Call = { call: string; body: object; restaurantId?: string };

type Practice = {
  orders?: OrderDto[];
  accounts?: AccountHealth[];
  // Whether the stores on the platforms are open.
  stores?: boolean[];
  restaurant?: Partial<RestaurantSettingsDto>;
  isStaff?: boolean;
  // The test's own answer to "POST /orders/42/status"; without one the practice cloud agrees.
  answer?: (call: Call) => ServerResult | Promise<ServerResult> | undefined;
};

const agree = (body: unknown = null): ServerResult => ({ ok: true, status: 200, body });

export const refuse = (status: number): ServerResult => ({ ok: false, status, body: null });

// A till with its board open, and as much of a cloud as the board needs. Ids are told by their number: 42, not 019b….
export function openBoard({ accounts = [], stores = [], isStaff = false, answer, ...start }: Practice) {
  // One object whose fields are replaced, so the handlers must read through `state` each time; a
  // field taken out beforehand would go stale.
  const state = {
    orders: start.orders ?? [],
    accounts,
    stores,
    restaurant: restaurantSettingsDtoSchema.parse(start.restaurant ?? {}),
    device: {
      ops: { restaurantOpen: true, autoAcceptPlatform: false, avgDeliveryMin: 20 },
    } as DeviceSettings,
  };
  // Everything that the board has asked the cloud to change.
  const changes: string[] = [];
  // Ids that the board reports as acknowledged, which reach this list through a prop and not
  // through the cloud.
  const acknowledged: string[] = [];

  // Puts a new list in place and leaves the old objects alone, so what the board was given earlier
  // doesn't change under it. A number that no order has changes nothing.
  function change(number: number, fields: Partial<OrderDto>) {
    state.orders = state.orders.map((each) => (each.dailyNumber === number ? { ...each, ...fields } : each));
  }

  function agreeTo({ call, body }: Call): ServerResult {
    // The first digits in the call. A path without any gives NaN, which equals no daily number.
    const number = Number(/\d+/.exec(call)?.[0]);
    if (call === 'GET /restaurant/settings') return agree(state.restaurant);
    if (call === 'GET /integrations/health') return agree({ accounts: state.accounts });
    if (call === 'GET /dispatch/board')
      return agree({ orders: [], couriers: [aDispatchCourier({ name: 'Emre' })] });
    // Stores are matched to accounts by number: account 1 is the first in the list.
    if (call.startsWith('GET /integrations/accounts')) return agree({ open: state.stores[number - 1] });
    // Reads that aren't listed here are not found, while unlisted changes are agreed to at the
    // end.
    if (call.startsWith('GET')) return refuse(404);
    // Merged into the state, so the next read of the settings shows the change.
    if (call === 'PATCH /restaurant/settings') {
      state.restaurant = { ...state.restaurant, ...body };
      return agree(state.restaurant);
    }
    // The new status is kept for the next list of orders; the answer itself carries no order.
    if (call.endsWith('/status')) change(number, { status: Reflect.get(body, 'to') });
    return agree();
  }

  const service = fakeBridge({
    'session:get': () => (isStaff ? STAFF : OWNER),
    'settings:get': () => state.device,
    'settings:set': (next) => {
      // Kept, so that a later read gets what was saved.
      state.device = next;
      return next;
    },
    'orders:list-today': () =>
      state.orders.map((each): LocalOrder => ({ order: each, syncState: 'synced', provisional: false })),
    'print:queue:list': () => [],
    'print:queue:status': () => ({ pending: 0, printing: 0, done: 0, failed: 0 }),
    'api:request': async (method, path, body, options) => {
      // The pattern takes the 24 characters up to the last dash and then the leading zeros, which
      // leaves 42 of the id for order 42. Only the first id in a path is shortened.
      const call = {
        call: `${method} ${path.replace(/019b\S{20}0*/, '')}`,
        body: (body ?? {}) as object,
        restaurantId: options?.restaurantId,
      };
      // Noted before it is answered, so refused changes are listed too. The body's values follow,
      // joined by commas: { a: 1, b: 2 } adds "1,2", and trim removes the space that an empty body
      // leaves.
      if (method !== 'GET') changes.push(`${call.call} ${Object.values(call.body).join()}`.trim());
      // When the test gives its own answer, agreeTo isn't called and the state stays as it was.
      return answer?.(call) ?? agreeTo(call);
    },
  });

  const nothing = () => {};
  // Whatever the board reads from this nav is a function that does nothing, so no screen has to be
  // listed. The element is kept because reopen renders it again.
  const board = (
    <Board
      nav={new Proxy({}, { get: () => nothing }) as Nav}
      drawerOpen={false}
      onDrawerOpenChange={nothing}
      onLogout={nothing}
      onOpenMenu={nothing}
      onOpenIntegrations={nothing}
      onOpenTablesAdmin={nothing}
      parkedCount={0}
      onOpenParked={nothing}
      recentCalls={[]}
      onOpenCall={nothing}
      onEditOrder={nothing}
      unackedIncoming={[]}
      onAckIncoming={(ids) => acknowledged.push(...ids)}
    />
  );
  const screen = render(board);

  // Staff were on another screen in between.
  async function reopen() {
    // Rendering null unmounts the board and with it its own state; the bridge and the practice
    // state remain.
    screen.rerender(null);
    // One turn of the timers lets work that is already due finish before the board returns.
    await new Promise((done) => setTimeout(done));
    screen.rerender(board);
  }

  return { ...screen, reopen, service, state, change, changes, acknowledged };
}
