/*
 * Fills a practice restaurant in memory with customers, products, sales and chats, up to fixed
 * totals. New customers and products are copies of those already there, with ids and names worked
 * out from a running number instead of chance. Customers come first, because the chats are given
 * to the last 2000 of them.
 */
import type { Cloud } from '../../../practice-cloud/cloud';
import type { Restaurant } from '../../../practice-cloud/core/restaurant';
import { dataId } from '../../../practice-cloud/data/ids';
import { chatWith, keepMessage } from '../../../practice-cloud/whatsapp/chats';

const CUSTOMERS = 20_000;
const PRODUCTS = 600;
const CHATS = 2000;
const DAYS = 365;
const ORDERS_PER_DAY = 99;

const MS_PER_DAY = 86_400_000;

// The practice restaurant after a year of good business; the same on every run, but for times, which end yesterday.
export function growRestaurant({ restaurant, reports }: Cloud) {
  addCustomers(restaurant);
  addProducts(restaurant);
  reports.sellMuch(restaurant, DAYS, ORDERS_PER_DAY);
  addChats(restaurant);
}

function addCustomers({ customers }: Restaurant) {
  const first = [...customers];
  // First and last names are drawn at different paces: the last name moves on only every seventh
  // customer, so the copies don't just repeat the full names they started from.
  const wordOf = (index: number, place: 0 | 1) => first[index % first.length]!.name.split(' ')[place];
  for (let index = first.length; index < CUSTOMERS; index++) {
    const like = first[index % first.length]!;
    // The phone number grows by 137 per customer: index 100 gives +905321013700. The last index,
    // 19,999, gives 3,739,863 behind the prefix, still seven digits. Address ids leave room for
    // ten addresses per customer.
    customers.push({
      ...like,
      id: dataId(1, 'customer', index + 1),
      name: `${wordOf(index, 0)} ${wordOf(Math.floor(index / 7), 1)}`,
      phone: `+90532${1_000_000 + index * 137}`,
      addresses: like.addresses.map((address, place) => ({
        ...address,
        id: dataId(1, 'address', index * 10 + place + 11),
      })),
    });
  }
}

// The menu card again and again, with other numbers behind its names.
function addProducts({ categories }: Restaurant) {
  const card = [...categories];
  let count = card.flatMap(({ products }) => products).length;
  for (let edition = 2; count < PRODUCTS; edition++) {
    for (const category of card) {
      // The slice is cut to what is still wanted before count moves: with 590 products so far, a
      // category of 15 gives only its first 10.
      const products = category.products.slice(0, PRODUCTS - count).map((product) => {
        count += 1;
        return { ...product, id: dataId(1, 'product', count), name: `${product.name} ${edition}` };
      });
      if (products.length === 0) return;
      categories.push({
        ...category,
        id: dataId(1, 'category', categories.length + 1),
        name: `${category.name} ${edition}`,
        sortOrder: categories.length,
        products,
      });
    }
  }
}

function addChats(restaurant: Restaurant) {
  // 365 days over 2000 chats is one every 4.38 hours, going back from a day ago to about a year
  // ago.
  const hoursApart = (DAYS * 24) / CHATS;
  for (const [index, { phone }] of restaurant.customers.slice(-CHATS).entries()) {
    const chat = chatWith(restaurant, phone);
    const at = new Date(Date.now() - MS_PER_DAY - index * hoursApart * 3_600_000).toISOString();
    keepMessage(chat, { origin: 'CUSTOMER', text: 'Merhaba, paket servisiniz var mı?', at });
    keepMessage(chat, { origin: 'STAFF', text: 'Merhaba, var efendim.', status: 'READ', at });
    chat.unreadCount = 0;
  }
}
