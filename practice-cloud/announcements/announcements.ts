/*
 * Keeps announcements in memory, lets the caller of openAnnouncements publish them, and serves
 * them to users. What one user marks as read changes only that user's own list and unread count.
 */
import { newId } from '@shared/domain/ids/new-id';
import * as z from 'zod';
import type { Core } from '../core/core';

type Announcement = {
  id: string;
  title: string;
  body: string;
  createdAt: string;
  link?: string;
  belowVersion?: string;
};

const readInputSchema = z.object({ ids: z.array(z.string()) });

// What the cloud's operator tells every restaurant.
export function openAnnouncements({ app, enter }: Core) {
  const announcements: Announcement[] = [];
  // "userId announcementId"
  const read = new Set<string>();

  app.get('/announcements', async (request) => {
    const { user } = enter(request);
    // The map builds a new array, so reverse() puts the newest first for this answer without
    // turning the shared list, which publish appends to.
    const items = announcements
      .map((each) => ({ ...each, read: read.has(`${user.id} ${each.id}`) }))
      .reverse();
    return { items, unread: items.filter((item) => !item.read).length, canPost: false };
  });

  app.post('/announcements/read', async (request, reply) => {
    const { user } = enter(request);
    for (const id of readInputSchema.parse(request.body).ids) read.add(`${user.id} ${id}`);
    return reply.code(204).send();
  });

  return {
    publish(announcement: Omit<Announcement, 'id' | 'createdAt'>): Announcement {
      const published = { id: newId(), createdAt: new Date().toISOString(), ...announcement };
      announcements.push(published);
      return published;
    },
  };
}
