import type { Core } from '../core/core';

export function openBranches(_: Core) {}
