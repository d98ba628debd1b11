import { cloudReply, jsonIn } from '@service/app/cloud/cloud-reply';
import * as z from 'zod';

export const SESSION_HTTP_TIMEOUT_MS = 8_000;
// The old tokens end when the cloud gives new ones. Whoever misses those has to sign in again.
const RENEWAL_TIMEOUT_MS = 30_000;
const HTTP_URL_PATTERN = /^https?:\/\/\S+$/i;

const sessionUserSchema = z.object({
  id: z.string(),
  name: z.string(),
  role: z.enum(['OWNER', 'STAFF']),
  restaurantId: z.string(),
});
const sessionSchema = z.object({
  accessToken: z.string(),
  refreshToken: z.string(),
  user: sessionUserSchema,
});
// A renewed pair of tokens need not name the user again.
const renewalSchema = sessionSchema.extend({ user: sessionUserSchema.nullable().catch(null) });

// A session belongs to the cloud that gave it.
type OfCloud = { serverUrl: string };
export type Session = z.infer<typeof sessionSchema> & OfCloud;
type Renewal = z.infer<typeof renewalSchema> & OfCloud;
export type AuthReply = { status: number; body: unknown } & OfCloud;

export const isRefused = (reply: { status: number } | null) => reply?.status === 401 || reply?.status === 403;

export function isHttpUrl(serverUrl: string): boolean {
  return HTTP_URL_PATTERN.test(serverUrl);
}

// `null`: nothing was sent, or no reply came. The path takes the place of one inside the server address.
export async function postAuth(
  serverUrl: string,
  path: string,
  body: unknown,
  accessToken?: string,
): Promise<AuthReply | null> {
  if (!isHttpUrl(serverUrl) || !URL.canParse(serverUrl)) return null;
  const headers: Record<string, string> = { 'Content-Type': 'application/json' };
  if (accessToken !== undefined) headers.Authorization = `Bearer ${accessToken}`;
  const timeoutMs = path === '/auth/refresh' ? RENEWAL_TIMEOUT_MS : SESSION_HTTP_TIMEOUT_MS;
  const request = { method: 'POST', headers, body: JSON.stringify(body) };
  const reply = await cloudReply(new URL(path, serverUrl).href, request, timeoutMs);
  // A proxy that lets nobody through says nothing about the sign-in.
  if (!reply || (isRefused(reply) && reply.isPage)) return null;
  return { status: reply.status, body: jsonIn(reply.bytes), serverUrl };
}

export const readSession = (reply: AuthReply): Session | null => read(reply, sessionSchema);
export const readRenewal = (reply: AuthReply): Renewal | null => read(reply, renewalSchema);

function read<Given>({ status, body, serverUrl }: AuthReply, record: z.ZodType<Given>) {
  const given = status >= 200 && status < 300 ? record.safeParse(body).data : undefined;
  return given ? { ...given, serverUrl } : null;
}
