/**
 * Turkish messages for a win-back action that can't go ahead, such as a run already in progress or
 * a daily cap reached, keyed by snake_case codes.
 */
export const winback = {
  pending: 'Sunucu veritabanı henüz güncellenmedi — Geri Kazan gönderimi kaydedilemiyor.',
  opt_out_invalid: 'Numara ya da kod hatalı.',
  rate_limited: 'Çok sık denendi — biraz sonra tekrar deneyin.',
  cloud_not_ready: 'WhatsApp numarası bağlı değil ya da Meta şablonu onaylı değil.',
  run_in_progress: 'Bir gönderim zaten sürüyor; bitince yeniden deneyin.',
  nothing_to_send: 'Şu an mesaj gönderilecek müşteri yok.',
  daily_cap_reached: 'Bugünkü gönderim üst sınırı doldu.',
  customer_opted_out: 'Bu müşteri mesajları kendisi durdurdu; yeniden açılamaz.',
};
