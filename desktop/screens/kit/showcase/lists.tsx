/*
 * Demonstrates the kit's list pieces on two independent samples. Lists picks one of four prepared
 * results and spreads it into ListStates, which receives a function that draws the orders as a
 * grid of rows. Payments, below it, sorts and pages a small table with its own state, so a click
 * there does not render the orders again. All the data is built in the module, and loading more is
 * only a timer.
 */
import { formatMoney } from '@screens/base/format';
import { Button } from '@screens/kit/button';
import { Chip } from '@screens/kit/chip';
import { IconButton } from '@screens/kit/icon-button';
import { ListStates } from '@screens/kit/list-states';
import { MoreButton } from '@screens/kit/more-button';
import { Row, Rows } from '@screens/kit/rows';
import { Segmented } from '@screens/kit/segmented';
import { type SortDirection, SortHead } from '@screens/kit/sort-head';
import { Table } from '@screens/kit/table';
import { Eye } from 'lucide-react';
import { memo, useState } from 'react';

/**
 * The total is already formatted text, so it can be displayed but not summed or sorted as a
 * number.
 */
type Order = { number: number; customer: string; address: string; total: string; isNew: boolean };

const CUSTOMERS = ['Ayşe Y.', 'Mert Demir', 'Zeynep Kaya', 'Hülya Şen'];

/**
 * Built once, newest first: index 0 is order 400 with ₺486,50 and index 399 is order 1 with
 * ₺885,50. Only the first two are new. The modulo keeps the customer index inside CUSTOMERS, which
 * is why the cast to string holds as long as that array is not empty.
 */
const ORDERS: readonly Order[] = Array.from({ length: 400 }, (_, index) => ({
  number: 400 - index,
  customer: CUSTOMERS[index % CUSTOMERS.length] as string,
  address: 'Caferağa Mah. Moda Cad. No 48, Kat 3',
  total: `₺${(486 + index).toLocaleString('tr')},50`,
  isNew: index < 2,
}));

/**
 * Six tracks, in the order of OrderRow's six children: customer, address, total, chip, button,
 * icon. The head has only four labels, so the last two tracks have none. Adding a cell means
 * adding a track in both the normal and the xl variant. The classes are spelled out in full
 * because Tailwind finds them by scanning the source text.
 */
const COLUMNS =
  'grid-cols-[minmax(0,1fr)_minmax(0,1.4fr)_78px_112px_84px_38px] xl:grid-cols-[minmax(0,1fr)_minmax(0,1.4fr)_88px_118px_96px_38px]';

/**
 * memo compares the order by reference. ORDERS is built once, so a render of the parent passes the
 * same objects and the rows are skipped. For the same reason a change has to come as a new object,
 * not as an edit in place.
 */
const OrderRow = memo(function OrderRow({ order }: { order: Order }) {
  return (
    <Row className={order.isNew ? 'bg-accent-wash' : undefined}>
      <div>
        <div className="truncate text-lg font-semibold">{order.customer}</div>
        <div className="text-sm text-dim">#{order.number}</div>
      </div>
      <div className="line-clamp-2 text-sm">{order.address}</div>
      <div className="text-right font-semibold">{order.total}</div>
      <Chip tone="warn">{order.isNew ? 'Yeni' : 'Hazırlanıyor'}</Chip>
      <Button size="xs" variant={order.isNew ? 'default' : 'outline'}>
        {order.isNew ? 'Onayla' : 'Yola Çıkar'}
      </Button>
      <IconButton label="Detay">
        <Eye />
      </IconButton>
    </Row>
  );
});

/**
 * The list and error pair alone tells the states apart: an array with entries, an empty array,
 * null without an error for loading, and null with an error. The keys also type the state in
 * Lists, so the Segmented values must match them.
 */
const STATES = {
  rows: { list: ORDERS, error: null },
  empty: { list: [], error: null },
  loading: { list: null, error: null },
  error: { list: null, error: 'Sunucu hatası — lütfen tekrar deneyin' },
};

