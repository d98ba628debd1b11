/**
 * Texts of the sign-in and sign-up screens, loaded before the first screen is drawn. `slides` is
 * an object with numeric names, not a list, so its texts are reached one by one, as in
 * `auth.slides.0.title`, and not as a whole through `returnObjects`. Only slide 0 has a `foot`;
 * code that runs through the slides must allow for its absence.
 */
export const auth = {
  continue: 'Devam',
  email: 'E-posta',
  hasAccount: 'Hesabınız var mı?',
  hidePassword: 'Şifreyi gizle',
  loginLink: 'Giriş yapın',
  loginTitle: 'Tarlemo Pos’a giriş yapın',
  noAccount: 'Hesabınız yok mu?',
  password: 'Şifre',
  passwordPlaceholder: 'Şifrenizi girin',
  remember: 'Oturumu açık tut',
  showPassword: 'Şifreyi göster',
  signupLink: 'Kayıt olun',
  signupTitle: 'Restoranınızı kaydedin',
  slides: {
    0: {
      body: 'Platform siparişi kendiliğinden düşer; telefon çalınca müşterinin adı ve adresi ekrana gelir.',
      foot: 'Yeni gelen · Yola çıkacak · Teslim edilecek',
      label: 'Sipariş Ekranı',
      title: 'Trendyol, Yemeksepeti, Getir ve telefon siparişleri tek listede.',
    },
    1: {
      body: 'En yakın adres önce. Müşteri kuryeyi WhatsApp’tan gelen bağlantıyla haritada izler.',
      label: 'Kurye Takip',
      title: 'Tur, müşterilerin toplam beklemesine göre sıralanır.',
    },
    2: {
      body: 'Kanal ve ödeme şekline göre ciro, saatlik yoğunluk, kurye performansı ve giderler.',
      label: 'Gün sonu',
      title: 'Kasayı kapatmadan gününüzü bir bakışta görün.',
    },
  },
  wait: 'Bekleyin…',
};
