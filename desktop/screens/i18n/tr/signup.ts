/**
 * Turkish texts for the restaurant sign-up form: labels, consent sentence, button and errors. The
 * error keys look like machine codes, such as email_no_mx, so renaming one breaks a lookup built
 * from that code. Most messages tell the user what to do next, for example to type a number
 * starting with 05xx, while generic names no cause.
 */
export const signup = {
  restaurantName: 'Restoranın adı',
  restaurantPlaceholder: 'Örn. Çınar Lokantası',
  ownerName: 'Adınız soyadınız',
  ownerPlaceholder: 'Ad Soyad',
  phone: 'Cep telefonu',
  passwordPlaceholder: 'En az 8 karakter',
  accept: 'Kullanım koşullarını ve KVKK aydınlatma metnini okudum, kabul ediyorum.',
  submit: 'Kayıt Ol',
  error: {
    email_taken: 'Bu e-postayla açılmış bir hesap var. Giriş yapın ya da başka bir e-posta deneyin.',
    invalid_phone: 'Cep telefonu numarası geçersiz. 05xx ile başlayan numaranızı yazın.',
    email_disposable: 'Geçici e-posta adresleriyle kayıt olunmuyor. Kalıcı e-postanızı yazın.',
    email_domain:
      'Gmail, Outlook, Yandex gibi bir e-posta ya da restoranınızın kendi alan adındaki e-postayı yazın.',
    email_no_mx:
      'Bu alan adı e-posta almıyor. Adresi kontrol edin ya da Gmail, Outlook gibi bir e-posta yazın.',
    disabled: 'Kayıt şu an kapalı. Numaranızı bırakın, sizi arayıp hesabınızı biz açalım.',
    validation: 'Bilgilerden biri eksik ya da hatalı. Alanları kontrol edin.',
    too_many: 'Çok fazla deneme yapıldı. Birkaç dakika sonra yeniden deneyin.',
    generic: 'Bir şeyler ters gitti. Yeniden deneyin.',
  },
};
