/*
 * Builds the complete menu of a practice restaurant from tables written in lira. One pass over the
 * categories turns each dish into a product with its portions and option groups, and converts
 * prices to kurus on the way. Ids are derived from positions and running counts, so the same
 * tables give the same numbers on every run. Restaurant 2 is the branch, which gets fewer
 * categories and higher dish prices.
 */
import type {
  MenuSnapshotCategory,
  MenuSnapshotModifierGroup,
  MenuSnapshotProduct,
  MenuSnapshotVariant,
} from '@shared/domain/menu/menu-snapshot';
import { type DataRestaurant, dataId } from '../data/ids';

// Prices are in lira here, as the restaurant's menu card has them.

type OptionGroup = { min: number; max: number; options: Record<string, number> };

/**
 * Ids depend on the order here: a group is numbered by its place in the table and an option by its
 * place in the group. An entry put anywhere but at the end shifts the ids of those after it.
 */
const OPTION_GROUPS = {
  Acı: { min: 1, max: 1, options: { Acısız: 0, 'Az acılı': 0, Acılı: 0 } },
  Çıkarılacaklar: {
    min: 0,
    max: 4,
    options: { Soğansız: 0, Domatessiz: 0, Maydanozsuz: 0, Lavaşsız: -10 },
  },
  Ekstralar: {
    min: 0,
    max: 3,
    options: { 'Ekstra lavaş': 15, 'Kaşar peyniri': 45, 'Közlenmiş biber': 30, 'Çift et': 140 },
  },
  İçecek: { min: 1, max: 1, options: { Ayran: 0, Şalgam: 0, Kola: 25, Gazoz: 15 } },
} satisfies Record<string, OptionGroup>;
/**
 * Taken from the table's own keys, so a category that names an unknown group fails to compile.
 * This works because satisfies checks the table without widening its keys to string.
 */
type GroupName = keyof typeof OPTION_GROUPS;

type Category = {
  name: string;
  groups?: GroupName[];
  // What a portion costs of the full price.
  portions?: Record<string, number>;
  /**
   * Full price in lira by dish name; the order of the keys becomes the sort order.
   */
  products: Record<string, number>;
};

/**
 * Products and variants are numbered in the order of this list, so a dish added in the middle
 * changes the ids of those that follow.
 */
const MENU: Category[] = [
  {
    name: 'Dürümler',
    groups: ['Acı', 'Çıkarılacaklar', 'Ekstralar'],
    products: {
      'Adana Dürüm': 280,
      'Urfa Dürüm': 280,
      'Tavuk Dürüm': 230,
      'Ciğer Dürüm': 270,
      'Beyti Dürüm': 320,
      'Kuşbaşı Dürüm': 340,
      'Et Döner Dürüm': 310,
      'Tavuk Döner Dürüm': 210,
      'Çiğ Köfte Dürüm': 140,
    },
  },
  {
    name: 'Kebaplar',
    groups: ['Acı', 'Ekstralar'],
    portions: { 'Bir porsiyon': 1, 'Bir buçuk porsiyon': 1.4 },
    products: {
      'Adana Kebap': 420,
      'Urfa Kebap': 420,
      'Kuşbaşı Kebap': 520,
      'Kuzu Şiş': 560,
      'Tavuk Şiş': 360,
      'Tavuk Kanat': 350,
      'Beyti Sarma': 490,
      İskender: 510,
      'Ali Nazik': 500,
      'Karışık Izgara': 720,
    },
  },
  {
    name: 'Pide ve Lahmacun',
    products: {
      Lahmacun: 110,
      'Antep Lahmacun': 130,
      'Fındık Lahmacun (4 adet)': 180,
      'Kıymalı Pide': 290,
      'Kuşbaşılı Pide': 360,
      'Kaşarlı Pide': 270,
      'Sucuklu Pide': 310,
      'Ispanaklı Pide': 250,
      'Kapalı Pide': 310,
      'Karışık Pide': 350,
    },
  },
  {
    name: 'Menüler',
    groups: ['İçecek'],
    products: {
      'Adana Dürüm Menü': 360,
      'Tavuk Dürüm Menü': 300,
      'Lahmacun Menü (3 adet)': 380,
      'Öğrenci Menüsü': 240,
      'Aile Menüsü (4 kişilik)': 1450,
    },
  },
  {
    name: 'Çorbalar',
    portions: { Yarım: 0.6, Tam: 1 },
    products: {
      'Mercimek Çorbası': 110,
      'Ezogelin Çorbası': 110,
      'Yayla Çorbası': 110,
      'İşkembe Çorbası': 170,
      'Kelle Paça': 190,
    },
  },
  {
    name: 'Salata ve Mezeler',
    products: {
      'Çoban Salata': 130,
      'Gavurdağı Salatası': 170,
      'Mevsim Salata': 120,
      'Acılı Ezme': 110,
      Haydari: 110,
      Humus: 130,
      Cacık: 90,
      'Patlıcan Közleme': 140,
      'Patates Kızartması': 130,
    },
  },
  {
    name: 'Tatlılar',
    products: {
      Künefe: 220,
      'Fıstıklı Baklava': 260,
      Katmer: 290,
      Sütlaç: 130,
      Kazandibi: 140,
      Dondurma: 110,
    },
  },
  {
    name: 'İçecekler',
    products: {
      Ayran: 45,
      'Yayık Ayran': 65,
      Şalgam: 55,
      Kola: 70,
      Gazoz: 60,
      'Meyve Suyu': 60,
      'Maden Suyu': 35,
      Su: 20,
      Çay: 25,
      'Türk Kahvesi': 80,
    },
  },
];

