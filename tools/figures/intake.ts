import { openTill } from '@service/orders/till.fake';
import { typedOrder } from '../../tests/fixtures/typed-order';

const ORDERS_PER_DAY = 300;
const MS_PER_DAY = 86_400_000;

// What the yardstick for stored orders calls: a phone order of a signed-out till, which stores it without waiting.
export default function openIntake(folder: string) {
  const { state, orders, storeMenu } = openTill(folder);
  state.user = null;
  storeMenu();
  const order = typedOrder();
  let count = 0;
  return () => {
    count += 1;
    if (count % ORDERS_PER_DAY === 0) state.now += MS_PER_DAY;
    void orders.create(order, { receipt: false });
  };
}
