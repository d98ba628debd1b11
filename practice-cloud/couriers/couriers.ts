import type { Core } from '../core/core';

export function openCouriers({ app, enter }: Core) {
  app.get<{ Querystring: { deleted?: string } }>('/dispatch/couriers', async (request) => {
    const { couriers } = enter(request).restaurant;
    return couriers
      .filter(({ deletedAt }) => (deletedAt !== null) === (request.query.deleted === '1'))
      .map(({ onDutySince: _, lastPing: __, ...row }) => row);
  });
}
