export const winback = {
  cloud_not_ready: 'WhatsApp numarası bağlı değil ya da Meta şablonu onaylı değil.',
  customer_opted_out: 'Bu müşteri mesajları kendisi durdurdu; yeniden açılamaz.',
  daily_cap_reached: 'Bugünkü gönderim üst sınırı doldu.',
  nothing_to_send: 'Şu an mesaj gönderilecek müşteri yok.',
  opt_out_invalid: 'Numara ya da kod hatalı.',
  pending: 'Sunucu veritabanı henüz güncellenmedi — Geri Kazan gönderimi kaydedilemiyor.',
  rate_limited: 'Çok sık denendi — biraz sonra tekrar deneyin.',
  run_in_progress: 'Bir gönderim zaten sürüyor; bitince yeniden deneyin.',
};
