export const signup = {
  accept: 'Kullanım koşullarını ve KVKK aydınlatma metnini okudum, kabul ediyorum.',
  error: {
    disabled: 'Kayıt şu an kapalı. Numaranızı bırakın, sizi arayıp hesabınızı biz açalım.',
    email_disposable: 'Geçici e-posta adresleriyle kayıt olunmuyor. Kalıcı e-postanızı yazın.',
    email_domain:
      'Gmail, Outlook, Yandex gibi bir e-posta ya da restoranınızın kendi alan adındaki e-postayı yazın.',
    email_no_mx:
      'Bu alan adı e-posta almıyor. Adresi kontrol edin ya da Gmail, Outlook gibi bir e-posta yazın.',
    email_taken: 'Bu e-postayla açılmış bir hesap var. Giriş yapın ya da başka bir e-posta deneyin.',
    generic: 'Bir şeyler ters gitti. Yeniden deneyin.',
    invalid_phone: 'Cep telefonu numarası geçersiz. 05xx ile başlayan numaranızı yazın.',
    too_many: 'Çok fazla deneme yapıldı. Birkaç dakika sonra yeniden deneyin.',
    validation: 'Bilgilerden biri eksik ya da hatalı. Alanları kontrol edin.',
  },
  ownerName: 'Adınız soyadınız',
  ownerPlaceholder: 'Ad Soyad',
  passwordPlaceholder: 'En az 8 karakter',
  phone: 'Cep telefonu',
  restaurantName: 'Restoranın adı',
};
