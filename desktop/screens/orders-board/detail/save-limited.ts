/*
 * Saves a limited edit in up to two requests, first the courier and then the other fields. Both
 * answers go through orDoneBefore with a test that tells whether the order already has the wanted
 * values. The order in known carries the new courier along, so the result has it even when no
 * second request follows.
 */
import { apiRequest } from '@screens/base/api';
import { orDoneBefore } from '@screens/base/done-anyway';
import { type OrderDto, orderDtoSchema } from '@shared/domain/orders/order';
import type { CourierListRow } from '@shared/records/dispatch/couriers';
import { changesCourier, type LimitedEdit, limitedEditBody } from './limited-edit';

type LimitedSave = {
  order: OrderDto;
  edit: LimitedEdit;
  couriers: readonly CourierListRow[];
  isCourierOnly: boolean;
  creditSpentKurus: number;
  restaurantId?: string;
};

export type SavedOrder = { ok: true; order: OrderDto } | { ok: false; errorKey: string };

// The courier goes first. When the rest is refused then, that change stays.
export async function saveLimited({
  order,
  edit,
  couriers,
  isCourierOnly,
  creditSpentKurus,
  restaurantId,
}: LimitedSave): Promise<SavedOrder> {
  const id = encodeURIComponent(order.id);
  const { courierId, paymentMethod, mealCardBrand, paymentLabel, note } = edit;
  let known = order;
  if (changesCourier(order, edit)) {
    // Reassign is tried first, and assign follows only on the answer dispatch.not_assigned. Any
    // other refusal is passed on as it is.
    const give = (action: 'assign' | 'reassign') =>
      apiRequest('POST', `/dispatch/orders/${id}/${action}`, { courierId }, restaurantId);
    const given = await give('reassign');
    const answer = await orDoneBefore(
      // Some clouds move an order only from one courier to another.
      !given.ok && given.errorKey === 'dispatch.not_assigned' ? await give('assign') : given,
      `/orders/${id}`,
      orderDtoSchema,
      (now) => now.courierId === courierId,
      restaurantId,
    );
    // Stopping here keeps the other fields unsent when the courier was refused.
    if (!answer.ok) return answer;
    // The name comes from the list at hand. It is null when the courier isn't in that list.
    const courier = couriers.find((one) => one.id === courierId);
    known = { ...order, courierId, courierName: courier?.name ?? null };
  }
  // An edit with no other change sends no PATCH and returns the order with its new courier, if
  // any.
  if (isCourierOnly || changesNothing(order, edit)) return { ok: true, order: known };

  const changes = limitedEditBody(order, edit, creditSpentKurus);
  const answer = await orDoneBefore(
    await apiRequest('PATCH', `/orders/${id}`, changes, restaurantId),
    `/orders/${id}`,
    orderDtoSchema,
    (now) => changesNothing(now, edit),
    restaurantId,
  );
  if (!answer.ok) return answer;
  // The order may sit in data or in body. If it can't be parsed, the save still counts, and the
  // order is put together from known and the edited fields.
  const saved = orderDtoSchema.safeParse('data' in answer ? answer.data : answer.body);
  return {
    ok: true,
    order: saved.success ? saved.data : { ...known, paymentMethod, mealCardBrand, paymentLabel, note },
  };
}

/**
 * Compares by building the request body: no keys means no difference. It serves both to skip a
 * needless PATCH and to recognise an order that already has the edit.
 */
const changesNothing = (order: OrderDto, edit: LimitedEdit) =>
  Object.keys(limitedEditBody(order, edit)).length === 0;
