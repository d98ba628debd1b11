import type { Core } from '../core/core';

export function openEmployees(_: Core) {}
