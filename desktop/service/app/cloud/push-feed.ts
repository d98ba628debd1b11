import { EventEmitter } from 'node:events';
import type { Pushes } from '@bridge/contract';
import type { SessionManager } from '@service/app/session/session-manager';
import type { DeviceSettings } from '@shared/device/device-settings';
import { type OrderDto, orderDtoSchema } from '@shared/domain/orders/order';
import { type DesktopEvent, SOCKET_EVENTS, SOCKET_NAMESPACES } from '@shared/domain/push/events';
import { type PrintRequestedPush, printRequestedPushSchema } from '@shared/records/printing/print-requests';
import { io, type Socket } from 'socket.io-client';
import type * as z from 'zod';
import { securedAddress } from './cloud-address';
import { SCREEN_PUSHES, type ScreenPush, screenPushes } from './screen-pushes';

const DESKTOP_FEED_RECONNECT_DELAY_MAX_MS = 30_000;
const DESKTOP_FEED_RETRY_MS = 5_000;
const EVENTS = SOCKET_EVENTS.desktop;

// The screens read these again anyway, so a damaged one isn't worth a line in the log.
const SILENTLY_DROPPED: ReadonlySet<DesktopEvent> = new Set([
  EVENTS.branchChanged,
  EVENTS.fiscalChanged,
  EVENTS.reservationsChanged,
  EVENTS.tableRequest,
  EVENTS.kitchenReady,
]);

type FeedEvents = { connect: []; disconnect: []; 'print-requested': [PrintRequestedPush] } & {
  [Channel in ScreenPush]: [Pushes[Channel]];
};

type OrderSink = { takePush(order: OrderDto): void };

export type FeedConfig = {
  serverUrl: string;
  getToken: () => Promise<string | null>;
  renewToken: () => Promise<unknown>;
  // Presented while nobody is signed in.
  fallbackToken: string;
};

// The live line on which the cloud tells this computer what happens in the restaurant.
export class DesktopFeed extends EventEmitter<FeedEvents> {
  readonly #orders: OrderSink;
  #socket: Socket | null = null;
  #retryTimer: NodeJS.Timeout | undefined;
  #connected = false;
  #hasRenewedToken = false;

  constructor(orders: OrderSink) {
    super();
    this.#orders = orders;
    this.on('callerid:incoming', ({ phone }) =>
      console.info(`[desktop-feed] incoming call: ${phone.e164 ?? phone.raw}`),
    );
    this.on('integration:alert', ({ platform, kind }) =>
      console.warn(`[desktop-feed] integration alert: ${platform} ${kind}`),
    );
  }

  isConnected(): boolean {
    return this.#connected;
  }

  start(config: FeedConfig) {
    this.stop();
    const address = securedAddress(config.serverUrl.replace(/\/+$/, '') + SOCKET_NAMESPACES.desktop);
    const socket = io(address, {
      transports: ['websocket', 'polling'],
      tryAllTransports: true,
      // Keeps the cookie by which a cloud of several servers leads each request to the same one.
      withCredentials: true,
      reconnectionDelayMax: DESKTOP_FEED_RECONNECT_DELAY_MAX_MS,
      // Asked anew for every attempt, so that an expired token heals by itself.
      auth: (answer) => void feedToken(config).then((token) => answer({ token })),
    });
    this.#socket = socket;
    this.#followConnection(socket, address, config);
    this.#followPushes(socket);
  }

  // Says nothing to anyone: only a line that was lost counts as being offline.
  stop() {
    clearTimeout(this.#retryTimer);
    this.#retryTimer = undefined;
    this.#socket?.off().disconnect();
    this.#socket = null;
    this.#connected = false;
    this.#hasRenewedToken = false;
  }

  #followConnection(socket: Socket, address: string, { renewToken }: FeedConfig) {
    socket.on('connect', () => {
      console.info(`[desktop-feed] connected to ${address}`);
      this.#connected = true;
      this.#hasRenewedToken = false;
      this.emit('connect');
    });
    socket.on('disconnect', (reason) => {
      console.warn(`[desktop-feed] disconnected from ${address}: ${reason}`);
      this.#connected = false;
      this.emit('disconnect');
      this.#scheduleRetry(socket);
    });
    socket.on('connect_error', (error) => {
      console.warn(`[desktop-feed] connect error on ${address}: ${error.message}`);
      // The cloud refused the token, whatever this computer's clock says of it. When it refuses the next one too, age isn't
      // the reason.
      if (!socket.active && !this.#hasRenewedToken) {
        this.#hasRenewedToken = true;
        void renewToken();
      }
      this.#scheduleRetry(socket);
    });
  }

  // The client connects again by itself after a network failure, but not when the cloud itself refused or ended the
  // connection, as it does whenever a token expires.
  #scheduleRetry(socket: Socket) {
    if (socket !== this.#socket || socket.active || this.#retryTimer) return;
    console.warn(`[desktop-feed] reconnecting in ${DESKTOP_FEED_RETRY_MS}ms`);
    this.#retryTimer = setTimeout(() => {
      this.#retryTimer = undefined;
      socket.connect();
    }, DESKTOP_FEED_RETRY_MS).unref();
  }

  #followPushes(socket: Socket) {
    const accept = <Payload>(
      event: DesktopEvent,
      record: z.ZodType<Payload>,
      use: (payload: Payload) => void,
    ) =>
      socket.on(event, (payload: unknown) => {
        const parsed = record.safeParse(payload);
        if (parsed.success) use(parsed.data);
        else if (!SILENTLY_DROPPED.has(event))
          console.warn(`[desktop-feed] dropped invalid ${event} payload`);
      });

    for (const event of [EVENTS.orderCreated, EVENTS.orderUpdated]) {
      accept(event, orderDtoSchema, (order) => this.#orders.takePush(order));
    }
    accept(EVENTS.printRequested, printRequestedPushSchema, (request) =>
      this.emit('print-requested', request),
    );
    for (const channel of screenPushes) {
      const [event, record] = SCREEN_PUSHES[channel];
      accept<unknown>(event, record, (payload) => this.emit(channel, payload as never));
    }
  }
}

async function feedToken({ getToken, fallbackToken }: FeedConfig): Promise<string> {
  const token = await getToken().catch(() => null);
  return token ?? fallbackToken;
}

// Connects the feed anew when its address, its fallback token or the restaurant changed. The answer is the key to pass
// at the next call.
export function applyFeedSettings(
  feed: DesktopFeed,
  session: SessionManager,
  settings: DeviceSettings,
  previousKey?: string,
): string {
  const { callerId } = settings;
  const serverUrl = settings.serverUrl || callerId.serverUrl;
  const restaurantId = session.getUser()?.restaurantId ?? 'out';
  const key = serverUrl && [serverUrl, callerId.token, restaurantId].join('\n');
  if (key === previousKey) return key;
  const getToken = () => session.getValidAccessToken();
  const renewToken = () => session.forceRefresh();
  if (serverUrl) feed.start({ serverUrl, getToken, renewToken, fallbackToken: callerId.token });
  else feed.stop();
  return key;
}
