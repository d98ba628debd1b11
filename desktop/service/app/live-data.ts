import { applyFeedSettings } from './cloud/push-feed';
import type { ServiceObjects } from './service-objects';

const CACHE_REFRESH_INTERVAL_MS = 10 * 60_000;
const WATCH_INTERVAL_MS = 15_000;
const CLOCK_JUMP_MS = 60_000;
const FEED_FOLLOWS_MS = 30_000;

// Sends and prints what waited, and keeps what this computer knows of the restaurant fresh. Ends with the answer, which
// waits for nothing.
export function startLiveData(objects: ServiceObjects, now: () => number): () => void {
  const { settings, session, queue, outbox, feed, menu, kitchen, customers, orders, localOrders } = objects;

  const inBackground = (...refreshes: Promise<unknown>[]) =>
    void Promise.all(refreshes).catch((error) => console.error('[cache] refresh failed', error));
  const lists = [menu, customers, kitchen];
  // Where nobody has signed in there may be a feed, too, but nothing is asked.
  const readLists = (): Promise<unknown>[] => (session.getUser() ? lists.map((list) => list.refresh()) : []);
  // Signing in also connects the feed anew. Only what hasn't come for the one is read again for the other.
  let signInReadings: Promise<unknown>[] | null = null;
  const readMissing = (readings: Promise<unknown>[]) =>
    lists.map(async (list, place) => (await readings[place]) || (session.getUser() && list.readOnce()));

  queue.start();
  inBackground(orders.finishInterrupted());
  outbox.startFlushLoop();
  feed.on('connect', () => {
    outbox.setOnline(true);
    if (!session.getUser()) return;
    outbox.kick();
    inBackground(...(signInReadings ? readMissing(signInReadings) : readLists()), orders.refreshToday());
    signInReadings = null;
  });
  feed.on('disconnect', () => {
    outbox.setOnline(false);
    orders.beat(session.isRemembered());
  });
  feed.on('menu:changed', () => session.getUser() && inBackground(menu.refresh()));
  outbox.on('delivered', () => inBackground(orders.refreshToday()));

  let feedKey: string | undefined;
  // Read anew: what was announced names an address that the page gave, which a build with its own doesn't follow.
  const applySettings = () => {
    feedKey = applyFeedSettings(feed, session, settings.get(), feedKey);
  };
  applySettings();
  settings.on('changed', () => {
    session.leaveOtherCloud();
    inBackground(session.restore());
    applySettings();
  });
  session.on('changed', (user) => {
    applySettings();
    orders.beginAnew();
    if (!user) return;
    outbox.kick();
    signInReadings = readLists();
    setTimeout(() => {
      signInReadings = null;
    }, FEED_FOLLOWS_MS).unref();
    inBackground(...signInReadings, orders.refreshToday());
  });
  const cacheTimer = setInterval(() => inBackground(...readLists()), CACHE_REFRESH_INTERVAL_MS).unref();

  let watchedAt = now();
  const watchTimer = setInterval(() => {
    // Nothing is asked while somebody is signed in, or when no sign-in is remembered.
    inBackground(session.restore());
    orders.beat(session.isRemembered());
    const passedMs = now() - watchedAt;
    watchedAt += passedMs;
    if (Math.abs(passedMs - WATCH_INTERVAL_MS) < CLOCK_JUMP_MS) return;
    // The clock was put right, or the computer slept: today may be another day.
    localOrders.emit('changed');
    inBackground(...readLists(), orders.refreshToday());
  }, WATCH_INTERVAL_MS).unref();

  return () => {
    clearInterval(cacheTimer);
    clearInterval(watchTimer);
    queue.stop();
    feed.stop();
    outbox.stopFlushLoop();
    // A sign-in that is still under way ends unheard.
    session.removeAllListeners();
  };
}
