import { trimmedText } from '@shared/fields/texts';
import { integer, uuid } from '@shared/fields/values';
import * as z from 'zod';

// An area's tables show as tiles, or where they stand on its floor plan.
export const BOARD_VIEWS = ['GRID', 'PLAN'] as const;
export type BoardView = (typeof BOARD_VIEWS)[number];
export const boardViewSchema = z.enum(BOARD_VIEWS);

export const TABLE_SHAPES = ['SQUARE', 'ROUND'] as const;
export type TableShape = (typeof TABLE_SHAPES)[number];
export const tableShapeSchema = z.enum(TABLE_SHAPES);

export const AREA_NAME_MAX = 60;
export const TABLE_NAME_MAX = 40;

const sortOrder = integer.min(0);

export const tableAreaInputSchema = z.object({
  name: trimmedText(1, AREA_NAME_MAX),
  sortOrder: sortOrder.default(0),
  // Absent, the area keeps its view.
  boardView: boardViewSchema.optional(),
});

// A share of the plan's width or height.
export const planCoordSchema = z.number().min(0).max(1);

const tableFields = {
  areaId: uuid,
  name: trimmedText(1, TABLE_NAME_MAX),
  sortOrder,
  // Out of service, a table can't be opened.
  active: z.boolean(),
  // Null takes the table off the plan; absent, it stays where it is.
  planX: planCoordSchema.nullable().optional(),
  planY: planCoordSchema.nullable().optional(),
  shape: tableShapeSchema.optional(),
};

export const diningTableInputSchema = z.object({
  ...tableFields,
  sortOrder: sortOrder.default(0),
  active: tableFields.active.default(true),
});
export type DiningTableInput = z.infer<typeof diningTableInputSchema>;

export const diningTablePatchSchema = z.object(tableFields).partial();

export const AREA_PLAN_MAX_CHARS = 2_000_000;

// Null removes the plan.
export const areaPlanInputSchema = z.object({
  image: z
    .string()
    .max(AREA_PLAN_MAX_CHARS, { abort: true })
    .regex(/^data:image\/(?:jpeg|png|webp);base64,[A-Za-z0-9+/=]+$/)
    .nullable(),
});

export const areaPlanDtoSchema = z.object({ image: z.string().nullable() });
