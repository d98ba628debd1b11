import type { FastifyInstance, FastifyRequest } from 'fastify';
import { CloudError } from './cloud-error';

// What goes wrong with a call. Several may be given together: applied, answered late, and that answer lost.
export type Fault = {
  // The cloud applies the call at once and answers this much later.
  lateMs?: number;
  // Refused before anything is applied.
  fail?: { status: number; message: string };
  // Applied, but the connection ends before the answer is sent.
  losesAnswer?: boolean;
  // How many calls it happens to; without it, to all until `clear`.
  times?: number;
};

type Faults = {
  // A call is named by its method and path, as in "POST /orders" or "GET /orders/:id"; "*" is every call. A function draws
  // a new fault for each.
  set(call: string, fault: Fault | (() => Fault)): void;
  clear(): void;
};

const sleep = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms));

export function openFaults(app: FastifyInstance): Faults {
  const faults = new Map<string, Fault | (() => Fault)>();
  const met = new WeakMap<FastifyRequest, Fault>();

  function meet(request: FastifyRequest): Fault | undefined {
    const names = [`${request.method} ${request.routeOptions.url}`, '*'];
    const name = names.find((each) => faults.has(each));
    const fault = name === undefined ? undefined : faults.get(name);
    if (typeof fault === 'function') return fault();
    if (!fault || fault.times === undefined) return fault;
    if (fault.times <= 1) faults.delete(name as string);
    else faults.set(name as string, { ...fault, times: fault.times - 1 });
    return fault;
  }

  app.addHook('preHandler', async (request) => {
    const fault = meet(request);
    if (!fault) return;
    met.set(request, fault);
    if (fault.fail) throw new CloudError(fault.fail.status, fault.fail.message);
  });
  app.addHook('onSend', async (request) => {
    const { lateMs, losesAnswer } = met.get(request) ?? {};
    if (lateMs) await sleep(lateMs);
    if (losesAnswer) request.raw.socket.destroy();
  });

  return {
    set: (call, fault) => void faults.set(call, fault),
    clear: () => faults.clear(),
  };
}
