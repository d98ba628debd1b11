/*
 * Shows the WhatsApp inbox, bulk messages, automatic messages and the admin tabs, and lends
 * account and adminTab to other scenes. The shared paths begin with account(), which puts the
 * connection back to a simulated, connected one, because an earlier scene may have left it broken.
 * A scene that needs another state calls account again later in its list, and the later call wins.
 * Failures are planted before the step whose request should meet them.
 */
import type { WhatsAppAccountDto } from '@shared/records/whatsapp/account';
import { failing, type Scenes, type Step } from '../scene';

// How the restaurant's number stands with WhatsApp; it stays so for the scenes after this one.
export const account =
  (changes: Partial<WhatsAppAccountDto> = {}): Step =>
  ({ cloud }) =>
    cloud.whatsAppAccount.changeAccount(cloud.restaurant, {
      exists: true,
      status: 'CONNECTED',
      mode: 'SIMULATED',
      statusReason: null,
      webhookUrl: null,
      ...changes,
    });

// Its name also counts what is unread.
const CHATS: Step = ({ page }) => page.getByRole('button', { name: /^Konuşmalar/ }).click();

/**
 * The bare account() clears whatever status, reason or webhook the scene before had set. Leave it
 * out and the inbox could open disconnected.
 */
const INBOX: readonly Step[] = [account(), 'WhatsApp', CHATS];
const BULK: readonly Step[] = [account(), 'WhatsApp', 'Toplu Mesaj'];
const MESSAGES: readonly Step[] = [account(), 'WhatsApp', 'Otomatik Mesajlar'];
const ADMIN: readonly Step[] = [account(), 'Ayarlar', 'Whatsapp Yönetimi'];

/**
 * Also the way in for the online ordering and win-back scenes, so they too start from a connected
 * account. Each call gives a list of its own.
 */
export const adminTab = (name: string): readonly Step[] => [
  ...ADMIN,
  ({ page }) => page.getByRole('tab', { name }).click(),
];

/**
 * Any part of the button's name will do, a piece of a message or a customer's name. The search
 * stays within the conversations region, so the same words in an open chat do not count.
 */
const chat =
  (text: string): Step =>
  ({ page }) =>
    page.getByRole('region', { name: 'Konuşmalar' }).getByRole('button', { name: text }).first().click();

/**
 * The name must fit one switch only, as nothing here picks among several.
 */
const turn =
  (name: string): Step =>
  ({ page }) =>
    page.getByRole('switch', { name }).click();

/**
 * The bracket is part of the match: it takes a button such as 'Gönder (12)' and leaves out a plain
 * 'Gönder'.
 */
