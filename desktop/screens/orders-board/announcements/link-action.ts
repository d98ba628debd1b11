export const ANNOUNCEMENT_TARGETS = [
  'update',
  'settings',
  'orders',
  'tables',
  'dispatch',
  'reports',
  'accounting',
  'whatsapp',
  'customers',
] as const;
export type AnnouncementTarget = (typeof ANNOUNCEMENT_TARGETS)[number];

type LinkAction = { target: AnnouncementTarget } | { address: string };

const isTarget = (link: string): link is AnnouncementTarget =>
  (ANNOUNCEMENT_TARGETS as readonly string[]).includes(link);

// Where an announcement leads: to a screen, or to a web page over a secure connection.
export function linkAction(link: string | null): LinkAction | null {
  if (link === null) return null;
  if (isTarget(link)) return { target: link };
  if (!URL.canParse(link)) return null;
  const { protocol, href } = new URL(link);
  return protocol === 'https:' ? { address: href } : null;
}
