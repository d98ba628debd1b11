/**
 * Turkish texts for a simulator of incoming WhatsApp messages, which asks for a simulated account
 * first.
 */
export const simulator = {
  devOnly: 'Yalnızca geliştirme',
  echo: 'Telefon',
  from: 'Müşteri telefonu',
  inbound: 'Gelen',
  kind: 'Mesaj türü',
  name: 'WhatsApp adı (isteğe bağlı)',
  needsSimulated: 'Önce simülasyon hesabı oluşturun.',
  openInbox: 'Gelen kutusunda aç',
  send: 'Gönder',
  text: 'Mesaj',
  title: 'Simülatör',
  invalid: {
    text: 'Mesaj boş olamaz.',
  },
};
