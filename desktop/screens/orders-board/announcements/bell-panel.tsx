/*
 * Lays out the bell's panel: table requests first, unread announcements below, both drawn by the
 * same entry. It keeps no state and changes nothing itself; a press goes up to the bell, which
 * drops a read announcement from the list it hands down. Times are written in the language of the
 * interface.
 */
import { formatInstant } from '@screens/base/format';
import type { TableRequestDto } from '@shared/records/table-qr/table-requests';
import { ArrowRight } from 'lucide-react';
import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import type { Announcement } from './announcements';
import { linkAction } from './link-action';

/**
 * Both lists are shown in the order in which they come.
 */
type BellPanelProps = {
  requests: readonly TableRequestDto[];
  unread: readonly Announcement[];
  /**
   * Takes no request: whichever one is pressed, the way leads to the same screen.
   */
  onOpenTables: () => void;
  /**
   * Gets the whole announcement, because the bell needs its id to mark it and its link to follow
   * it.
   */
  onRead: (announcement: Announcement) => void;
};

/**
 * The section for requests vanishes when there are none, while the one for announcements stays and
 * says that it is empty. An announcement shows a way only if linkAction accepts its link, the same
 * check that the bell makes on a press, so the two can't disagree.
 */
export function BellPanel({ requests, unread, onOpenTables, onRead }: BellPanelProps) {
  const { t } = useTranslation();
  return (
    <>
      {requests.length > 0 && (
        <Section title={t('tableQr.stripTitle')}>
          {requests.map(({ id, tableName, kind, createdAt }) => (
            <Entry
              key={id}
              title={`${tableName} · ${t(`tableQr.kind.${kind}`)}`}
              createdAt={createdAt}
              way={t('announcements.openTables')}
              onClick={onOpenTables}
            />
          ))}
        </Section>
      )}
      <Section title={t('announcements.title')}>
        {unread.length === 0 && <p className="px-3 py-2 text-dim">{t('announcements.empty')}</p>}
        {unread.map((announcement) => (
          <Entry
            key={announcement.id}
            title={announcement.title}
            name={t('announcements.markRead', { title: announcement.title })}
            createdAt={announcement.createdAt}
            way={linkAction(announcement.link) && t('announcements.open')}
            onClick={() => onRead(announcement)}
          >
            {announcement.body}
          </Entry>
        ))}
      </Section>
    </>
  );
}

/**
 * The line and the gap above belong to a section that isn't the first, so announcements standing
 * alone have neither.
 */
const Section = ({ title, children }: { title: string; children: ReactNode }) => (
  <section className="not-first:mt-2 not-first:border-t not-first:pt-2">
    <h2 className="px-3 py-1 text-xs font-semibold text-dim">{title}</h2>
    {children}
  </section>
);

type EntryProps = {
  title: string;
  /**
   * Replaces the entry's visible text for a screen reader. Table requests leave it out, and then
   * title, time and way are read.
   */
  name?: string;
  createdAt: string;
  // Where a press leads, if anywhere.
  way: string | null;
  onClick: () => void;
  /**
   * Plain text: React escapes it, so markup in an announcement's body would show as characters.
   */
  children?: string;
};

/**
 * The whole entry is one button, so a press on the body or on the way does the same as one on the
 * title.
 */
function Entry({ title, name, createdAt, way, onClick, children }: EntryProps) {
  const { i18n } = useTranslation();
  return (
    <button
      type="button"
      aria-label={name}
      onClick={onClick}
      className="flex w-full flex-col gap-0.5 rounded-control px-3 py-2 text-left text-sm transition hover:bg-wash"
    >
      <span className="flex w-full items-baseline gap-2">
        <span className="flex-1 text-base font-semibold">{title}</span>
        <span className="text-xs text-dim">{formatWhen(createdAt, i18n.language)}</span>
      </span>
      {children}
      {way && (
        <span className="flex items-center gap-1 font-semibold text-accent">
          {way}
          <ArrowRight className="size-4" />
        </span>
      )}
    </button>
  );
}

// 5 Mar 09:07
const formatWhen = (instant: string, language: string) =>
  formatInstant(instant, language, {
    day: 'numeric',
    month: 'short',
    hour: '2-digit',
    minute: '2-digit',
  });
