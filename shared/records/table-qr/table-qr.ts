import { uuid } from '@shared/fields/values';
import * as z from 'zod';

export const tableQrSettingsSchema = z.object({
  // Guests send a basket that staff confirm.
  ordering: z.boolean(),
  // Guests call the waiter or ask for the bill.
  calls: z.boolean(),
});
export type TableQrSettings = z.infer<typeof tableQrSettingsSchema>;

export const defaultTableQrSettings: Readonly<TableQrSettings> = { ordering: false, calls: true };

export const tableQrStoredSchema = z.object({
  ordering: z.boolean().default(defaultTableQrSettings.ordering),
  calls: z.boolean().default(defaultTableQrSettings.calls),
});

export const tableQrCodeDtoSchema = z.object({
  tableId: uuid,
  tableName: z.string(),
  areaId: uuid,
  areaName: z.string(),
  active: z.boolean(),
  // What the printed code holds; a new code makes the old print useless.
  url: z.string(),
});
export type TableQrCodeDto = z.infer<typeof tableQrCodeDtoSchema>;

export const tableQrCodesDtoSchema = z.object({
  restaurantName: z.string(),
  codes: z.array(tableQrCodeDtoSchema),
});
export type TableQrCodesDto = z.infer<typeof tableQrCodesDtoSchema>;
