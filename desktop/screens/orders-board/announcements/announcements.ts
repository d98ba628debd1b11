import { rowsOf } from '@screens/base/cloud-read';
import { instantWithOffset } from '@shared/fields/values';
import * as z from 'zod';
import { olderThan } from './app-version';

const optionalText = z.string().min(1).nullable().catch(null);

const announcementSchema = z.object({
  id: z.string(),
  title: z.string(),
  body: z.string(),
  createdAt: instantWithOffset,
  read: z.boolean(),
  // A screen or a web page.
  link: optionalText,
  // Only for programs older than this one.
  belowVersion: optionalText,
});
export type Announcement = z.infer<typeof announcementSchema>;

const answerSchema = z.object({ items: rowsOf(announcementSchema) });

// Null: the answer holds no announcements at all. A broken one among others is left out.
export const parseAnnouncements = (body: unknown): Announcement[] | null =>
  answerSchema.safeParse(body).data?.items ?? null;

export const forThisApp = (items: readonly Announcement[], version: string | null) =>
  items.filter(({ belowVersion }) => !belowVersion || (version !== null && olderThan(version, belowVersion)));
