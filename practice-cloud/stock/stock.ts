/*
 * Keeps the levels of the store room and the list of movements that explains them. Purchases,
 * waste, counts and orders all end in move, which changes the level and writes the movement
 * together. Orders arrive through the callbacks of the order book: takeFor compares what an order
 * has taken so far with what it needs now and books the difference.
 */
import { newId } from '@shared/domain/ids/new-id';
import type { OrderDto } from '@shared/domain/orders/order';
import { istanbulBusinessDate } from '@shared/domain/time/istanbul';
import { recipeLinesFor } from '@shared/records/stock/recipe-cost';
import {
  type StockItemDto,
  type StockMovementDto,
  stockCountInputSchema,
  stockItemInputSchema,
  stockItemPatchInputSchema,
  stockMovementQuerySchema,
  stockPurchaseInputSchema,
  stockWasteInputSchema,
} from '@shared/records/stock/stock-items';
import { CloudError } from '../core/cloud-error';
import type { Core } from '../core/core';
import { isCancelled } from '../core/order-record';
import type { Restaurant } from '../core/restaurant';
import { type Item, itemOf, store } from './store-room';

type WithId = { Params: { id: string } };
/**
 * Only kind and quantity are required; move fills in the rest. The quantity is signed: above 0
 * adds to the level, below 0 takes from it.
 */
type Movement = Partial<Omit<StockMovementDto, 'id' | 'stockItemId'>> &
  Pick<StockMovementDto, 'kind' | 'quantityMilli'>;

const PAGE = 50;

/**
 * A minimum of 0 turns the warning off, and a level equal to the minimum is already low.
 * Quantities are thousandths, hence the division: 18_400 at 52_000 kuruş is worth 956_800. A level
 * below 0 is worth 0.
 */
const shown = (item: Item): StockItemDto => ({
  ...item,
  isLow: item.minQuantityMilli > 0 && item.quantityMilli <= item.minQuantityMilli,
  valueKurus: Math.max(0, Math.round((item.quantityMilli * item.unitCostKurus) / 1000)),
});

