import type { Core } from '../core/core';

export function openCustomerLists(_: Core) {}
