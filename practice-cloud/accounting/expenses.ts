import type { Core } from '../core/core';

export function openExpenses(_: Core) {}
