/*
 * Writes a fixed set of chats into a restaurant, with their times counted back from now. Small
 * builders make the lines of guests, staff and bot, practiceChats groups them by the person
 * written to, and setTheChatScene finds or opens each chat and adds its lines. It uses
 * keepMessage, so nothing is pushed and no delivery starts. Chats aren't emptied first, so it
 * counts on a restaurant that has none of these yet.
 */
import { PRACTICE_TEAM } from '../core/accounts';
import type { Restaurant } from '../core/restaurant';
import { type Chat, chatWith, keepMessage, type NewMessage } from './chats';
import { UNDELIVERED } from './delivery';

/**
 * Both are in minutes, like minutesAgo.
 */
const HOUR = 60;
const DAY = 24 * HOUR;

/**
 * Origin and text may be left out here; setTheChatScene fills in CUSTOMER and null.
 */
type Line = Partial<NewMessage> & { minutesAgo: number };

const guest = (minutesAgo: number, text: string | null, more: Partial<NewMessage> = {}): Line => ({
  minutesAgo,
  origin: 'CUSTOMER',
  text,
  ...more,
});

/**
 * A staff line counts as READ unless `more` says otherwise, as it does for the one that is only
 * DELIVERED and the one that failed.
 */
const staff = (minutesAgo: number, text: string, more: Partial<NewMessage> = {}): Line => ({
  minutesAgo,
  origin: 'STAFF',
  text,
  status: 'READ',
  sentByStaffName: PRACTICE_TEAM[0].name,
  ...more,
});

const bot = (minutesAgo: number, text: string): Line => ({ minutesAgo, origin: 'BOT', text, status: 'READ' });

/**
 * The kind is also the message type, by which keepMessage finds a preview when there is no text.
 */
const media = (
  kind: string,
  caption: string | null,
  fileName: string | null = null,
): Partial<NewMessage> => ({
  type: kind,
  media: { kind, caption, mime: null, fileName },
});

/**
 * The zeros have no effect, because longTalk gives every line its own time.
 */
const TALK = [
  guest(0, 'Merhaba, bugün künefe var mı?'),
  staff(0, 'Merhaba, var efendim. Kaç porsiyon ayıralım?'),
  guest(0, 'İki porsiyon lütfen, yanına da iki ayran'),
  staff(0, 'Hazırlıyoruz, yarım saate kapınızda.'),
  guest(0, 'Teşekkürler, kolay gelsin'),
  staff(0, 'Afiyet olsun!'),
];
const TALK_DAYS = 22;

/**
 * Days run from 21 down to 0, so the oldest lines come first. Within a day the six lines are 4
 * minutes apart: on the last day they go from 180 minutes ago to 160 minutes ago. Altogether that
 * is 22 × 6 = 132 messages.
 */
const longTalk = Array.from({ length: TALK_DAYS }, (_, index) => TALK_DAYS - 1 - index).flatMap((days) =>
  TALK.map((line, index) => ({ ...line, minutesAgo: days * DAY + 3 * HOUR - index * 4 })),
);

// The regular customers are numbered; everybody else wrote from a phone that the restaurant doesn't know.
type PracticeChat = { with: number | string; profileName?: string; unread?: number; lines: Line[] };

/**
 * A function, so that the six days count from when the scene is set and not from when the module
 * is loaded.
 */
const expiresAt = () => new Date(Date.now() + 6 * DAY * 60_000).toISOString();

/**
 * Within a chat the lines must stand oldest first, because the last one added gives the chat its
 * preview and its place in the list.
 */
