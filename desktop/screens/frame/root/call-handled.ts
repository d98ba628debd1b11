import { apiRequest } from '@screens/base/api';

// Taking the order never waits for this, and goes on without it.
export async function markCallHandled(callLogId: string): Promise<boolean> {
  try {
    const answer = await apiRequest('POST', `/calls/${encodeURIComponent(callLogId)}/handled`);
    return answer.ok;
  } catch {
    return false;
  }
}
