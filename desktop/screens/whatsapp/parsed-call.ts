import type { Dazazedere, HttpMethod } from '@bridge/contract';
import { extractErrorKey, SERVER_ERROR_KEY } from '@core/error-key';
import type { ServerResult } from '@shared/device/server-result';
import { whatsAppGraphErrorBodySchema } from '@shared/records/whatsapp/whatsapp-limits';
import type * as z from 'zod';

export type CallFailure = {
  // 0: the cloud was not reached.
  status: number;
  errorKey: string;
  // What Meta said when the cloud asked it on the restaurant's behalf.
  graphCode: number | null;
  graphTitle: string | null;
};

export type ParsedCallResult<Data> =
  { ok: true; status: number; data: Data } | { ok: false; failure: CallFailure };

const NO_GRAPH_ERROR = { graphCode: null, graphTitle: null };

export const failureOf = ({ status, body }: ServerResult): CallFailure => ({
  status,
  errorKey: extractErrorKey(status, body),
  ...(whatsAppGraphErrorBodySchema.safeParse(body).data ?? NO_GRAPH_ERROR),
});

type ServiceRequest = Dazazedere['api']['request'];

// A call of the cloud whose answer must match its record; one that doesn't has failed.
export const createParsedCall =
  (request: ServiceRequest) =>
  async <Data>(
    record: z.ZodType<Data>,
    method: HttpMethod,
    path: string,
    body?: unknown,
  ): Promise<ParsedCallResult<Data>> => {
    const answer = await request(method, path, body);
    if (!answer.ok) return { ok: false, failure: failureOf(answer) };
    const parsed = record.safeParse(answer.body);
    if (parsed.success) return { ok: true, status: answer.status, data: parsed.data };
    const failure = { status: answer.status, errorKey: SERVER_ERROR_KEY, ...NO_GRAPH_ERROR };
    return { ok: false, failure };
  };
