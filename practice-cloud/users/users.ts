import type { Core } from '../core/core';

export function openUsers(_: Core) {}
