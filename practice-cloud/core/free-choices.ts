import type { FastifyInstance } from 'fastify';

const FULL_INSTANT = /^(\d{4}-\d\d-\d\dT\d\d:\d\d:\d\d)\.\d{3}Z$/;
// Whoever changes one of these asks only whether it worked.
const SUCCESS_ONLY = /^\/(menu|tables|employees|expenses|customers\/(:id|addresses))\b/;

// Each team that writes a cloud chooses for itself what no record fixes. This one chooses what a till is least prepared for:
// instants of which only the answer to a change tells more than the second, fields in another order than the records have
// them, and one in each row that they don't know.
export const inOwnForm = (json: string, tellsAll = false): unknown =>
  JSON.parse(json, (_, value) => {
    if (typeof value === 'string') return tellsAll ? value : value.replace(FULL_INSTANT, '$1Z');
    if (value === null || typeof value !== 'object' || Array.isArray(value)) return value;
    const fields = Object.entries(value).reverse();
    return Object.fromEntries('id' in value ? [['revision', 1], ...fields] : fields);
  });

export function chooseAnswers(app: FastifyInstance) {
  app.addHook('onSend', async ({ method, routeOptions }, reply, payload) => {
    if (reply.statusCode === 200 && method === 'POST') reply.code(201);
    if (reply.statusCode === 200 && method === 'PATCH' && SUCCESS_ONLY.test(routeOptions.url ?? '')) {
      reply.code(204).removeHeader('content-type');
      return null;
    }
    const isRecord = String(reply.getHeader('content-type')).startsWith('application/json');
    return isRecord && typeof payload === 'string'
      ? JSON.stringify(inOwnForm(payload, method !== 'GET'))
      : payload;
  });
}
