import { instant } from '@shared/fields/values';
import { publicOrderStatusDtoSchema } from '@shared/records/online-ordering/online-page';
import * as z from 'zod';

// Three parts with full stops between; the middle one is a number.
export const publicOrderTokenSchema = z
  .string()
  .min(20)
  .max(200)
  .regex(/^[A-Za-z0-9_-]+\.[1-9]\d{0,11}\.[A-Za-z0-9_-]+$/);

export const publicCourierLocationSchema = z.object({ lat: z.number(), lng: z.number(), at: instant });

export const publicOrderViewDtoSchema = publicOrderStatusDtoSchema.extend({
  restaurantName: z.string().default(''),
  // Without a logo, the page shows the name's first letter.
  restaurantLogoUrl: z.string().nullable().default(null),
});
