import type { Core } from '../core/core';

export function openRegisterPairing(_: Core) {}
