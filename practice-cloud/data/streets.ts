/*
 * Describes a small delivery area and converts between its addresses and points on the map. Each
 * neighbourhood has a centre, from which its streets are laid out as straight lines when the
 * module loads. A house is a share of the way along its street, so a street and a number are
 * enough to get a point or a written address. The search goes the other way, from typed text to
 * streets with a house number.
 */
import type { MapPoint } from '@shared/domain/delivery/distance';
import { foldTr } from '@shared/domain/text/fold-tr';

// The part of İstanbul that the practice restaurants deliver to. Customers live here, and the maps know no other place.

export const CITY = 'İstanbul';

type Neighbourhood = { name: string; district: string; centre: MapPoint; streets: string[] };

const near = (
  name: string,
  district: string,
  lat: number,
  lng: number,
  streets: string[],
): Neighbourhood => ({
  name,
  district,
  centre: { lat, lng },
  streets,
});

export const NEIGHBOURHOODS: readonly Neighbourhood[] = [
  near('Caferağa', 'Kadıköy', 40.9865, 29.0245, [
    'Moda Cad.',
    'Bahariye Cad.',
    'Sakız Sok.',
    'Mühürdar Cad.',
  ]),
  near('Osmanağa', 'Kadıköy', 40.9912, 29.0285, ['Söğütlüçeşme Cad.', 'Kuşdili Cad.', 'Halitağa Cad.']),
  near('Rasimpaşa', 'Kadıköy', 40.9965, 29.0275, ['Karakolhane Cad.', 'Uzunhafız Sok.', 'Taşlıbayır Sok.']),
  near('Hasanpaşa', 'Kadıköy', 40.997, 29.0435, ['Kurbağalıdere Cad.', 'Sarayardı Cad.', 'Uzunçayır Cad.']),
  near('Acıbadem', 'Kadıköy', 41.0035, 29.0465, ['Acıbadem Cad.', 'Çeçen Sok.', 'Tekin Sok.']),
  near('Koşuyolu', 'Kadıköy', 41.0085, 29.036, ['Koşuyolu Cad.', 'Muhittin Üstündağ Cad.', 'Validebağ Sok.']),
  near('Zühtüpaşa', 'Kadıköy', 40.9845, 29.038, [
    'Rüştiye Sok.',
    'Fener Kalamış Cad.',
    'Yoğurtçu Parkı Cad.',
  ]),
  near('Fenerbahçe', 'Kadıköy', 40.9725, 29.043, ['Bağdat Cad.', 'Alageyik Sok.', 'Faruk Ayanoğlu Cad.']),
  near('Göztepe', 'Kadıköy', 40.979, 29.0625, ['Tütüncü Mehmet Efendi Cad.', 'Fahrettin Kerim Gökay Cad.']),
  near('Selimiye', 'Üsküdar', 41.0065, 29.0165, [
    'Selimiye Kışla Cad.',
    'Çeşmei Kebir Cad.',
    'Harem İskele Cad.',
  ]),
  near('Altunizade', 'Üsküdar', 41.0205, 29.0435, ['Kısıklı Cad.', 'Okul Sok.', 'Ord. Prof. Fahrettin Cad.']),
  near('Yenisahra', 'Ataşehir', 40.9845, 29.0905, ['Yavuz Selim Cad.', 'Fevzi Paşa Cad.', 'Sütçüyolu Cad.']),
];

export type Street = { name: string; neighbourhood: Neighbourhood; start: MapPoint; end: MapPoint };

/**
 * Used for latitude and longitude alike, so a street to the north is longer in metres than one to
 * the east: about 245 against 185 for each half.
 */
const STREET_HALF_DEGREES = 0.0022;

// The streets of a neighbourhood cross it in different directions, side by side.
export const STREETS: readonly Street[] = NEIGHBOURHOODS.flatMap((neighbourhood) =>
  neighbourhood.streets.map((name, index) => {
    const { lat, lng } = neighbourhood.centre;
    // The directions share half a turn, because after a half turn a line lies on itself again.
    // Three streets run at 0, 60 and 120 degrees, where 0 is due east.
    const direction = (index * Math.PI) / neighbourhood.streets.length;
    // Each further street is moved a little to the north and west, so that they do not all cross
    // in the centre.
    const middle = { lat: lat + index * 0.0004, lng: lng - index * 0.0005 };
    const north = Math.sin(direction) * STREET_HALF_DEGREES;
    const east = Math.cos(direction) * STREET_HALF_DEGREES;
    return {
      name,
      neighbourhood,
      start: { lat: middle.lat - north, lng: middle.lng - east },
      end: { lat: middle.lat + north, lng: middle.lng + east },
    };
  }),
);

export const HOUSES = 120;

/**
 * Six decimals are about a tenth of a metre.
 */
const rounded = (degrees: number) => Math.round(degrees * 1e6) / 1e6;

export function houseAt({ start, end }: Street, house: number): MapPoint {
  // The remainder keeps every whole number on the street: 30 is a quarter of the way along, 150
  // lands on the same point, and 120 is back at the start.
  const share = (house % HOUSES) / HOUSES;
  return {
    lat: rounded(start.lat + (end.lat - start.lat) * share),
    lng: rounded(start.lng + (end.lng - start.lng) * share),
  };
}

export const addressText = ({ name, neighbourhood }: Street, house: number) =>
  `${neighbourhood.name} Mah. ${name} No: ${house}, ${neighbourhood.district}/${CITY}`;

/**
 * Words of a written address that belong to no street. If they stayed among the names, "mah" would
 * have to fit a street and the search would come back empty.
 */
const OTHER_WORDS = ['mah', 'no', 'kat', 'daire', 'apt'];

export type House = { street: Street; house: number };

// "moda cad 12" as well as "Caferağa Mah. Moda Cad. No: 12, Kadıköy/İstanbul".
export function findHouses(text: string): House[] {
  const words = foldTr(text).split(' ');
  // The first word made only of digits is the house, and without one it is 1. A word such as "12a"
  // is neither house nor name, since names may not begin with a digit.
  const house = Number(words.find((word) => /^\d+$/.test(word)) ?? 1);
  const names = words.filter((word) => word !== '' && !/^\d/.test(word) && !OTHER_WORDS.includes(word));
  // Every typed word has to begin some word of the street, its neighbourhood, district or city, so
  // a district alone brings all of its streets. The check on length is needed because every() is
  // true for an empty list, and a bare number would match all streets.
  const matches = STREETS.filter(({ name, neighbourhood }) => {
    const known = foldTr(`${name} ${neighbourhood.name} ${neighbourhood.district} ${CITY}`).split(' ');
    return names.length > 0 && names.every((word) => known.some((part) => part.startsWith(word)));
  });
  return matches.map((street) => ({ street, house }));
}
