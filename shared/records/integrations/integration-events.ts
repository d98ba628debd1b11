import { PLATFORMS } from '@shared/domain/vocabulary/enumerations';
import { instant, integer, uuid } from '@shared/fields/values';
import * as z from 'zod';

export const INTEGRATION_ALERT_KINDS = [
  // An order could not be read; staff can try again.
  'event_failed',
  // The platform did not take a change of status, and nobody tries again.
  'pushback_dead',
  'poll_failed',
  // A notification belongs to no restaurant that the cloud knows.
  'webhook_unresolved',
] as const;

export const integrationAlertSchema = z.object({
  id: uuid,
  platform: z.enum(PLATFORMS),
  brand: z.string().nullable().default(null),
  kind: z.enum(INTEGRATION_ALERT_KINDS),
  messageKey: z.string(),
  detail: z.string().nullable().default(null),
  orderId: uuid.nullable().default(null),
  externalId: z.string().nullable().default(null),
  at: instant,
});
export type IntegrationAlert = z.infer<typeof integrationAlertSchema>;

// What a platform sent, or answered when asked for orders.
export const integrationEventDtoSchema = z.object({
  id: uuid,
  platform: z.enum(PLATFORMS),
  platformAccountId: uuid.nullable().default(null),
  brand: z.string().nullable().default(null),
  // In the platform's own words.
  type: z.string(),
  receivedAt: instant,
  processedAt: instant.nullable(),
  failedAt: instant.nullable(),
  error: z.string().nullable(),
  orderId: uuid.nullable(),
  raw: z.unknown(),
});
export type IntegrationEventDto = z.infer<typeof integrationEventDtoSchema>;

const count = integer.min(0);

// A platform without an account has one row too: not configured, no id and an empty label.
export const accountHealthSchema = z.object({
  accountId: uuid.nullable(),
  platform: z.enum(PLATFORMS),
  label: z.string(),
  configured: z.boolean(),
  active: z.boolean(),
  autoAccept: z.boolean(),
  hasCredentials: z.boolean(),
  lastSyncAt: instant.nullable(),
  lastErrorAt: instant.nullable(),
  lastError: z.string().nullable(),
  unprocessedEvents: count,
  failedEvents: count,
  // Changes of status on their way to the platform, and those given up.
  pendingPushJobs: count,
  deadPushJobs: count,
});
export type AccountHealth = z.infer<typeof accountHealthSchema>;

export const integrationHealthDtoSchema = z.object({ accounts: z.array(accountHealthSchema) });
export type IntegrationHealthDto = z.infer<typeof integrationHealthDtoSchema>;
