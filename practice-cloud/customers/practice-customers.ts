/*
 * Makes up the customers of a practice restaurant, with names, notes, birthdays and one or two
 * addresses each. Ids, names and phone numbers follow from the customer's position, while the
 * remaining details are drawn from a generator created for the restaurant. That keeps the first
 * customer of restaurant 1 predictable, and REGULAR relies on it.
 */
import type { CustomerAddressDto, CustomerDto } from '@shared/domain/customers/customer';
import { type DataRestaurant, dataId } from '../data/ids';
import { createRandom, type Random } from '../data/random';
import { addressText, HOUSES, houseAt, STREETS } from '../data/streets';

// What a customer has ordered is counted when somebody asks.
export type Customer = Omit<CustomerDto, 'orderCount' | 'lastOrderAt'>;

const FIRST_NAMES = (
  'Ayşe Mehmet Fatma Mustafa Emine Ahmet Zeynep Ali Elif Hüseyin Merve Hasan Özlem Murat Esra Yusuf Gülşen ' +
  'Emre Büşra Burak Çiğdem Ömer Selin Okan Derya Cem Şeyma Volkan İrem Kaan Nazlı Tolga Pınar Serkan Ebru ' +
  'Barış Sibel Onur Hande Uğur'
).split(' ');

const LAST_NAMES = (
  'Yılmaz Kaya Demir Şahin Çelik Yıldız Yıldırım Öztürk Aydın Özdemir Arslan Doğan Kılıç Aslan Çetin Kara Koç ' +
  'Kurt Özkan Şimşek Polat Korkmaz Erdoğan Güneş Aksoy Bulut Turan Ünal Taş Işık'
).split(' ');

const CUSTOMER_NOTES = ['Zile basmayın, bebek uyuyor', 'Bol acı sever', 'Kapıda kart ile öder', 'Fiş ister'];
const DIRECTIONS = ['Eczanenin üstü', 'Sarı bina', 'Okulun karşısı', 'Arka kapıdan girilecek', 'Market yanı'];

/**
 * Phone numbers end in 2000 plus the customer's number, so they keep four final digits up to 7999
 * customers.
 */
const COUNTS: Record<DataRestaurant, number> = { 1: 200, 2: 40 };

// Whom tests and practice calls name.
export const REGULAR = { id: dataId(1, 'customer', 1), name: 'Ayşe Yılmaz', phone: '+905311002001' };

/**
 * The caller numbers addresses as customer times 10 plus place, so customer 2 has 21 and 22. A
 * last digit of 1 is the first address and gets the home label; the second gets the work label.
 */
function address(restaurant: DataRestaurant, number: number, random: Random): CustomerAddressDto {
  const street = random.pick(STREETS);
  // The same house goes into the text, the building and the coordinates, so the three agree.
  const house = random.between(1, HOUSES - 1);
  return {
    id: dataId(restaurant, 'address', number),
    label: number % 10 === 1 ? 'Ev' : 'İş',
    fullText: addressText(street, house),
    district: street.neighbourhood.district,
    directions: random.chance(30) ? random.pick(DIRECTIONS) : null,
    building: random.chance(40) ? String(house) : null,
    floor: random.chance(70) ? String(random.between(1, 6)) : null,
    door: random.chance(70) ? String(random.between(1, 18)) : null,
    ...houseAt(street, house),
  };
}

export function practiceCustomers(restaurant: DataRestaurant): Customer[] {
  // One generator is handed through all customers and their addresses, so the order of the draws
  // is part of the result.
  const random = createRandom(restaurant);
  return Array.from({ length: COUNTS[restaurant] }, (_, index) => {
    const number = index + 1;
    const addresses = random.chance(25) ? 2 : 1;
    const hasBirthday = random.chance(30);
    // There are 40 first and 30 last names. Adding the number of full rounds of 40 keeps pairs
    // apart: index 120 gets last name 843 % 30 = 3, where 840 % 30 = 0 would repeat the pair of
    // index 0. Birthdays stop at day 28, which exists in every month.
    return {
      id: dataId(restaurant, 'customer', number),
      name: `${FIRST_NAMES[index % FIRST_NAMES.length]} ${LAST_NAMES[(index * 7 + Math.floor(index / 40)) % LAST_NAMES.length]}`,
      phone: `+9053${restaurant}100${String(2000 + number)}`,
      note: random.chance(10) ? random.pick(CUSTOMER_NOTES) : null,
      birthDay: hasBirthday ? random.between(1, 28) : null,
      birthMonth: hasBirthday ? random.between(1, 12) : null,
      archivedAt: null,
      addresses: Array.from({ length: addresses }, (_, place) =>
        address(restaurant, number * 10 + place + 1, random),
      ),
    };
  });
}
