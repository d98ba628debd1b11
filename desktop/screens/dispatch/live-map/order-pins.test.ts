import type { Translate } from '@core/translate';
import { expect, test } from 'vitest';
import { aDispatchCourier, aDispatchOrder, aRoutePlan } from '../../../../tests/fixtures/dispatch-board';
import { customerNameLabels, orderPins } from './order-pins';

const t: Translate = (key, values) => [key, ...Object.values(values ?? {})].join(' ');
const nowMs = Date.parse('2026-12-22T17:00:00Z');
/**
 * Adding 10 keeps the ending at two digits, so the ids have one length up to number 89.
 */
const idOf = (number: number) => `019b3f60-5a00-7a10-8c00-0000000000${number + 10}`;

// All but the last order are on one tour.
function aTourOf(count: number) {
  const orders = Array.from({ length: count }, (_, index) =>
    aDispatchOrder({ id: idOf(index), customerName: `Customer ${index}` }),
  );
  const stops = orders.slice(0, -1).map(({ id }) => id);
  const legs = stops.map(() => ({ kind: 'stop' as const, polyline: null, minutes: 2, meters: 700 }));
  return { orders, couriers: [aDispatchCourier({ plan: aRoutePlan({ origin: 'courier', stops, legs }) })] };
}

// Twelve orders are not yet dense. Of thirteen, twelve are stops of the tour: the first stop and
// the order outside the tour keep their words, which makes two.
test.each([
  { count: 12, shown: 12 },
  { count: 13, shown: 2 },
])('of $count orders on a map, $shown have a time and a name beside them', ({ count, shown }) => {
  const board = aTourOf(count);
  const pins = orderPins({ ...board, showNames: false, nowMs }, t);
  expect(pins).toHaveLength(count);
  expect(pins.filter(({ icon }) => icon.width > 34)).toHaveLength(shown);
  expect(customerNameLabels(board, t)).toHaveLength(shown);
});

// Three orders make a tour of two stops, hence total 2 and step 1.
test('a pin tells in its title what its picture has no room for', () => {
  const [first] = orderPins({ ...aTourOf(3), showNames: false, nowMs }, t);
  expect(first?.title).toBe(
    '#42 · Customer 0 · dispatch.map.stopTitle 2 1 · dispatch.map.etaLiveTitle 2 · Örnektepe Mah. Çınar Sok.',
  );
});

// Blank names get the fallback text, inner line breaks shrink to one space, and an order without a
// latitude has no label.
test('a customer without a name has a label all the same', () => {
  const orders = [
    aDispatchOrder({ customerName: '  ' }),
    aDispatchOrder({ customerName: ' Ayşe \n Yılmaz ' }),
    aDispatchOrder({ lat: null }),
  ];
  const texts = customerNameLabels({ orders, couriers: [] }, t).map(({ text }) => text);
  expect(texts).toEqual(['dispatch.orders.noCustomer', 'Ayşe Yılmaz']);
});