// The store room: its levels follow what is bought, thrown away, counted and sold.
export function openStock({ app, enter, book }: Core) {
  // Nothing stops the level at 0, so sales can take it below. New movements go to the front, which
  // gives the pages their order of newest first. The movement is spread last so that its own
  // fields win over the nulls.
  function move(restaurant: Restaurant, item: Item, movement: Movement): StockItemDto {
    item.quantityMilli += movement.quantityMilli;
    item.updatedAt = new Date().toISOString();
    store(restaurant).movements.unshift({
      id: newId(),
      stockItemId: item.id,
      stockItemName: item.name,
      unit: item.unit,
      unitCostKurus: null,
      orderId: null,
      dailyNumber: null,
      note: null,
      actorName: null,
      createdAt: item.updatedAt,
      ...movement,
    });
    return shown(item);
  }

  // Staff book only what is still in use.
  function bookBy(path: string, movementOf: (item: Item, body: unknown) => Movement) {
    app.post<WithId>(`/stock/items/:id/${path}`, async (request) => {
      const { restaurant, user } = enter(request);
      const item = itemOf(restaurant, request.params.id);
      if (!item.active) throw new CloudError(409, 'stock.archived');
      // movementOf runs before move, so it still sees the old level, and a body that fails to
      // parse books nothing.
      return move(restaurant, item, { ...movementOf(item, request.body), actorName: user.name });
    });
  }

  app.get<{ Querystring: { archived?: string } }>('/stock/items', async (request) => {
    const { items } = store(enter(request).restaurant);
    return items.filter(({ active }) => active || request.query.archived === 'true').map(shown);
  });

  app.post('/stock/items', async (request) => {
    const { restaurant } = enter(request);
    const item = {
      id: newId(),
      quantityMilli: 0,
      active: true,
      updatedAt: new Date().toISOString(),
      ...stockItemInputSchema.parse(request.body),
    };
    store(restaurant).items.push(item);
    return shown(item);
  });

  app.patch<WithId>('/stock/items/:id', async (request) => {
    const { restaurant } = enter(request);
    const item = itemOf(restaurant, request.params.id);
    const patch = stockItemPatchInputSchema.parse(request.body);
    const { movements, recipes } = store(restaurant);
    // With a movement or a recipe on it, a new unit would change what the old numbers mean: 180 is
    // 180 g for an item in kg but 0.18 g for one in g.
    const isUsed =
      movements.some(({ stockItemId }) => stockItemId === item.id) ||
      [...recipes.values()].flat().some(({ stockItemId }) => stockItemId === item.id);
    if (patch.unit && patch.unit !== item.unit && isUsed) throw new CloudError(409, 'stock.unit_locked');
    return shown(Object.assign(item, patch));
  });

  app.delete<WithId>('/stock/items/:id', async (request) => {
    const item = itemOf(enter(request).restaurant, request.params.id);
    // The item is only archived, because movements and recipes still point to its id.
    return shown(Object.assign(item, { active: false }));
  });

  bookBy('purchase', (item, body) => {
    const { quantityMilli, unitCostKurus, note = null } = stockPurchaseInputSchema.parse(body);
    // The latest price applies to the whole stock, not just to what was bought; there is no
    // averaging. Parsing comes first, so a bad body leaves the price alone.
    item.unitCostKurus = unitCostKurus;
    return { kind: 'PURCHASE', quantityMilli, unitCostKurus, note };
  });
  bookBy('waste', (_, body) => {
    const { quantityMilli, note = null } = stockWasteInputSchema.parse(body);
    // Waste is sent as a positive amount and booked as a negative one.
    return { kind: 'WASTE', quantityMilli: -quantityMilli, note };
  });
  bookBy('count', (item, body) => {
    const { actualMilli, note = null } = stockCountInputSchema.parse(body);
    // Books the gap between counted and recorded: 10_000 counted at a level of 20_400 gives
    // -10_400, and the level ends at what was counted.
    return { kind: 'COUNT', quantityMilli: actualMilli - item.quantityMilli, note };
  });

  app.get('/stock/movements', async (request) => {
    const { restaurant } = enter(request);
    const { itemId, kind, from, to, page } = stockMovementQuerySchema.parse(request.query);
    const found = store(restaurant).movements.filter(({ stockItemId, kind: own, createdAt }) => {
      // from and to are Istanbul days and both are included, so the instant is turned into its day
      // first.
      const day = istanbulBusinessDate(new Date(createdAt));
      return (
        (!itemId || stockItemId === itemId) &&
        (!kind || own === kind) &&
        (!from || day >= from) &&
        (!to || day <= to)
      );
    });
    // Pages start at 0: page 1 holds the 51st to the 100th movement, and there is more only from
    // the 101st on.
    const end = (page + 1) * PAGE;
    return { movements: found.slice(page * PAGE, end), hasMore: found.length > end };
  });

  // An order takes its ingredients once it is accepted, the difference when it is changed, and gives them back when it is
  // cancelled.
  book.onMove(takeFor);
  // An order that has taken nothing yet is left alone here; its first move will count it as it
  // then stands.
  book.onChange((restaurant, order) => {
    if (store(restaurant).takenFor.has(order.id)) takeFor(restaurant, order);
  });

  // Books the difference between what the order took before and what it needs now. From 120 to 300
  // is a SALE of -180; a cancelled order needs nothing, so 300 comes back as a REVERSE. Running it
  // twice on an unchanged order books nothing the second time.
  function takeFor(restaurant: Restaurant, order: OrderDto) {
    const { items, takenFor } = store(restaurant);
    const before = takenFor.get(order.id);
    const now = isCancelled(order) ? new Map<string, number>() : ingredientsOf(restaurant, order);
    // Remembered for the next comparison; without it the same ingredients would be taken again on
    // each move.
    takenFor.set(order.id, now);
    for (const item of items.filter(({ active }) => active)) {
      const quantityMilli = (before?.get(item.id) ?? 0) - (now.get(item.id) ?? 0);
      const kind = quantityMilli > 0 ? 'REVERSE' : 'SALE';
      const { id: orderId, dailyNumber } = order;
      if (quantityMilli !== 0) move(restaurant, item, { kind, quantityMilli, orderId, dailyNumber });
    }
  }
}

// By item, how much of it goes into the order.
function ingredientsOf(restaurant: Restaurant, { items }: OrderDto): Map<string, number> {
  const { recipes } = store(restaurant);
  const ingredients = new Map<string, number>();
  for (const { productId, variantId, qty } of items) {
    // A product without a recipe takes nothing from stock.
    const recipe = recipes.get(productId ?? '') ?? [];
    for (const { stockItemId, quantityMilli } of recipeLinesFor(recipe, variantId)) {
      if (!itemOf(restaurant, stockItemId).active) continue;
      // Several lines can share an item, so amounts are added up: two Lahmacun at 60 and one Adana
      // Dürüm at 120 make 240 of Dana kıyma.
      ingredients.set(stockItemId, (ingredients.get(stockItemId) ?? 0) + quantityMilli * qty);
    }
  }
  return ingredients;
}
