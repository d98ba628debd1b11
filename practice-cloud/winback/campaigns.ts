import type { Core } from '../core/core';

export function openCampaigns(_: Core) {}
