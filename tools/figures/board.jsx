import { flushSync } from 'react-dom';
import { createRoot } from 'react-dom/client';
import { speak } from '../../desktop/screens/i18n/start';
import { Bands } from '../../desktop/screens/orders-board/board/rows/bands';
import styles from '../../desktop/screens/theme/style.css?inline';

// What the yardstick for a changed order calls, once `build-board.ts` has made a script of it.
// It looks for the texts "Hazırlandı" and "Yola Çıkar", so an order in the kitchen is one that its platform delivers.
const rowOf = (order) => ({
  order: { ...order, deliveredByPlatform: order.status === 'PREPARING' },
  syncState: 'synced',
  provisional: false,
});

const nothing = () => {};

// Behind this page stands no service: what is asked is never answered.
const silent = { get: (_, name) => (name.startsWith('on') ? () => nothing : () => new Promise(nothing)) };
globalThis.dazazedere = new Proxy({}, { get: () => new Proxy({}, silent) });

const board = {
  branch: { rows: [], scope: new Map() },
  courierNames: new Map(),
  isBusy: () => false,
  rowsToDraw: 300,
  lateAfterMin: 30,
  actions: {},
  onOpen: nothing,
};

export default function openBoard(container, orders) {
  const style = container.appendChild(document.createElement('style'));
  style.textContent = styles;
  const root = createRoot(container.appendChild(document.createElement('div')));
  let rows = orders.map(rowOf);
  // As after a push: the reading of today's orders keeps the objects of all others.
  function update(list, at) {
    rows = rows.with(at, rowOf(list[at]));
    flushSync(() => root.render(<Bands {...board} local={rows} />));
  }
  speak('tr');
  update(orders, 0);
  return { update, remove: () => root.unmount() };
}
