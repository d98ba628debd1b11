import { NETWORK_ERROR_KEY } from '@core/error-key';
import type { ApiResult } from './api';
import { isUnanswered } from './cloud-send';

export type NewRow = {
  make: () => Promise<ApiResult>;
  // The id of what the cloud made of a press whose answer was lost: null when it made nothing, undefined when it can't be
  // asked.
  find: () => Promise<string | null | undefined>;
  // Staff may have gone on typing since that press.
  change: (id: string) => Promise<ApiResult>;
};

// For one open form: however often "Kaydet" is pressed over a bad line, one row is made.
export function createsOneRow() {
  let findLost: NewRow['find'] | null = null;

  return async ({ make, find, change }: NewRow): Promise<ApiResult> => {
    if (findLost) {
      const id = await findLost();
      if (id === undefined) return { ok: false, status: 0, errorKey: NETWORK_ERROR_KEY, issues: undefined };
      if (id !== null) return change(id);
    }
    const answer = await make();
    if (!isUnanswered(answer)) return answer;
    findLost = find;
    const id = await find();
    return id ? { ok: true, status: 200, body: { id } } : answer;
  };
}
