import type { Core } from '../core/core';
import { register } from './register';

export function openRegisterPairing({ app, enter }: Core) {
  app.get('/fiscal/settings', async (request) => register(enter(request).restaurant));
}
