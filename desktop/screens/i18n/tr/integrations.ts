/*
 * Builds the Turkish text tree for the platform integrations screen. Failure messages sit flat at
 * the top level under snake_case keys, while the tabs and panels have nested sections, many of
 * them imported from their own modules. The object holds only text, so choosing a message and
 * filling its placeholders is left to whoever reads it.
 */
import { accounts } from './integrations/accounts';
import { credentials } from './integrations/credentials';
import { events } from './integrations/events';
import { health } from './integrations/health';
import { help } from './integrations/help';
import { map } from './integrations/map';
import { pricing } from './integrations/pricing';
import { store } from './integrations/store';

/**
 * The snake_case keys work as message identifiers: renaming one here alone would leave a lookup by
 * the old name without its Turkish text. Some messages state limits as plain words, such as 30
 * seconds between reads or 1000 products per push, so they do not follow a changed limit and must
 * be edited with it. The alert group words four specific background problems, and alertFallback is
 * the general wording beside them. The title, tabs.accounts and tabs.events are separate strings
 * from the titles inside the sections, so a rename on screen may need both edited.
 */
export const integrations = {
  account_not_found: 'Marka bulunamadı — ekran güncel olmayabilir, yenileyin.',
  account_platform_mismatch: 'Marka başka bir platforma ait.',
  alertFallback: 'Platform entegrasyonunda sorun oluştu — Entegrasyonlar ekranını kontrol edin',
  credentials_missing: 'Bu markanın anahtarları kayıtlı değil',
  crypto_unavailable: 'Sunucunun şifreleme anahtarı ayarlı değil — sistem yöneticisine başvurun',
  delivery_time_own_courier_only: 'Teslimat süresi yalnızca kendi kuryesiyle dağıtan mağazada değişir',
  external_id_conflict: 'Platform sipariş numarası başka bir restoranla çakışıyor',
  external_restaurant_id_taken: 'Bu mağaza kimliği bu platformda zaten kullanılıyor.',
  getir_no_chain_menu: 'Bu Getir hesabında zincir menü yok; fiyat gönderilmedi',
  invalid_credentials: 'Anahtarlar bu platformun beklediği biçimde değil.',
  invalid_mapping: 'Eşleştirme geçersiz — ürün, porsiyon ve seçenek bu restorana ait olmalı',
  platform_error: 'Platform isteği kabul etmedi',
  platform_rate_limited: "Platform 30 sn'de bir okumaya izin veriyor; biraz sonra yeniden deneyin",
  price_push_unsupported: 'Bu platforma fiyat gönderilemez',
  pricing_disabled: 'Önce fiyat gönderimini açıp kaydedin',
  pricing_no_products: 'Eşleşmiş ürün yok',
  pricing_too_many_products: 'Tek seferde en çok 1000 ürün',
  store_action_unsupported: 'Bu platform bu işlemi desteklemiyor',
  store_control_unsupported: 'Bu platform mağaza yönetimini desteklemiyor',
  store_id_missing: 'Hesapta platform mağaza numarası yok',
  store_not_found: 'Mağaza platformun listesinde bulunamadı',
  tg_outside_hours: 'Çalışma saatleri dışında açılamaz',
  title: 'Entegrasyonlar',
  trendyol_endpoint_unavailable: "Bu mağaza Uber Eats'e geçtiği için Trendyol bu özelliği artık sunmuyor",
  trendyol_split_hours: 'Platformda öğle arası var; onaylamadan saatler gönderilmez',
  unclassified_payload: 'Platformdan gelen veri tanınamadı',
  unsupported_platform: 'Bu platform için bağlantı henüz desteklenmiyor.',
  zone_basket_unknown: 'Bölgenin min. sepeti okunamadı; süre değiştirilmedi',
  zone_eta_invalid: 'Bu süre platformun seçenekleri arasında yok',
  accounts,
  alert: {
    event_failed: 'Bir platform siparişi işlenemedi — Entegrasyonlar ekranından yeniden deneyin',
    poll_failed: 'Platformdan siparişler çekilemiyor — bağlantıyı ve hesap bilgilerini kontrol edin',
    pushback_dead:
      'Platforma durum bildirimi kalıcı olarak iletilemedi — Entegrasyonlar ekranını kontrol edin',
    webhook_unresolved: 'Bir platform bildiriminin hangi restorana ait olduğu çözülemedi',
  },
  credentials,
  events,
  health,
  help,
  map,
  pricing,
  store,
  tabs: {
    accounts: 'Hesaplar',
    events: 'Başarısız Olaylar',
    map: 'Eşleştirme',
    overview: 'Genel Bakış',
  },
};
