import type { Core } from '../core/core';

export function openMedia(_: Core) {}
