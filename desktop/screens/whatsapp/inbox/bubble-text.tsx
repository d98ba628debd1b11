/*
 * Draws the inside of a message bubble. bubbleContent sorts the message into a kind, and the
 * switch picks the markup for it: plain words with their buttons, or an icon with a title and
 * details for media, places and contacts. Media show only a symbol, a name if there is one, and a
 * note that the file is on the phone.
 */
import { type BubbleContent, bubbleContent } from '@core/whatsapp/thread';
import type { WhatsAppMessageDto } from '@shared/records/whatsapp/messages';
import {
  Camera,
  ContactRound,
  FileText,
  Link2,
  type LucideIcon,
  MapPin,
  Mic,
  Sticker,
  Video,
} from 'lucide-react';
import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';

/**
 * The keys serve three ends: they pick the icon, complete the translation key and tell isMedia
 * what is known. A new key therefore needs a translation too.
 */
const MEDIA = {
  image: Camera,
  video: Video,
  audio: Mic,
  document: FileText,
  sticker: Sticker,
};

/**
 * Own keys only: with the in operator, a kind such as 'toString' would pass and give a function
 * that is no icon.
 */
const isMedia = (kind: string): kind is keyof typeof MEDIA => Object.hasOwn(MEDIA, kind);

// What a message holds. Files stay on the restaurant's phone.
export function BubbleText({ message }: { message: WhatsAppMessageDto }) {
  const { t } = useTranslation();
  const content = bubbleContent(message);
  switch (content.kind) {
    case 'text':
      return <Words {...content} />;
    case 'reaction':
      return (
        <p>
          {content.emoji} <span className="text-dim">{t('whatsapp.inbox.bubble.reaction')}</span>
        </p>
      );
    case 'media': {
      // A kind of media without an icon here is shown as a document.
      const kind = isMedia(content.media) ? content.media : 'document';
      return (
        <WithIcon icon={MEDIA[kind]} title={t(`whatsapp.inbox.bubble.media.${kind}`)}>
          {content.name && <span className="break-words">{content.name}</span>}
          <span className="text-xs text-dim">{t('whatsapp.inbox.bubble.onPhone')}</span>
        </WithIcon>
      );
    }
    case 'location': {
      // An empty name gives way to the general title. Five decimals are about a metre: 41.0082384
      // is shown as 41.00824.
      const { name, address, lat, lng } = content.location;
      return (
        <WithIcon icon={MapPin} title={name || t('whatsapp.inbox.bubble.location')}>
          {address}
          <span className="text-xs text-dim">
            {lat.toFixed(5)}, {lng.toFixed(5)}
          </span>
        </WithIcon>
      );
    }
    case 'contacts':
      // The key joins name and numbers, which tells apart two contacts of the same name with
      // different phones.
      return content.contacts.map(({ name, phones }) => (
        <WithIcon key={`${name} ${phones}`} icon={ContactRound} title={name}>
          {phones.join(', ')}
        </WithIcon>
      ));
    case 'orderLink':
      return (
        <>
          {content.text && <p className="break-words whitespace-pre-line">{content.text}</p>}
          <p className="flex items-center gap-2 font-semibold">
            <Link2 className="size-4.5 text-dim" />
            {t('whatsapp.inbox.bubble.orderLink', { prefix: content.prefix ?? '—' })}
          </p>
        </>
      );
    // Catches the kinds without a case above, so such a message still gets a bubble.
    default:
      return <p className="text-dim">{t('whatsapp.inbox.bubble.unsupported')}</p>;
  }
}

/**
 * Line breaks in the text are kept by whitespace-pre-line. The buttons are plain list items that
 * show what the customer was offered; they can't be pressed here.
 */
function Words({ text, buttons }: Extract<BubbleContent, { kind: 'text' }>) {
  const { t } = useTranslation();
  return (
    <>
      <p className="break-words whitespace-pre-line">{text}</p>
      {buttons.length > 0 && (
        <ul aria-label={t('whatsapp.inbox.bubble.buttons')} className="flex flex-wrap gap-1.5 py-1">
          {buttons.map((title) => (
            <li key={title} className="rounded-control border px-2.5 py-1 text-sm font-semibold">
              {title}
            </li>
          ))}
        </ul>
      )}
    </>
  );
}

type WithIconProps = { icon: LucideIcon; title: string; children: ReactNode };

/**
 * Renamed to Icon because JSX takes a lowercase tag for an HTML element.
 */
const WithIcon = ({ icon: Icon, title, children }: WithIconProps) => (
  <div className="flex gap-2">
    <Icon className="shrink-0 text-dim" />
    <div className="flex min-w-0 flex-col">
      <b className="font-semibold">{title}</b>
      {children}
    </div>
  </div>
);
