/**
 * Turkish setup instructions for each delivery platform, shown as a titled list of steps. The keys
 * under steps are the same six codes as in the platform name map, so a platform added there has no
 * instructions until it gets a list here. Each value is an array whose order is the order of work:
 * obtain the keys, enter the store ID, then see orders arrive. List lengths differ, three or four
 * steps, so a reader must not assume a fixed number. The YEMEKSEPETI list alone contains a
 * placeholder, {{url}}, which must be filled with the order notification address.
 */
export const help = {
  title: '{{platform}} nasıl bağlanır?',
  steps: {
    FUUDY: [
      "Fuudy restoran panelinden Uygulama Gizli Anahtarı (App Secret) ve Restoran Gizli Anahtarı'nı (Rest Secret) alın.",
      "Restoran ID, Fuudy'deki restoran kimliğinizdir.",
      "Kaydedince siparişler Fuudy'den Tarlemo Pos'a gelir.",
    ],
    GETIR: [
      "Getir Yemek restoran panelinde Entegrasyon bölümünden Uygulama Gizli Anahtarı ve Restoran Gizli Anahtarı'nı alın.",
      'Restoran ID, Getir panelindeki restoran kimliğinizdir.',
      "Bağlandıktan sonra siparişler 30 saniyede bir çekilir; kabul, red ve hazır bildirimi buradan Getir'e gider.",
    ],
    MIGROS: [
      'Migros Yemek entegrasyon ekibinden restoranınıza ait API anahtarını isteyin.',
      "Restoran ID, Migros'un verdiği restoran kimliğidir.",
      "Anahtar kaydedilince siparişler Migros'tan Tarlemo Pos'a gelir.",
    ],
    TIKLA_GELSIN: [
      'Tıkla Gelsin entegrasyon ekibinden API Key ve Merchant ID alın.',
      "Restoran ID, Tıkla Gelsin'deki şube kimliğinizdir.",
      "Kaydedince siparişler buraya düşer; 'Hazırlandı' bildirimi Tıkla Gelsin'e gider.",
    ],
    TRENDYOL: [
      "Trendyol GO (Uber Eats) satıcı panelinde Hesap Bilgilerim › Entegrasyon Bilgileri'ni açın.",
      'API Key, API Secret ve Satıcı ID (Cari ID) değerlerini buraya kopyalayın.',
      'Mağaza ID, paneldeki restoranınızın kimliğidir; her marka için ayrı girilir.',
      "Bağlandıktan sonra siparişler Tarlemo Pos'a kendiliğinden düşer; panelde başka ayar gerekmez.",
    ],
    YEMEKSEPETI: [
      'Yemeksepeti hesap yöneticinizden Delivery Hero POS entegrasyonunu (Tarlemo Pos) isteyin; DH entegrasyon ekibi Kullanıcı Adı, Şifre ve Secret verir.',
      'Platform Restoran Kimliği\'ne restoranınız için kısa bir kimlik yazın (ör. tarlemo-merkez) ve aynısını DH\'ye "remote id / POS vendor id" olarak bildirin.',
      "DH'ye sipariş bildirim adresi (plugin URL) olarak şunu verin: {{url}}",
      "Zincir Kodu ve POS Satıcı ID yalnızca DH istediyse doldurulur. Ekip adresi tanımlayınca siparişler anında gelir; Durum 'Bağlı' olur.",
    ],
  },
};
