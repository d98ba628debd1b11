/*
 * Joins a PageMessages to the page's end of the line and checks what crosses between them. A
 * change goes through push to the page, which lists its orders again; the answer comes back
 * through answerCall and PageMessages.answer. The tests look both at what the page ends up with
 * and at the texts that were sent, which they empty before the step that matters.
 */
import type { Handlers } from '@bridge/contract';
import { openLine } from '@bridge/page-line';
import { type FromPage, toWire } from '@bridge/wire';
import { expect, test, vi } from 'vitest';
import { answerCall, type PageCall } from './page-calls';
import { PageMessages } from './page-messages';

const anOrder = (id: string, status = 'NEW') => ({ order: { id, status } });
type Row = ReturnType<typeof anOrder>;

// Both ends of the pipe, and a service that knows today's orders.
function connect(todaysOrders: Row[]) {
  const service = { orders: todaysOrders, isReadable: true, sent: [] as string[] };
  const listOrders = () => {
    if (!service.isReadable) throw new Error('disk failure');
    return service.orders;
  };
  const handlers = {
    'orders:list-today': listOrders,
    'session:get': () => null,
  } as unknown as Partial<Handlers>;
  // Unset until loadPage runs, so a message told before that would throw. Each later loadPage
  // turns the pipe to the newer page.
  let receive: (text: string) => void;
  const messages = new PageMessages((message) => {
    // Sent as text, so the page never holds the service's own objects.
    service.sent.push(toWire(message));
    receive(toWire(message));
  }, listOrders);

  function loadPage() {
    const line = openLine(async (message: FromPage) => {
      const call = message as PageCall;
      messages.answer(call.channel, await answerCall(handlers, call));
    });
    receive = line.receive;
    const list = line.asker('orders:list-today') as () => Promise<Row[]>;
    const heard: Row[][] = [];
    // Lists again on every change, as a page does. A failed list is dropped here, because the
    // tests ask for it themselves.
    line.subscriber('orders:changed')(() =>
      list().then(
        (orders) => heard.push(orders),
        () => {},
      ),
    );
    return { list, heard };
  }
  const change = (...orders: Row[]) => {
    service.orders = orders;
    messages.push('orders:changed', undefined);
  };
  return { service, messages, loadPage, change };
}

test('a change brings the page what it lacks, and keeps the objects of all other orders', async () => {
  const [kebap, pide, lahmacun] = [anOrder('kebap'), anOrder('pide'), anOrder('lahmacun')];
  const { service, loadPage, change } = connect([kebap, pide, lahmacun]);
  const page = loadPage();
  const before = await page.list();
  expect(before).toEqual([kebap, pide, lahmacun]);

  service.sent = [];
  change(anOrder('çorba'), kebap, anOrder('pide', 'READY'));
  await vi.waitFor(() => expect(page.heard).toHaveLength(1));

  const [after] = page.heard;
  expect(after).toEqual(service.orders);
  // The same object, not just an equal one, although kebap has moved from the first place to the
  // second.
  expect(after![1]).toBe(before[0]);
  // One message in all: the rows came along with the push, and the page's own list() needed no
  // answer from the service.
  expect(service.sent).toEqual([expect.not.stringMatching(/kebap|lahmacun/)]);
  expect(await page.list()).toEqual(service.orders);
});

test('many changes in one go are one piece of news, in the order in which they were told', async () => {
  const { service, messages, loadPage, change } = connect([]);
  const page = loadPage();
  await page.list();
  service.sent = [];
  change(anOrder('kebap'));
  messages.push('platform:incoming', { id: 'kebap' });
  // Joins the orders:changed that still waits, as neither has a payload. The rows are read only
  // when the microtask runs, so that one message holds both orders. The two platform:incoming
  // differ in their payload and both stay.
  change(anOrder('pide'), anOrder('kebap'));
  messages.push('platform:incoming', { id: 'pide' });
  await vi.waitFor(() => expect(page.heard).toEqual([service.orders]));
  expect(service.sent.map((text) => JSON.parse(text).push)).toEqual([
    'orders:changed',
    'platform:incoming',
    'platform:incoming',
  ]);
});

test('a page that was loaded again, or for which the orders could not be read, gets them whole', async () => {
  const { service, loadPage, change } = connect([anOrder('kebap')]);
  await loadPage().list();
  // This page has not asked yet, so the rows that come along are still meant for the load before
  // it.
  const page = loadPage();
  change(anOrder('pide'), ...service.orders);
  await vi.waitFor(() => expect(page.heard).toEqual([service.orders]));

  const failures = vi.spyOn(console, 'error').mockImplementation(() => {});
  // Now both ways fail: the push goes out without rows, and the page's own request is answered as
  // failed.
  service.isReadable = false;
  change();
  await expect(page.list()).rejects.toThrow('the service failed');
  expect(failures).toHaveBeenCalled();
  service.isReadable = true;
  change(anOrder('çorba'), anOrder('pide'));
  await vi.waitFor(() => expect(page.heard.at(-1)).toEqual(service.orders));
});

test('what came while no page listened is told to the next one, once', async () => {
  const { service, messages, loadPage } = connect([anOrder('kebap', 'CANCELLED')]);
  // Answers carry no push and are filtered out.
  const told = () => service.sent.map((text) => JSON.parse(text).push).filter(Boolean);
  messages.push('platform:cancelled', { id: 'kebap' });
  const page = loadPage();
  await page.list();
  // The second answer would tell the cancelled order again if the first had not emptied what was
  // kept.
  await page.list();
  expect(told()).toEqual(['platform:cancelled']);

  // Another restaurant: the old page asks once more before it goes.
  service.sent = [];
  // From here an answer to the old load no longer counts as a page that listens, so the call stays
  // kept while page.list() is answered.
  messages.pageLeaves();
  messages.push('callerid:incoming', { id: 'call' });
  await page.list();
  expect(told()).toEqual([]);
  service.isReadable = false;
  vi.spyOn(console, 'error').mockImplementation(() => {});
  // Even a failed answer shows that the new page listens. It releases the kept call, which is
  // therefore told before the update that follows.
  await expect(loadPage().list()).rejects.toThrow();
  messages.push('callerid:updated', { id: 'call' });
  await vi.waitFor(() => expect(told()).toEqual(['callerid:incoming', 'callerid:updated']));
});
