import { type ApiRequest, apiRequest } from '@screens/base/api';
import { type IncomingCallPush, incomingCallPushSchema } from '@shared/domain/calls/calls';
import { callDeck } from './use-call-deck';

// Null: nothing newer is to be had.
export async function readFreshCall(
  callId: string,
  request: ApiRequest = apiRequest,
): Promise<IncomingCallPush | null> {
  const answer = await request('GET', `/calls/${encodeURIComponent(callId)}/caller`);
  const call = answer.ok ? incomingCallPushSchema.safeParse(answer.body).data : null;
  return call?.id === callId ? call : null;
}

// Shows a caller again, at once. Whoever was unknown at the ring may be a customer by now.
export async function reopenCall(call: IncomingCallPush) {
  callDeck.reopen(call);
  const fresh = await readFreshCall(call.id);
  if (fresh) callDeck.renew(fresh);
}
