import { type ApiRequest, apiRequest } from '@screens/frame/api';
import { type IncomingCallPush, incomingCallPushSchema } from '@shared/domain/calls/calls';

// Null: nothing newer is to be had. Staff go on with what they see.
export async function readFreshCall(
  callId: string,
  request: ApiRequest = apiRequest,
): Promise<IncomingCallPush | null> {
  const answer = await request('GET', `/calls/${encodeURIComponent(callId)}/caller`);
  const call = answer.ok ? incomingCallPushSchema.safeParse(answer.body).data : null;
  return call?.id === callId ? call : null;
}