const SEND: Step = ({ page }) => page.getByRole('button', { name: /^Gönder \(/ }).click();

/**
 * Laid over the defaults of account, this leaves no account at all: exists is false, and status,
 * mode, reason and webhook are null.
 */
const NOBODY = { exists: false, status: null, mode: null } as const;

/**
 * In the disconnected scenes the page is opened first and the account changed afterwards, so the
 * change reaches a page already showing its content. The failed inbox does the reverse: the fault
 * is set before 'WhatsApp' is opened. In the unsent scene only sending fails, so the chat can
 * still be read and written in.
 */
export const whatsapp: Scenes = {
  'whatsapp-inbox': INBOX,
  'whatsapp-inbox-chat': [...INBOX, chat('zile basmayın')],
  'whatsapp-inbox-kinds': [...INBOX, chat('kuryemize ilettik')],
  'whatsapp-inbox-long': [...INBOX, chat('Afiyet olsun')],
  'whatsapp-inbox-undelivered': [...INBOX, chat('e-posta adresinizi')],
  'whatsapp-inbox-foreign': [...INBOX, chat('Jonas')],
  'whatsapp-inbox-closed': [...INBOX, chat('yarın uğrarım')],
  'whatsapp-inbox-never-wrote': [...INBOX, chat('sizi özledik')],
  'whatsapp-inbox-unsent': [
    ...INBOX,
    failing('POST /whatsapp/conversations/:id/messages'),
    chat('zile basmayın'),
    'Mesaj=Elbette, zile basmayız.',
    'Gönder',
  ],
  'whatsapp-inbox-unread': [...INBOX, ({ page }) => page.getByRole('button', { name: /^Okunmamış/ }).click()],
  'whatsapp-inbox-no-results': [...INBOX, 'İsim ya da telefon ara=Zzz'],
  'whatsapp-inbox-disconnected': [
    ...INBOX,
    account({ status: 'ERROR', statusReason: 'token_invalid' }),
    chat('zile'),
  ],
  'whatsapp-inbox-nobody': [...INBOX, account(NOBODY)],
  'whatsapp-inbox-failed': [account(), failing('GET /whatsapp/conversations'), 'WhatsApp', CHATS],
  'whatsapp-bulk': BULK,
  'whatsapp-bulk-gift': [...BULK, 'Kampanya', turn('Dönüş hediyesi')],
  'whatsapp-bulk-new': [...BULK, 'Yeni liste'],
  'whatsapp-bulk-empty': [
    ...BULK,
    'Yeni liste',
    'Liste adı=Doğum günleri',
    ({ page }) => page.keyboard.press('Enter'),
  ],
  'whatsapp-bulk-rename': [...BULK, 'Listeyi yeniden adlandır'],
  'whatsapp-bulk-delete': [...BULK, 'Listeyi sil'],
  'whatsapp-bulk-picker': [...BULK, 'Rehberden ekle'],
  'whatsapp-bulk-confirm': [...BULK, 'Duyuru', SEND],
  'whatsapp-bulk-queue': [...BULK, 'Duyuru', SEND, 'Başla'],
  // Everybody still holds the first message's gift.
  'whatsapp-bulk-ungifted': [
    ...BULK,
    turn('Dönüş hediyesi'),
    SEND,
    'Başla',
    'Kapat',
    'Yüzde=15',
    SEND,
    'Başla',
  ],
  'whatsapp-bulk-failed': [account(), failing('GET /customers/lists'), 'WhatsApp', 'Toplu Mesaj'],
  'whatsapp-messages': MESSAGES,
  'whatsapp-messages-changed': [...MESSAGES, turn('Müşteriye otomatik mesaj'), 'Yola çıktı'],
  'whatsapp-messages-disconnected': [...MESSAGES, account(NOBODY)],
  'whatsapp-connection': adminTab('Bağlantı'),
  'whatsapp-connection-phone': [...adminTab('Bağlantı'), 'Telefon'],
  'whatsapp-connection-sent': [
    ...adminTab('Bağlantı'),
    'Müşteri telefonu=0532 111 22 33',
    'Mesaj=Merhaba',
    'Gönder',
  ],
  'whatsapp-connection-refused': [...adminTab('Bağlantı'), 'Gönder'],
  'whatsapp-connection-none': [...adminTab('Bağlantı'), account(NOBODY)],
  'whatsapp-connection-real': [
    ...adminTab('Bağlantı'),
    account({
      mode: 'MANUAL',
      webhookUrl: 'https://bulut.example/webhooks/whatsapp',
      statusReason: 'token_invalid',
    }),
  ],
  'whatsapp-connection-manual': [...adminTab('Bağlantı'), 'Elle bağlan'],
  'whatsapp-connection-manual-refused': [...adminTab('Bağlantı'), 'Elle bağlan', 'Doğrula ve bağla'],
  'whatsapp-connection-disconnect': [...adminTab('Bağlantı'), 'Bağlantıyı kaldır'],
  'whatsapp-canned': adminTab('Hazır Cevaplar'),
  'whatsapp-canned-new': [...adminTab('Hazır Cevaplar'), 'Hazır cevap ekle'],
  'whatsapp-ai': [...adminTab('Yapay Zekâ')],
  'whatsapp-ai-on': [...adminTab('Yapay Zekâ'), turn('Yapay zekâ açık'), 'Örnek metni ekle'],
  'whatsapp-loyalty': adminTab('Sadakat'),
};
