/*
 * Holds the chat bot's built-in Turkish wordings and a lookup that finds one by its key. A default
 * text carries its variable parts in braces, and a row with such parts lists the same names in
 * `placeholders`, while a plain text leaves that list out. The names must agree letter for letter:
 * {ürün} and {odeme} are spelled differently on purpose of nothing but their row. For
 * 'Merhaba{ad}!' a value of ' Ayşe' gives 'Merhaba Ayşe!', and an empty value gives 'Merhaba!'
 * without a stray space.
 */
import type { WhatsAppMessageTemplateDto } from './assistant';

/**
 * A row here is the message template DTO without `text`, since the owner's wording isn't known in
 * code. The type is derived, so a new required field in the DTO's schema stops these rows from
 * compiling until they have it too. `placeholders` is optional there, which lets a row such as
 * flow.more consist of just a key, a label and a default.
 */
type BotText = Omit<WhatsAppMessageTemplateDto, 'text'>;

// What the bot says while a guest orders in the chat, until the owner words it differently.
// {ad} and {servis} stand right behind a word: their values bring the space along, or are empty.
export const WHATSAPP_MESSAGE_TEMPLATES: readonly BotText[] = [
  {
    key: 'bot.welcome',
    label: 'Karşılama (ilk mesaj)',
    default: 'Merhaba{ad}! {restoran} hoş geldiniz. Sipariş için menümüzden seçebilirsiniz.',
    placeholders: ['ad', 'restoran'],
  },
  {
    key: 'bot.handoff',
    label: 'Görevliye aktarım',
    default: 'Mesajınızı ekibimize ilettik, en kısa sürede size buradan dönüş yapacağız.',
  },
  {
    key: 'bot.status',
    label: 'Sipariş durumu cevabı',
    default: '#{no} numaralı siparişiniz{servis} şu an: {durum}.',
    placeholders: ['no', 'servis', 'durum'],
  },
  {
    key: 'bot.nonTr',
    label: 'Türkiye dışı numara',
    default: 'Online sipariş yalnızca Türkiye numaralarıyla verilebiliyor.',
  },
  {
    key: 'bot.contactRequest',
    label: 'Numara isteği cevabı',
    default: 'Sipariş bağlantısı için numaranızın görünmesi gerekiyor.',
  },
  { key: 'flow.menu.body', label: 'Menü: kategori seçin', default: 'Menümüzden kategori seçin:' },
  {
    key: 'flow.products.body',
    label: 'Menü: ürün seçin',
    default: '{kategori} — ürünü seçin:',
    placeholders: ['kategori'],
  },
  { key: 'flow.more', label: 'Sayfa: Devamı', default: 'Devamı' },
  {
    key: 'flow.variant.body',
    label: 'Porsiyon seçin',
    default: '{ürün} için porsiyon seçin:',
    placeholders: ['ürün'],
  },
  {
    key: 'flow.qty.body',
    label: 'Kaç adet?',
    default: '{ürün} ({fiyat}) — Kaç adet?',
    placeholders: ['ürün', 'fiyat'],
  },
  { key: 'flow.qty.one', label: 'Adet butonu', default: '{n} adet', placeholders: ['n'] },
  { key: 'flow.itemNote.ask', label: 'Ürün notu: sor', default: 'Bu ürün için not eklemek ister misiniz?' },
  {
    key: 'flow.itemNote.body',
    label: 'Ürün notu: yaz',
    default: 'Bu ürün için not yazın (örn. "soğansız"). Yazmayacaksanız "Atla" deyin.',
  },
  { key: 'flow.cart.title', label: 'Sepet başlığı', default: 'Sepetiniz' },
  { key: 'flow.cart.empty', label: 'Sepet boş', default: 'Sepetiniz boş.' },
  { key: 'flow.cart.notInCart', label: 'Ürün sepette yok', default: 'Bu ürün sepette yok.' },
  { key: 'flow.cart.checkout', label: 'Sepet: Onayla', default: 'Siparişi Tamamla' },
  { key: 'flow.cart.add', label: 'Sepet: Ürün Ekle', default: 'Ürün Ekle' },
  { key: 'flow.cart.clear', label: 'Sepet: Temizle', default: 'Sepeti Temizle' },
  { key: 'flow.cart.remove', label: 'Sepet: Ürün Çıkar', default: 'Ürün Çıkar' },
  { key: 'flow.fulfilment.body', label: 'Nasıl almak istersiniz?', default: 'Nasıl almak istersiniz?' },
  { key: 'flow.fulfilment.delivery', label: 'Paket Servis butonu', default: 'Paket Servis' },
  { key: 'flow.fulfilment.pickup', label: 'Gel Al butonu', default: 'Gel Al' },
  {
    key: 'flow.address.body',
    label: 'Adres isteği',
    default:
      'Teslimat için kayıtlı adresinizi seçin, konum paylaşın (WhatsApp’ta "Ataç → Konum") ya da açık adresinizi yazın.',
  },
  { key: 'flow.address.header', label: 'Adres başlığı', default: 'Teslimat adresi' },
  { key: 'flow.address.confirm', label: 'Adres onayı sor', default: 'Adresiniz doğru mu?' },
  {
    key: 'flow.address.bad',
    label: 'Adres kapsam dışı',
    default: 'Bu adrese teslim yapamıyoruz. Lütfen başka bir konum paylaşın.',
  },
  {
    key: 'flow.address.failed',
    label: 'Adres bulunamadı',
    default:
      'Adresi bulamadım. Konumunuzu paylaşın (WhatsApp’ta "Ataç → Konum") ya da açık adresinizi yazın.',
  },
  { key: 'flow.payment.body', label: 'Ödeme sorusu', default: 'Ödemeyi nasıl yapmak istersiniz?' },
  { key: 'flow.payment.list', label: 'Ödeme liste etiketi', default: 'Ödeme' },
  {
    key: 'flow.orderNote.body',
    label: 'Sipariş notu: yaz',
    default: 'Sipariş notu yazın (örn. "zili çalmayın"). Yazmayacaksanız "Atla" deyin.',
  },
  { key: 'flow.confirm.body', label: 'Onay sorusu', default: 'Siparişinizi onaylıyor musunuz?' },
  { key: 'flow.confirm.total', label: 'Onay: toplam', default: 'Toplam: {toplam}', placeholders: ['toplam'] },
  {
    key: 'flow.confirm.payment',
    label: 'Onay: ödeme satırı',
    default: 'Ödeme: {odeme}',
    placeholders: ['odeme'],
  },
  {
    key: 'flow.order.received',
    label: 'Sipariş alındı',
    default: 'Siparişiniz alındı! #{no} · {toplam}',
    placeholders: ['no', 'toplam'],
  },
  {
    key: 'flow.minimum',
    label: 'Minimum sepet uyarısı',
    default: 'Minimum sepet {min}. {eksik} daha ekleyip tekrar deneyin.',
    placeholders: ['min', 'eksik'],
  },
  {
    key: 'flow.error.noMenu',
    label: 'Menü yok',
    default: 'Şu an sipariş alınamıyor, lütfen birazdan tekrar deneyin.',
  },
  {
    key: 'flow.error.unsupported',
    label: 'Desteklenmeyen ürün',
    default: 'Bu ürünü sohbetten alamıyoruz; sizi bir görevliye aktarıyoruz.',
  },
  { key: 'flow.cancelled', label: 'İptal edildi', default: 'Sipariş iptal edildi.' },
  {
    key: 'flow.error.missingInfo',
    label: 'Bilgi eksik',
    default: 'Sipariş bilgileri eksik, lütfen baştan deneyin.',
  },
];

/**
 * Built once, when the module loads, from the same row objects as the list, so the two can't drift
 * apart. Keys must stay unique: with a duplicate the list would show both rows, but the map would
 * keep only the later one. The settings patch accepts any string of up to 60 characters as a key,
 * so `get` can be asked for a key that isn't here and then returns undefined. Renaming a key has
 * the same effect for whoever still sends the old one. For example, 'bot.status' finds the row
 * with the placeholders no, servis and durum.
 */
export const WHATSAPP_MESSAGE_TEMPLATE_BY_KEY: ReadonlyMap<string, BotText> = new Map(
  WHATSAPP_MESSAGE_TEMPLATES.map((template) => [template.key, template]),
);
