import { instant, integer, uuid } from '@shared/fields/values';
import * as z from 'zod';
import { boardViewSchema, tableShapeSchema } from './table-areas';

export const tableAreaDtoSchema = z.object({
  id: uuid,
  name: z.string(),
  sortOrder: integer,
  // The board is read often and the plan is large: it is fetched again only when this changes. Null: no plan.
  planVersion: z.string().nullable().default(null),
  boardView: boardViewSchema.default('GRID'),
});
export type TableAreaDto = z.infer<typeof tableAreaDtoSchema>;

export const diningTableDtoSchema = z.object({
  id: uuid,
  areaId: uuid,
  name: z.string(),
  sortOrder: integer,
  active: z.boolean(),
  planX: z.number().nullable().default(null),
  planY: z.number().nullable().default(null),
  shape: tableShapeSchema.default('SQUARE'),
});
export type DiningTableDto = z.infer<typeof diningTableDtoSchema>;

export const tableOpenOrderSchema = z.object({
  id: uuid,
  dailyNumber: integer,
  grandTotalKurus: integer,
  openedAt: instant,
  itemCount: integer,
  // The kitchen is done and nobody has served it yet.
  kitchenReadyAt: instant.nullable().optional(),
});
export type TableOpenOrder = z.infer<typeof tableOpenOrderSchema>;

export const boardTableSchema = diningTableDtoSchema.extend({ openOrder: tableOpenOrderSchema.nullable() });
export type BoardTable = z.infer<typeof boardTableSchema>;

export const boardAreaSchema = tableAreaDtoSchema.extend({ tables: z.array(boardTableSchema) });
export type BoardArea = z.infer<typeof boardAreaSchema>;

export const tablesBoardSchema = z.object({ areas: z.array(boardAreaSchema) });
export type TablesBoard = z.infer<typeof tablesBoardSchema>;
