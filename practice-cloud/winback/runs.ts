import type { Core } from '../core/core';

export function openRuns(_: Core) {}