export function Lists() {
  const [state, setState] = useState<keyof typeof STATES>('rows');
  return (
    <>
      <Segmented
        label="Durum"
        options={[
          { value: 'rows', label: 'Satırlar' },
          { value: 'empty', label: 'Boş' },
          { value: 'loading', label: 'Yükleniyor' },
          { value: 'error', label: 'Hata' },
        ]}
        value={state}
        onChange={setState}
      />
      <div className="-mx-6 h-72 overflow-y-auto">
        <ListStates {...STATES[state]} empty="Sipariş yok">
          {(orders) => (
            <Rows
              label="Siparişler"
              columns={COLUMNS}
              head={
                <>
                  <span>Müşteri</span>
                  <span>Adres</span>
                  <span className="text-right">Tutar</span>
                  <span>Durumu</span>
                </>
              }
            >
              {orders.map((order) => (
                <OrderRow key={order.number} order={order} />
              ))}
            </Rows>
          )}
        </ListStates>
      </div>
      <Payments />
    </>
  );
}

/**
 * The order matters, because paging takes entries from the front before any sorting.
 */
const PAYMENTS = [
  { name: 'Nakit', orders: 12, kurus: 421_000 },
  { name: 'Kapıda Kart', orders: 7, kurus: 204_550 },
  { name: 'Yemek Kartı', orders: 9, kurus: 186_000 },
  { name: 'Cari', orders: 1, kurus: 32_000 },
];

type Sort = { key: 'orders' | 'kurus'; direction: SortDirection };

/**
 * Sorting covers only the entries loaded so far, so a larger payment on the second page stays
 * unseen until it is loaded.
 */
function Payments() {
  const [{ key, direction }, setSort] = useState<Sort>({ key: 'kurus', direction: 'desc' });
  const [pages, setPages] = useState(1);
  const [isLoading, setIsLoading] = useState(false);
  // slice copies, so the in-place sort leaves PAYMENTS untouched. One page gives the first two
  // entries, two pages all four. With orders descending, 12 against 7 gives 5 times -1, a negative
  // result, so 12 comes first.
  const sorted = PAYMENTS.slice(0, pages * 2).sort(
    (a, b) => (a[key] - b[key]) * (direction === 'asc' ? 1 : -1),
  );

  // Picking the active column while it is descending turns it ascending; any other pick starts
  // descending. From the initial state, "Tutar" goes to ascending, and "Sipariş" after that starts
  // descending. The inactive column gets null as its direction.
  const head = (of: Sort['key'], label: string) => (
    <SortHead
      className="text-right"
      direction={of === key ? direction : null}
      onPick={() => setSort({ key: of, direction: of === key && direction === 'desc' ? 'asc' : 'desc' })}
      hint="Bu sütuna göre sırala"
    >
      {label}
    </SortHead>
  );

  // Imitates a request of one second. The timer uses the pages value of the render in which the
  // click happened, so two calls before it fires both set 2 instead of counting to 3. At 2 hasMore
  // is false.
  function more() {
    setIsLoading(true);
    setTimeout(() => {
      setIsLoading(false);
      setPages(pages + 1);
    }, 1000);
  }

  return (
    <>
      <Table>
        <thead>
          <tr>
            <th>Ödeme</th>
            {head('orders', 'Sipariş')}
            {head('kurus', 'Tutar')}
          </tr>
        </thead>
        <tbody>
          {sorted.map(({ name, orders, kurus }) => (
            <tr key={name}>
              <td>{name}</td>
              <td className="text-right">{orders}</td>
              <td className="text-right font-semibold">{formatMoney(kurus)}</td>
            </tr>
          ))}
        </tbody>
      </Table>
      <MoreButton hasMore={pages < 2} isLoading={isLoading} onMore={more}>
        Daha fazla
      </MoreButton>
    </>
  );
}
