/*
 * Keeps a restaurant's areas and tables, the pictures of their floor plans and the addresses
 * behind the tables' QR codes. Areas and tables live in arrays on the restaurant and are changed
 * in place, while pictures and renewal counts sit in maps beside them, keyed by id. Handlers
 * resolve ids through areaOf and tableOf, which throw 404, before they write. Deleting is refused
 * while a table concerned has an open bill.
 */
import { newId } from '@shared/domain/ids/new-id';
import type { TableQrCodeDto } from '@shared/records/table-qr/table-qr';
import {
  areaPlanInputSchema,
  diningTableInputSchema,
  diningTablePatchSchema,
  tableAreaInputSchema,
} from '@shared/records/tables/table-areas';
import type { DiningTableDto } from '@shared/records/tables/tables-board';
import { openBill } from '../bills/tables-board';
import { CloudError } from '../core/cloud-error';
import type { Core } from '../core/core';
import { perRestaurant } from '../core/per-restaurant';
import type { Restaurant } from '../core/restaurant';

type WithId = { Params: { id: string } };

// Pictures of floor plans by area, and how often each table's QR code was renewed.
const plans = perRestaurant(() => new Map<string, string>());
/**
 * Only renewed tables have an entry; a missing one counts as 0.
 */
const renewals = perRestaurant(() => new Map<string, number>());

// Areas and tables, laid out by whoever opens the settings.
export function openFloor({ app, enter }: Core) {
  function areaOf({ areas }: Restaurant, areaId: string) {
    const area = areas.find(({ id }) => id === areaId);
    if (!area) throw new CloudError(404, 'tables.area_not_found');
    return area;
  }

  function tableOf({ tables }: Restaurant, tableId: string) {
    const table = tables.find(({ id }) => id === tableId);
    if (!table) throw new CloudError(404, 'tables.table_not_found');
    return table;
  }

  // One open bill among the tables is enough to refuse the whole deletion; an empty list passes.
  function refuseOpenBills(restaurant: Restaurant, tables: readonly DiningTableDto[]) {
    if (tables.some((table) => openBill(restaurant, table)))
      throw new CloudError(409, 'tables.has_open_order');
  }

  // Empties and refills the same array instead of replacing it, so whoever holds a reference to
  // the restaurant's list sees the change.
  const drop = <Item>(list: Item[], isGone: (item: Item) => boolean) =>
    list.splice(0, list.length, ...list.filter((item) => !isGone(item)));

  app.post('/tables/areas', async (request) => {
    const { restaurant } = enter(request);
    // The default applies only when the input leaves boardView out. The patch route has no such
    // default, so there a missing boardView is not reset to GRID by this code.
    const { boardView = 'GRID', ...input } = tableAreaInputSchema.parse(request.body);
    const area = { id: newId(), planVersion: null, boardView, ...input };
    restaurant.areas.push(area);
    return area;
  });

  app.patch<WithId>('/tables/areas/:id', async (request) => {
    const { restaurant } = enter(request);
    return Object.assign(areaOf(restaurant, request.params.id), tableAreaInputSchema.parse(request.body));
  });

  app.delete<WithId>('/tables/areas/:id', async (request) => {
    const { restaurant } = enter(request);
    const area = areaOf(restaurant, request.params.id);
    const isInside = ({ areaId }: DiningTableDto) => areaId === area.id;
    // Checked before either list is touched, so a refusal leaves the area and all its tables in
    // place.
    refuseOpenBills(restaurant, restaurant.tables.filter(isInside));
    // Tables go along with their area; any left behind would make areaOf throw in codeOf and fail
    // the whole list of QR codes.
    drop(restaurant.tables, isInside);
    drop(restaurant.areas, (each) => each === area);
    return {};
  });

  app.put<WithId>('/tables/areas/:id/plan', async (request) => {
    const { restaurant } = enter(request);
    const area = areaOf(restaurant, request.params.id);
    const { image } = areaPlanInputSchema.parse(request.body);
    if (image) plans(restaurant).set(area.id, image);
    else plans(restaurant).delete(area.id);
    // The area carries only a version, not the picture. Each new picture gets a fresh id, even if
    // it equals the last one, and a null image sets planVersion back to null.
    return Object.assign(area, { planVersion: image && newId() });
  });

  app.get<WithId>('/tables/areas/:id/plan', async (request) => {
    const { restaurant } = enter(request);
    // An area without a picture answers with null, while an unknown area is a 404.
    return { image: plans(restaurant).get(areaOf(restaurant, request.params.id).id) ?? null };
  });

  app.post('/tables/tables', async (request) => {
    const { restaurant } = enter(request);
    const input = diningTableInputSchema.parse(request.body);
    // Called only for its 404, so that no table is created in an area that does not exist.
    areaOf(restaurant, input.areaId);
    // Spread before the input, so these values stand only where the input brings none of its own.
    const place = { planX: null, planY: null, shape: 'SQUARE' as const };
    const table = { id: newId(), ...place, ...input };
    restaurant.tables.push(table);
    return table;
  });

  app.patch<WithId>('/tables/tables/:id', async (request) => {
    const { restaurant } = enter(request);
    const table = tableOf(restaurant, request.params.id);
    const patch = diningTablePatchSchema.parse(request.body);
    // Moving a table needs an existing area, and the check comes before the patch is written; a
    // patch without areaId skips it.
    if (patch.areaId) areaOf(restaurant, patch.areaId);
    return Object.assign(table, patch);
  });

  app.delete<WithId>('/tables/tables/:id', async (request) => {
    const { restaurant } = enter(request);
    const table = tableOf(restaurant, request.params.id);
    refuseOpenBills(restaurant, [table]);
    drop(restaurant.tables, (each) => each === table);
    return {};
  });

  function codeOf(restaurant: Restaurant, { id, name, areaId, active }: DiningTableDto): TableQrCodeDto {
    // The count becomes a suffix of the address: a table never renewed has just its id, and after
    // two renewals the address ends in -2.
    const renewal = renewals(restaurant).get(id) ?? 0;
    const areaName = areaOf(restaurant, areaId).name;
    const url = `https://menu.tarlemo.example/t/${id}${renewal ? `-${renewal}` : ''}`;
    return { tableId: id, tableName: name, areaId, areaName, active, url };
  }

  app.get('/table-qr/codes', async (request) => {
    const { restaurant } = enter(request);
    return {
      restaurantName: restaurant.profile.name,
      codes: restaurant.tables.map((table) => codeOf(restaurant, table)),
    };
  });

  app.post<WithId>('/table-qr/tables/:id/rotate', async (request) => {
    const { restaurant } = enter(request);
    const table = tableOf(restaurant, request.params.id);
    // Raising the count is all that a renewal takes, since codeOf builds the address from it each
    // time. The table keeps its id.
    renewals(restaurant).set(table.id, (renewals(restaurant).get(table.id) ?? 0) + 1);
    return codeOf(restaurant, table);
  });
}
