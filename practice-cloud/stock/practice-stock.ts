/*
 * Holds the opening stock of the practice store room and the recipes that draw on it. Recipes
 * refer to items by name, so an ingredient has to be spelled exactly as in FIRST_ITEMS.
 */
import type { StockUnit } from '@shared/records/stock/stock-quantity';

type FirstItem = {
  name: string;
  unit: StockUnit;
  /**
   * Thousandths of the unit: 18_400 of a kg item is 18.4 kg. In a recipe, 180 of a kg item is
   * therefore 180 g, while 6000 of one kept in g is 6 g.
   */
  quantityMilli: number;
  minQuantityMilli: number;
  /**
   * The price of one whole unit, not of a thousandth.
   */
  unitCostKurus: number;
};

const item = (
  name: string,
  unit: StockUnit,
  quantityMilli: number,
  minQuantityMilli: number,
  unitCostKurus: number,
): FirstItem => ({ name, unit, quantityMilli, minQuantityMilli, unitCostKurus });

/**
 * Domates starts below its minimum, 9200 against 12_000, so one item is low from the beginning.
 */
export const FIRST_ITEMS = [
  item('Ayran (kutu)', 'adet', 96_000, 48_000, 1200),
  item('Dana kıyma', 'kg', 18_400, 10_000, 52_000),
  item('Domates', 'kg', 9200, 12_000, 4500),
  item('Kaşar peyniri', 'kg', 6350, 4000, 38_000),
  item('Kuyruk yağı', 'kg', 4100, 2000, 34_000),
  item('Kuzu kuşbaşı', 'kg', 11_750, 8000, 68_000),
  item('Lavaş', 'adet', 240_000, 100_000, 550),
  item('Paket kutusu', 'adet', 310_000, 150_000, 380),
  item('Pirinç', 'kg', 25_000, 10_000, 7800),
  item('Pul biber', 'g', 1_850_000, 500_000, 45),
  item('Sivri biber', 'kg', 7400, 5000, 6500),
  item('Un', 'kg', 42_000, 25_000, 2900),
];

// By dish, how much of what goes into one portion.
export const FIRST_RECIPES: Record<string, Record<string, number>> = {
  'Adana Kebap': {
    'Dana kıyma': 180,
    'Kuyruk yağı': 30,
    Lavaş: 2000,
    Domates: 120,
    'Sivri biber': 80,
    'Pul biber': 6000,
  },
  'Urfa Kebap': { 'Dana kıyma': 180, 'Kuyruk yağı': 30, Lavaş: 2000, Domates: 120, 'Sivri biber': 80 },
  'Adana Dürüm': { 'Dana kıyma': 120, 'Kuyruk yağı': 20, Lavaş: 1000, Domates: 60 },
  'Kuşbaşı Kebap': { 'Kuzu kuşbaşı': 200, Lavaş: 2000, Domates: 120, 'Sivri biber': 80 },
  Lahmacun: { Un: 90, 'Dana kıyma': 60, Domates: 40 },
  'Kaşarlı Pide': { Un: 180, 'Kaşar peyniri': 110 },
  Ayran: { 'Ayran (kutu)': 1000 },
};
