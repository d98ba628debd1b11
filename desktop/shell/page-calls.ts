import type { Handlers } from '@bridge/contract';
import type { FromPage, ToPage } from '@bridge/wire';

type Call = Extract<FromPage, { channel: string }>;

// What the page sent is answered by the handler of its channel. The page learns only that a call failed; why is logged.
export async function answerCall(handlers: Partial<Handlers>, { id, channel, args }: Call): Promise<ToPage> {
  try {
    const handler = Object.hasOwn(handlers, channel) && handlers[channel as keyof Handlers];
    if (!handler) throw new Error('no such channel');
    return { id, answer: await (handler as (...args: unknown[]) => unknown)(...args) };
  } catch (error) {
    console.error(`[ipc] ${channel}`, error);
    return { id, failed: true };
  }
}
