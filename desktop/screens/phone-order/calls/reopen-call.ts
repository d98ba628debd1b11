import { readCloudOrNull } from '@screens/base/cloud-read';
import { type IncomingCallPush, incomingCallPushSchema } from '@shared/domain/calls/calls';
import { callDeck } from './use-call-deck';

// Null: nothing newer is to be had.
async function readFreshCall(callId: string): Promise<IncomingCallPush | null> {
  const call = await readCloudOrNull(`/calls/${encodeURIComponent(callId)}/caller`, incomingCallPushSchema);
  return call?.id === callId ? call : null;
}

// Shows a caller again, at once. Whoever was unknown at the ring may be a customer by now.
export async function reopenCall(call: IncomingCallPush) {
  callDeck.reopen(call);
  const fresh = await readFreshCall(call.id);
  if (fresh) callDeck.renew(fresh);
}
