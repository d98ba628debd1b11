import type { Core } from '../core/core';

export function openPlatformPricing(_: Core) {}
