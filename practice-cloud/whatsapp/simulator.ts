import type { Core } from '../core/core';

export function openSimulator(_: Core) {}
