import type { Core } from '../core/core';

export function openConversations(_: Core) {}
