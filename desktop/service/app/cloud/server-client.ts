import type { HttpMethod } from '@bridge/contract';
import type { SessionManager } from '@service/app/session/session-manager';
import type { ServerResult } from '@shared/device/server-result';
import { cloudReply, jsonIn } from './cloud-reply';

const API_DEFAULT_TIMEOUT_MS = 8_000;

// How long the cloud may be silent, not how long its answer may take.
type TimeLimit = { timeoutMs?: number };
// `restaurantId`: another restaurant of the account than the session's.
export type ServerRequestOptions = TimeLimit & { restaurantId?: string };
export type ServerBytesResult = { ok: boolean; status: number; bytes: Uint8Array | null };

type Credentials = Pick<SessionManager, 'getValidAccessToken' | 'forceRefresh' | 'restaurantId'>;
type Reply<Content> = { ok: boolean; status: number; content: Content | null };
type Read<Content> = (bytes: Uint8Array | null) => Content | null;
type Request = { method: HttpMethod; headers?: Record<string, string>; body?: string };

const NO_REPLY = { ok: false, status: 0, content: null };

// The service's only road to the cloud with the rights of whoever is signed in.
export class ServerClient {
  readonly #session: Credentials;
  readonly #serverUrl: () => string;

  constructor(session: Credentials, serverUrl: () => string) {
    this.#session = session;
    this.#serverUrl = serverUrl;
  }

  async request(
    method: HttpMethod,
    path: string,
    body?: unknown,
    { timeoutMs, restaurantId }: ServerRequestOptions = {},
  ): Promise<ServerResult> {
    const headers: Record<string, string> = {};
    if (restaurantId) headers['X-Restaurant-Id'] = restaurantId;
    if (body !== undefined) headers['Content-Type'] = 'application/json';
    const request = { method, headers, body: JSON.stringify(body) };
    const { ok, status, content } = await this.#exchange(path, request, timeoutMs, jsonIn);
    return { ok, status, body: content };
  }

  async requestBytes(
    method: HttpMethod,
    path: string,
    { timeoutMs }: TimeLimit = {},
  ): Promise<ServerBytesResult> {
    const { ok, status, content } = await this.#exchange(path, { method }, timeoutMs, (bytes) => bytes);
    return { ok, status, bytes: content };
  }

  // What was asked for one restaurant never reaches another: neither the request nor its answer.
  async #exchange<Content>(
    path: string,
    request: Request,
    timeoutMs = API_DEFAULT_TIMEOUT_MS,
    read: Read<Content>,
  ): Promise<Reply<Content>> {
    const serverUrl = this.#serverUrl();
    if (serverUrl === '') return NO_REPLY;
    const url = serverUrl.replace(/\/+$/, '') + path;
    const restaurantId = this.#session.restaurantId();
    const isOver = () => restaurantId !== null && this.#session.restaurantId() !== restaurantId;
    // While a token is waited for, another cloud can be set: the token may be that one's.
    const send = async (token: string | null) =>
      this.#serverUrl() === serverUrl ? exchangeOnce(url, request, token, timeoutMs, read) : NO_REPLY;

    const token = await this.#session.getValidAccessToken();
    if (isOver()) return NO_REPLY;
    let reply = await send(token);
    if (reply.status === 401 && !isOver()) {
      const newToken = await this.#session.forceRefresh();
      if (newToken !== null && newToken !== token && !isOver()) reply = await send(newToken);
    }
    return isOver() ? NO_REPLY : reply;
  }
}

async function exchangeOnce<Content>(
  url: string,
  { headers, ...request }: Request,
  token: string | null,
  timeoutMs: number,
  read: Read<Content>,
): Promise<Reply<Content>> {
  const allHeaders = new Headers(headers);
  if (token !== null) allHeaders.set('Authorization', `Bearer ${token}`);
  const reply = await cloudReply(url, { ...request, headers: allHeaders }, timeoutMs);
  if (!reply) return NO_REPLY;
  const { ok, status, bytes } = reply;
  return { ok, status, content: read(bytes) };
}