const practiceChats = (): PracticeChat[] => [
  {
    with: 0,
    profileName: 'Ayşe Y.',
    unread: 2,
    lines: [
      guest(34, 'Merhaba, iki Adana dürüm söylemiştim'),
      staff(31, 'Merhaba Ayşe Hanım, siparişiniz hazırlanıyor.'),
      guest(3, 'Biri acısız olabilir mi?'),
      guest(2, 'Bir de zile basmayın lütfen, bebek uyuyor'),
    ],
  },
  {
    with: '0533 710 44 21',
    profileName: 'Selim 🎣',
    unread: 1,
    lines: [guest(11, 'Selamlar, Caferağa Mahallesi’ne paket servisiniz var mı?')],
  },
  {
    with: 2,
    unread: 1,
    lines: [
      guest(26, 'Menüyü alabilir miyim?'),
      staff(24, 'Menümüz ve siparişiniz için size özel bağlantı:', {
        type: 'order_link',
        orderLink: { codePrefix: 'k7Qd', expiresAt: expiresAt() },
      }),
      guest(19, '👍', { type: 'reaction' }),
    ],
  },
  {
    with: '+49 151 12345678',
    profileName: 'Jonas Weber',
    lines: [
      guest(58, 'Hello, do you have a table for four tonight?'),
      staff(52, 'Hello! Yes, at 20:30. Shall we reserve it for you?'),
      guest(50, 'Perfect, thank you'),
      staff(49, 'See you tonight!', { status: 'DELIVERED' }),
    ],
  },
  {
    with: 4,
    lines: [
      guest(85, 'Adresi bulamayabilirsiniz, konum atıyorum'),
      guest(84, null, {
        type: 'location',
        location: { lat: 40.9862, lng: 29.0266, name: 'Moda Sahili', address: 'Caferağa, Kadıköy' },
      }),
      guest(83, 'Kapının fotoğrafı', media('image', 'Kapının fotoğrafı')),
      guest(82, null, media('audio', null)),
      guest(80, null, {
        type: 'contacts',
        contacts: [{ name: 'Kapıcı Rıza', phones: ['0532 555 01 77'] }],
      }),
      staff(78, 'Teşekkürler, kuryemize ilettik.'),
    ],
  },
  { with: 5, lines: longTalk },
  {
    with: 6,
    lines: [guest(4 * HOUR, 'Kaça kadar açıksınız?'), bot(4 * HOUR, 'Her gün 11:00 – 01:00 arası açığız.')],
  },
  {
    with: 7,
    lines: [
      guest(6 * HOUR, 'Faturayı bu numaraya gönderir misiniz?'),
      staff(5 * HOUR, 'Faturanız hazır, e-posta adresinizi yazar mısınız?', UNDELIVERED),
    ],
  },
  {
    with: 8,
    lines: [
      guest(DAY - 35, 'Doğum günü için 12 kişilik yer ayırmak istiyoruz'),
      {
        minutesAgo: DAY - 40,
        origin: 'BUSINESS_APP',
        text: 'Tabii, sizi birazdan arıyorum.',
        status: 'READ',
      },
    ],
  },
  {
    with: 9,
    unread: 1,
    lines: [
      staff(DAY + 5 * HOUR, 'Dün unuttuğunuz şemsiye bizde, dilediğiniz zaman alabilirsiniz.'),
      guest(DAY + 4 * HOUR, 'Çok teşekkür ederim, yarın uğrarım'),
    ],
  },
  {
    with: '0542 310 66 08',
    profileName: 'Moda Çiçekçilik',
    lines: [
      guest(4 * DAY, null, media('document', null, 'fiyat-listesi.pdf')),
      staff(4 * DAY - 20, 'Teşekkürler, inceleyip döneceğiz.'),
    ],
  },
  { with: 10, lines: [bot(8 * DAY, 'Merhaba, sizi özledik! Bu hafta sizi yeniden ağırlamak isteriz.')] },
];

// What customers and staff have written to each other before the evening is opened.
export function setTheChatScene(restaurant: Restaurant) {
  restaurant.settings = { ...restaurant.settings, whatsappNumber: '+902164501234' };
  for (const { with: whom, profileName = null, unread = 0, lines } of practiceChats()) {
    // A number is an index into the restaurant's customers. The highest one used is 10, so there
    // must be at least eleven of them.
    const phone = typeof whom === 'number' ? restaurant.customers[whom]!.phone : whom;
    const chat: Chat = chatWith(restaurant, phone);
    for (const { minutesAgo, ...line } of lines) {
      const at = new Date(Date.now() - minutesAgo * 60_000).toISOString();
      // The defaults stand before the line and only fill what it leaves out, while the calculated
      // time comes last. Since minutesAgo was taken out above, it doesn't end up in the message.
      keepMessage(chat, { origin: 'CUSTOMER', text: null, ...line, at });
    }
    // Must follow the loop, because keepMessage counts every guest line as unread. The first chat
    // has three guest lines but is to show 2.
    Object.assign(chat, { profileName, unreadCount: unread });
  }
}
