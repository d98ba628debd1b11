/*
 * Checks kitchen stations and derives their types from the same schemas, so a changed rule changes
 * the type with it. Input and stored stations share one printer schema, which fills in defaults
 * before it judges the target.
 */
import { trimmedText } from '@shared/fields/texts';
import { integer, uuid } from '@shared/fields/values';
import * as z from 'zod';
import { isLocalPrinterHost, isPrinterPort } from './printer-hosts';

export const KITCHEN_STATION_NAME_MAX = 40;

/**
 * The order matters: an empty network host also fails the local-host check, so `abort` stops at
 * the first reason. A `bridge` printer needs a `queueName` instead, and its host is never checked
 * for being local.
 */
export const kitchenPrinterSchema = z
  .object({
    transport: z.enum(['network', 'bridge']),
    host: trimmedText(0, 253).default(''),
    port: integer.refine(isPrinterPort, 'kitchen.printer_port_invalid').default(9100),
    queueName: trimmedText(0, 200).default(''),
    cols: z.literal([32, 48]).default(48),
  })
  .refine(({ transport, host, queueName }) => (transport === 'network' ? host : queueName) !== '', {
    error: 'kitchen.printer_target_required',
    abort: true,
  })
  .refine(
    ({ transport, host }) => transport === 'bridge' || isLocalPrinterHost(host),
    'kitchen.printer_host_not_local',
  );
export type KitchenPrinter = z.infer<typeof kitchenPrinterSchema>;

/**
 * Made anew for each parse, so stations without assignments don't share one array.
 */
const assignedIds = (max: number) =>
  z
    .array(uuid)
    .max(max)
    .default(() => []);

// A station prints the order lines of its products and of its categories' products.
export const kitchenStationInputSchema = z.object({
  name: trimmedText(1, KITCHEN_STATION_NAME_MAX),
  printer: kitchenPrinterSchema,
  categoryIds: assignedIds(500),
  productIds: assignedIds(2000),
});
export type KitchenStationInput = z.infer<typeof kitchenStationInputSchema>;

export const kitchenStationDtoSchema = z.object({
  id: z.string(),
  name: z.string(),
  sortOrder: integer,
  printer: kitchenPrinterSchema,
  categoryIds: z.array(z.string()),
  productIds: z.array(z.string()),
});
export type KitchenStationDto = z.infer<typeof kitchenStationDtoSchema>;

/**
 * One station that fails its schema, even by its printer's host, fails the whole list.
 */
export const kitchenStationsDtoSchema = z.object({ stations: z.array(kitchenStationDtoSchema) });
export type KitchenStationsDto = z.infer<typeof kitchenStationsDtoSchema>;
