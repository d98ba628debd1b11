import { fromText } from '@shared/fields/query';
import { instant, integer, uuid } from '@shared/fields/values';
import * as z from 'zod';

// AUTO: the daily run at the set hour. MANUAL: the owner started it.
export const WINBACK_RUN_TRIGGERS = ['AUTO', 'MANUAL'] as const;
export type WinbackRunTrigger = (typeof WINBACK_RUN_TRIGGERS)[number];

const count = integer.min(0);

export const winbackRunDtoSchema = z.object({
  id: uuid,
  trigger: z.enum(WINBACK_RUN_TRIGGERS),
  startedAt: instant,
  // Null while messages are still going out.
  finishedAt: instant.nullable(),
  // What the run set out to send; in the end sent + failed + skipped.
  eligible: count,
  // Accepted by Meta, which doesn't mean delivered.
  sent: count,
  failed: count,
  // Not sent for a reason that lies with the customer.
  skipped: count,
  staffId: uuid.nullable(),
});
export type WinbackRunDto = z.infer<typeof winbackRunDtoSchema>;

export const WINBACK_RUN_LIST_DEFAULT = 10;
export const WINBACK_RUN_LIST_MAX = 50;

export const winbackRunListQuerySchema = z.object({
  limit: fromText(integer.min(1).max(WINBACK_RUN_LIST_MAX)).default(WINBACK_RUN_LIST_DEFAULT),
});

export const winbackRunListSchema = z.object({
  items: z.array(winbackRunDtoSchema).max(WINBACK_RUN_LIST_MAX),
});
export type WinbackRunList = z.infer<typeof winbackRunListSchema>;

export const winbackRunNowResultSchema = z.object({ run: winbackRunDtoSchema });
export type WinbackRunNowResult = z.infer<typeof winbackRunNowResultSchema>;
