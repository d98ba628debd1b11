import { groupBy } from '../core/group-by';
import { isClosed } from '../core/order-record';
import { lira, type Report } from './report';

export const productReport: Report = {
  file({ orders }) {
    const lines = groupBy(
      orders.filter(isClosed).flatMap(({ items }) => items),
      ({ productName }) => productName,
    );
    const rows = [...lines].map(([name, group]) => ({
      name,
      qty: group.reduce((sum, { qty }) => sum + qty, 0),
      kurus: group.reduce((sum, { lineTotalKurus }) => sum + lineTotalKurus, 0),
    }));
    rows.sort((a, b) => b.qty - a.qty);
    return [['Ürün', 'Adet', 'Tutar'], ...rows.map(({ name, qty, kurus }) => [name, qty, lira(kurus)])];
  },
};
