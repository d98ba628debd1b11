export const NETWORK_ERROR_KEY = 'common.networkError';
export const SERVER_ERROR_KEY = 'common.serverError';

// "orders.invalid_item" names a text of the catalogue; a sentence or a class name from the cloud doesn't.
const DOTTED_KEY_PATTERN = /^[a-z]\w*(?:\.\w+)+$/;

// Status 0: the call never reached the cloud.
export function extractErrorKey(status: number, body: unknown): string {
  if (status === 0) return NETWORK_ERROR_KEY;
  const message = body && typeof body === 'object' && 'message' in body ? body.message : null;
  return typeof message === 'string' && DOTTED_KEY_PATTERN.test(message) ? message : SERVER_ERROR_KEY;
}
