/*
 * Runs the real bell, its hook and its panel against a fake bridge, with only the chime replaced.
 * Each test hangs a bell with some announcements, changes what is published or presses something,
 * and then reads the badge, the spoken label, the sounds and the requests.
 */
import '@screens/i18n/start';
import { fakeBridge } from '@screens/base/bridge.fake';
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { AnnouncementsBell } from './announcements-bell';

/**
 * vi.mock is moved above the imports, so the list that its factory uses has to be hoisted with it.
 */
const sounds = vi.hoisted(() => [] as string[]);
vi.mock('@screens/base/sounds/play-chime', () => ({
  safePlayAlert: (event: string) => sounds.push(event),
}));

// Emptied in place, because the mock holds on to this same array.
beforeEach(() => {
  sounds.length = 0;
});
afterEach(() => {
  cleanup();
  vi.restoreAllMocks();
});

/**
 * The title doubles as the id, so titles within one test must differ.
 */
const item = (title: string, fields: object = {}) => ({
  id: title,
  title,
  body: '',
  createdAt: '2026-12-22T18:00:00.000Z',
  read: false,
  ...fields,
});

/**
 * Only a GET succeeds here. A mark-as-read request is refused, so a count that falls after a press
 * was lowered by the bell itself, not by the cloud.
 */
async function hang(items: object[], currentVersion = '1.9.3') {
  // A copy that the fake answers from: what a test adds to it comes with the next load.
  const published = [...items];
  const service = fakeBridge({
    'update:status': () => ({ currentVersion }) as never,
    'api:request': (method) => ({
      ok: method === 'GET',
      status: 200,
      // The cloud counts every announcement, also those for other versions.
      body: { items: published, unread: 50 },
    }),
  });
  const targets: string[] = [];
  render(<AnnouncementsBell onNavigate={(target) => targets.push(target)} />);
  // Lets the first load settle before the test looks.
  await act(async () => {});
  return { service, published, targets };
}

/**
 * Focus makes the bell load at once instead of at its next two-minute turn.
 */
const lookAgain = () => act(async () => void fireEvent.focus(window));
const bell = () => screen.getByRole('button', { name: /duyuru/i });
const open = () => act(async () => void fireEvent.click(bell()));
/**
 * Entries exist only while the panel is open, so a closed one counts 0.
 */
const listed = () => screen.queryAllByRole('button', { name: /okundu say/ }).length;

test('only an announcement that comes in while the bell is there sounds, once', async () => {
  const { published } = await hang([item('Hoş geldiniz'), item('Eski', { read: true })]);
  expect(bell().textContent).toBe('1');
  expect(sounds).toEqual([]);

  published.unshift(item('Bakım'));
  // The second look brings the same announcement again, and its known id must keep it silent.
  await lookAgain();
  await lookAgain();
  expect(sounds).toEqual(['announcement']);
  expect(screen.getByRole('status').textContent).toBe('Bakım');
  expect(bell().textContent).toBe('2');
});

test('what is not for this version, or no announcement, is not counted', async () => {
  const broken = { id: 'x', title: 'yarım' };
  await hang([
    broken,
    item('Güncelleyin', { belowVersion: '2.0.0' }),
    item('Bitti', { belowVersion: '1.9.3' }),
    item('Herkese', { belowVersion: '' }),
  ]);
  // Two remain. 1.9.3 is older than 2.0.0 but not than itself, an empty belowVersion means no
  // limit, and the broken item has no body.
  expect(bell().getAttribute('aria-label')).toBe('2 okunmamış duyuru');
});

test('more than nine are counted by name only', async () => {
  await hang(Array.from({ length: 12 }, (_, index) => item(`Duyuru ${index}`)));
  expect([bell().textContent, bell().getAttribute('aria-label')]).toEqual(['9+', '12 okunmamış duyuru']);
});

// A usable link closes the panel, which leaves no entries listed. With the others it stays open
// and still lists the second announcement.
test.each([
  { link: 'reports', targets: ['reports'], opened: [], isOpen: false },
  {
    link: 'https://tarlemo.example/yeni',
    targets: [],
    opened: ['https://tarlemo.example/yeni'],
    isOpen: false,
  },
  { link: 'http://tarlemo.example', targets: [], opened: [], isOpen: true },
  { link: 'javascript:alert(1)', targets: [], opened: [], isOpen: true },
  { link: null, targets: [], opened: [], isOpen: true },
])('a press on an announcement with the link $link reads it', async ({ link, targets, opened, isOpen }) => {
  // Stubbed so that no window opens and the addresses can be compared.
  const openWindow = vi.spyOn(window, 'open').mockReturnValue(null);
  const till = await hang([item('Yeni', { link }), item('Diğer')]);
  await open();
  await act(async () => void fireEvent.click(screen.getByRole('button', { name: 'Yeni — okundu say' })));
  expect(till.targets).toEqual(targets);
  expect(openWindow.mock.calls.map(([address]) => address)).toEqual(opened);
  expect(listed()).toBe(isOpen ? 1 : 0);
  expect(bell().textContent).toBe('1');
  // The request comes last, as reading starts no new load.
  expect(till.service.asked.at(-1)?.args.slice(0, 3)).toEqual([
    'POST',
    '/announcements/read',
    { ids: ['Yeni'] },
  ]);
});
