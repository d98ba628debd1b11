import type { CustomerAddressDto, CustomerDto } from '@shared/domain/customers/customer';

// "Moda Cad. 5, Caferağa Mah. Kadıköy" → Caferağa
const NEIGHBOURHOOD = /(\p{L}[\p{L}0-9.'’ ]*?)\s+(?:Mahallesi|Mah\.?|Mh\.?)(?=$|[\s/,])/iu;

const neighbourhoodIn = (text: string) => NEIGHBOURHOOD.exec(text)?.[1];

const placeOf = ({ district, fullText }: CustomerAddressDto) =>
  (district && (neighbourhoodIn(district) ?? district.split('/', 1)[0]?.trim())) || neighbourhoodIn(fullText);

// As couriers call it. Null: no address says.
export function districtOf({ addresses }: Pick<CustomerDto, 'addresses'>): string | null {
  for (const address of addresses) {
    const place = placeOf(address)?.trim();
    if (place) return place;
  }
  return null;
}
