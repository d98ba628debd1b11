import type { Core } from '../core/core';

export function openReservations(_: Core) {}
