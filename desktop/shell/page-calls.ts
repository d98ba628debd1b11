import type { Handlers } from '@bridge/contract';
import type { Answer, FromPage } from '@bridge/wire';

export type PageCall = Extract<FromPage, { channel: string }>;

// What the page sent is answered by the handler of its channel. The page learns only that a call failed; why is logged.
export async function answerCall(handlers: Partial<Handlers>, call: PageCall): Promise<Answer> {
  const { load, id, channel, args } = call;
  try {
    const handler = Object.hasOwn(handlers, channel) && handlers[channel as keyof Handlers];
    if (!handler) throw new Error('no such channel');
    return { load, id, answer: await (handler as (...args: unknown[]) => unknown)(...args) };
  } catch (error) {
    console.error(`[ipc] ${channel}`, error);
    return { load, id, failed: true };
  }
}
