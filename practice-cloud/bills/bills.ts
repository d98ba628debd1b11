import type { Core } from '../core/core';

export function openBills(_: Core) {}
