/*
 * Gives the fixed Turkish wording for the values of the shared enumerations, one record for each
 * list. Code looks a label up by its value, so the stored values stay as they are when a wording
 * changes. Labels demands a text for every value of its union: one added to an enumeration doesn't
 * compile until it is named here.
 */
import type {
  FulfilmentType,
  MealCardBrand,
  OrderChannel,
  OrderStatus,
  PaymentMethod,
  Platform,
  StatusActor,
} from './enumerations';

// Paper and reports say these whatever the screens speak, and so do the screens while they speak Turkish.
type Labels<Value extends string> = Readonly<Record<Value, string>>;

export const ORDER_CHANNEL_LABELS_TR: Labels<OrderChannel> = {
  PHONE: 'Telefon',
  WALK_IN: 'Tezgah',
  TABLE: 'Masa',
  TRENDYOL: 'Trendyol',
  YEMEKSEPETI: 'Yemeksepeti',
  GETIR: 'Getir',
  MIGROS: 'Migros Yemek',
  TIKLA_GELSIN: 'Tıkla Gelsin',
  FUUDY: 'Fuudy',
  WHATSAPP: 'WhatsApp',
};

/**
 * OTHER gives only the general word; the name of the restaurant's own method has to come from the
 * order's data.
 */
export const PAYMENT_METHOD_LABELS_TR: Labels<PaymentMethod> = {
  CASH: 'Nakit',
  CARD_AT_DOOR: 'Kapıda Kart',
  ONLINE_PLATFORM: 'Online Ödendi',
  CARD_IN_STORE: 'Kart (Kasada)',
  MEAL_CARD: 'Yemek Kartı',
  CARI: 'Cari (Veresiye)',
  OTHER: 'Diğer',
};

/**
 * SODEXO shows two names under one key. OTHER reads differently here than among the payment
 * methods, so the two records can't stand in for each other.
 */
export const MEAL_CARD_BRAND_LABELS_TR: Labels<MealCardBrand> = {
  MULTINET: 'Multinet',
  SODEXO: 'Pluxee (Sodexo)',
  EDENRED: 'Edenred',
  SETCARD: 'Setcard',
  TICKET: 'Ticket',
  METROPOL: 'Metropol',
  TOKENFLEX: 'Tokenflex',
  OTHER: 'Diğer Kart',
};

export const FULFILMENT_TYPE_LABELS_TR: Labels<FulfilmentType> = {
  DELIVERY: 'Paket Servis',
  PICKUP: 'Gel-Al',
  DINE_IN: 'Masada Servis',
};

export const ORDER_STATUS_LABELS_TR: Labels<OrderStatus> = {
  NEW: 'Yeni',
  ACCEPTED: 'Onaylandı',
  PREPARING: 'Hazırlanıyor',
  READY: 'Hazır',
  ON_THE_WAY: 'Yolda',
  DELIVERED: 'Teslim Edildi',
  COMPLETED: 'Tamamlandı',
  CANCELLED: 'İptal Edildi',
  REJECTED: 'Reddedildi',
};

/**
 * Not the same texts as for the channels, though the keys match: TRENDYOL and GETIR are longer
 * here.
 */
export const PLATFORM_LABELS_TR: Labels<Platform> = {
  TRENDYOL: 'Trendyol Yemek',
  YEMEKSEPETI: 'Yemeksepeti',
  GETIR: 'Getir Yemek',
  MIGROS: 'Migros Yemek',
  TIKLA_GELSIN: 'Tıkla Gelsin',
  FUUDY: 'Fuudy',
};

export const STATUS_ACTOR_LABELS_TR: Labels<StatusActor> = {
  STAFF: 'Personel',
  COURIER: 'Kurye',
  PLATFORM: 'Platform',
  SYSTEM: 'Sistem',
};