/**
 * Compared with the dish names above letter by letter. If a dish is renamed there but not here, it
 * comes out as an ordinary active one.
 */
const SOLD_OUT = 'Kazandibi';
/**
 * Inactive like the sold-out dish, but without the stockOut flag, so the menu holds one example of
 * each state.
 */
const SWITCHED_OFF = 'İşkembe Çorbası';

// The branch bakes nothing and is a little dearer.
const BRANCH = { without: 'Pide ve Lahmacun', priceFactor: 1.1 };

/**
 * Rounds to the nearest five lira, which is 500 kurus. At the branch an Adana Dürüm costs 280 *
 * 1.1 = 308 lira; 308 / 5 = 61.6 rounds to 62, which gives 31000 kurus.
 */
const toKurus = (lira: number) => Math.round(lira / 5) * 500;

export function menuCategories(restaurant: DataRestaurant): MenuSnapshotCategory[] {
  const isBranch = restaurant === 2;
  const factor = isBranch ? BRANCH.priceFactor : 1;
  // These run through the whole menu and do not restart with each category, otherwise two dishes
  // of one restaurant would share an id. They start afresh with each call.
  const counts = { product: 0, variant: 0 };

  // The share is applied to the unrounded lira price, so rounding happens once. One and a half
  // portions of Adana Kebap at the main restaurant: 420 * 1.4 = 588 lira, rounded to 590, so 59000
  // kurus.
  function variant([name, share]: [string, number], sortOrder: number, lira: number): MenuSnapshotVariant {
    counts.variant += 1;
    const id = dataId(restaurant, 'variant', counts.variant);
    return { id, name, priceKurus: toKurus(lira * share), sortOrder, active: true };
  }

  function product(
    [name, price]: [string, number],
    sortOrder: number,
    category: Category,
  ): MenuSnapshotProduct {
    counts.product += 1;
    const lira = price * factor;
    return {
      id: dataId(restaurant, 'product', counts.product),
      name,
      priceKurus: toKurus(lira),
      imageUrl: null,
      sortOrder,
      active: name !== SOLD_OUT && name !== SWITCHED_OFF,
      stockOut: name === SOLD_OUT,
      variants: Object.entries(category.portions ?? {}).map((portion, index) =>
        variant(portion, index, lira),
      ),
      modifierGroups: (category.groups ?? []).map((group, index) => optionGroup(restaurant, group, index)),
    };
  }

  // The filter comes before the map, so the branch has no gap in its numbering: Menüler is
  // category 4 at the main restaurant and category 3 at the branch.
  return MENU.filter(({ name }) => !isBranch || name !== BRANCH.without).map((category, sortOrder) => ({
    id: dataId(restaurant, 'category', sortOrder + 1),
    name: category.name,
    sortOrder,
    active: true,
    products: Object.entries(category.products).map((entry, index) => product(entry, index, category)),
  }));
}

// Products that offer the same choice share its group.
function optionGroup(
  restaurant: DataRestaurant,
  name: GroupName,
  sortOrder: number,
): MenuSnapshotModifierGroup {
  // Comes from the table and not from a counter, so each product that carries the group gets the
  // same id for it. Ekstralar is 3 wherever it appears.
  const number = Object.keys(OPTION_GROUPS).indexOf(name) + 1;
  // The annotation widens the entry to the common shape; without it, options would be a union of
  // objects with different keys.
  const { min, max, options }: OptionGroup = OPTION_GROUPS[name];
  // The group's number supplies the hundreds of its modifier numbers: Çift et, the fourth option
  // of group 3, is 303. A group with more than a hundred options would run into the next one's
  // numbers. Price differences are converted as they are, without the branch's factor or the
  // rounding to five lira, and may be negative: Lavaşsız is -1000 kurus.
  return {
    id: dataId(restaurant, 'group', number),
    name,
    minSelect: min,
    maxSelect: max,
    sortOrder,
    modifiers: Object.entries(options).map(([option, lira], index) => ({
      id: dataId(restaurant, 'modifier', number * 100 + index),
      name: option,
      priceDeltaKurus: lira * 100,
      sortOrder: index,
      active: true,
    })),
  };
}
