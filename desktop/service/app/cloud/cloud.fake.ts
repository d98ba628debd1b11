import { createServer, type IncomingHttpHeaders } from 'node:http';
import type { AddressInfo } from 'node:net';
import { Readable } from 'node:stream';
import { json } from 'node:stream/consumers';

type CloudRequest = { method: string; path: string; headers: IncomingHttpHeaders; body: unknown };
// Texts and streams go out as they are, everything else as JSON. "cut": the connection ends without a reply.
type Answer = { status: number; headers?: Record<string, string>; body?: unknown } | 'cut';
type Answers = Record<string, (request: CloudRequest) => Answer | Promise<Answer>>;

// For tests: a small HTTP server on this computer that answers by path and keeps what it was sent.
export async function openLoopbackCloud(answers: Answers) {
  const requests: CloudRequest[] = [];
  const server = createServer(async (incoming, outgoing) => {
    const { method = '', url: path = '', headers } = incoming;
    const request = { method, path, headers, body: await json(incoming).catch(() => undefined) };
    requests.push(request);
    const answer = (await answers[path]?.(request)) ?? { status: 404 };
    if (answer === 'cut') outgoing.destroy();
    else {
      outgoing.writeHead(answer.status, answer.headers);
      const { body } = answer;
      if (body instanceof Readable) body.pipe(outgoing);
      else outgoing.end(typeof body === 'string' ? body : JSON.stringify(body));
    }
  });
  await new Promise<void>((listening) => server.listen(0, '127.0.0.1', listening));

  return {
    url: `http://127.0.0.1:${(server.address() as AddressInfo).port}`,
    answers,
    requests,
    paths: () => requests.map(({ path }) => path),
    close() {
      server.closeAllConnections();
      server.close();
    },
  };
}

export type LoopbackCloud = Awaited<ReturnType<typeof openLoopbackCloud>>;

export function accessTokenUntil(expiresAtMs: number): string {
  const claims = Buffer.from(JSON.stringify({ exp: expiresAtMs / 1000 })).toString('base64url');
  return `head.${claims}.signature`;
}
