import type { Core } from '../core/core';

export function openRegisterSales(_: Core) {}
