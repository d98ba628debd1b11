/*
 * Builds the contact data, profile and settings of the two practice restaurants from one small
 * table of shops. practiceShop turns a restaurant number into phone, address, district and what
 * houseAt adds; the other two functions pick their fields from that result, so profile and
 * settings carry the same address. The settings run through the schema, so a value that breaks it
 * throws here.
 */
import type { MapPoint } from '@shared/domain/delivery/distance';
import {
  type RestaurantSettingsDto,
  restaurantSettingsDtoSchema,
} from '@shared/domain/settings/restaurant-settings';
import type { RestaurantProfile } from '@shared/records/accounts/restaurant-profile';
import type { DataRestaurant } from '../data/ids';
import { addressText, CITY, houseAt, STREETS, type Street } from '../data/streets';

/**
 * The street has to match a name in STREETS letter by letter, since practiceShop looks it up by
 * that text.
 */
const SHOPS: Record<DataRestaurant, { phone: string; street: string; house: number }> = {
  1: { phone: '0216 450 12 34', street: 'Söğütlüçeşme Cad.', house: 42 },
  2: { phone: '0216 450 56 78', street: 'Moda Cad.', house: 118 },
};

export const OWN_PAYMENT_METHOD = 'Havale';
const CUSTOM_PAYMENT = '019b3f60-0000-7000-8000-000000000301';

export function practiceShop(restaurant: DataRestaurant) {
  const { phone, street: name, house } = SHOPS[restaurant];
  const street = STREETS.find((each) => each.name === name) as Street;
  return {
    phone,
    address: addressText(street, house),
    district: street.neighbourhood.district,
    ...houseAt(street, house),
  };
}
type Shop = ReturnType<typeof practiceShop>;

export const practiceProfile = (name: string, { phone, address }: Shop): RestaurantProfile => ({
  name,
  phone,
  address,
  logoUrl: null,
});

/**
 * Money is in kuruş: the first tier covers up to 1500 metres with a basket of 200 lira and a fee
 * of 20 lira.
 */
export const practiceSettings = ({ address, district, lat, lng }: Shop & MapPoint): RestaurantSettingsDto =>
  restaurantSettingsDtoSchema.parse({
    avgDeliveryMinutes: 35,
    shopAddress: address,
    shopLat: lat,
    shopLng: lng,
    shopCity: CITY,
    shopDistrict: district,
    defaultDeliveryFeeKurus: 3000,
    customPaymentMethods: [{ id: CUSTOM_PAYMENT, name: OWN_PAYMENT_METHOD, scope: 'BOTH', icon: 'landmark' }],
    deliveryTiers: [
      { upToMeters: 1500, minBasketKurus: 20_000, feeKurus: 2000 },
      { upToMeters: 3500, minBasketKurus: 30_000, feeKurus: 4000 },
      { upToMeters: 6000, minBasketKurus: 50_000, feeKurus: 7000 },
    ],
    loyalty: { enabled: true, reward: { type: 'DISCOUNT', amountKurus: 20_000 } },
    receiptFooter: 'Afiyet olsun!',
    kitchenScreen: true,
    tableQr: { ordering: true, calls: true },
    homeModules: { stock: true, staffShifts: true, reservations: true },
  });
