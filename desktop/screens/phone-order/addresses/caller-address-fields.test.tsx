/*
 * Tests the address fields together with the map search and the draft, through the rendered
 * inputs. A fake bridge answers the requests and fake timers step through the search delay. Most
 * checks look at the payload that would be saved, since that shows whether text and coordinates
 * still belong together.
 */
import '@screens/i18n/start';
import { cloud, fakeBridge } from '@screens/base/bridge.fake';
import { InvalidFieldsContext, useInvalidFields } from '@screens/kit/form';
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react';
import { useState } from 'react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { callerAddressPayload, emptyCallerAddressDraft } from './caller-address-draft';
import { CallerAddressFields } from './caller-address-fields';

/**
 * Its full text differs from that of the place below, which shows whether a lookup has replaced
 * it.
 */
const suggestion = {
  placeId: 'moda',
  mainText: 'Moda Caddesi',
  secondaryText: 'Kadıköy',
  fullText: 'Moda Caddesi, Kadıköy',
};
/**
 * The district differs from the draft's default 'Merkez', so a test can tell which of the two was
 * kept.
 */
const place = {
  placeId: 'moda',
  fullText: 'Caferağa Mah. Moda Cd., Kadıköy/İstanbul',
  city: 'İstanbul',
  district: 'Kadıköy',
  lat: 40.98,
  lng: 29.02,
};
const config = { configured: true, clientKey: null, shop: { lat: 40.99, lng: 29.03 } };
const failed = () => ({ ok: false as const, status: 502, body: { message: 'maps.upstream_failed' } });

// Must be in force before the fields render, so that their timers are the fake ones.
beforeEach(() => {
  vi.useFakeTimers();
});
afterEach(() => {
  cleanup();
  vi.useRealTimers();
});

// Whoever saves the address waits until then.
let mustWait = false;

// The cloud's map search, whatever the session is called.
async function openFields(answers: Parameters<typeof cloud>[0] = {}) {
  // A test's own answers come last and so replace the default for the same route.
  const answer = cloud({
    'GET /maps/config': config,
    'GET /maps/autocomplete': [suggestion],
    'GET /maps/place/moda': place,
    ...answers,
  });
  // The query is cut off before the match because the routes above carry none. The bridge still
  // records the full path, from which searched reads the query.
  const service = fakeBridge({
    'api:request': (method, path, body) => answer(method, path.split('?')[0] as string, body),
  });
  // Copied out of the component on each render, so payload() sees the draft as it stands now and
  // not as it was at the start.
  let draft = emptyCallerAddressDraft('Ev');
  function Fields() {
    const [current, setDraft] = useState(draft);
    draft = current;
    // Stands in for the form around the fields: they report through the context, and any count
    // above 0 means that saving has to wait.
    const unfinished = useInvalidFields();
    mustWait = unfinished.count > 0;
    return (
      <InvalidFieldsContext value={unfinished}>
        <CallerAddressFields idPrefix="caller" draft={current} onChange={setDraft} />
      </InvalidFieldsContext>
    );
  }
  render(<Fields />);
  // Lets the maps configuration arrive before a test starts typing.
  await act(async () => {});
  // The paths are relative, so URL needs a base. Requests without q, such as the configuration,
  // turn into an empty array, which flatMap drops.
  const searched = () =>
    service.asked.flatMap(({ args }) => new URL(`${args[1]}`, 'https://cloud').searchParams.get('q') ?? []);
  return { searched, payload: () => callerAddressPayload(draft) };
}

const write = (label: string, value: string) =>
  act(async () => fireEvent.change(screen.getByLabelText(label), { target: { value } }));
const press = (key: string) => act(async () => fireEvent.keyDown(screen.getByLabelText('Adres'), { key }));
/**
 * The default is just long enough for a search to start; a test below shows that 249 ms is not.
 */
const pause = (ms = 250) => act(() => vi.advanceTimersByTimeAsync(ms));
const focusAddress = () => act(async () => screen.getByLabelText('Adres').focus());

/**
 * Enter takes the suggestion without an arrow key first, so the pause must come before it for the
 * list to be there.
 */
async function pickModa() {
  await focusAddress();
  await write('Adres', 'moda');
  await pause();
  await press('Enter');
}

test('the map is asked once staff pause, and never for a single letter', async () => {
  const { searched } = await openFields();
  await write('Adres', 'm');
  await pause();
  // Each change starts the wait anew: 498 ms pass in all, yet neither text is searched.
  for (const text of ['mo', 'mod']) {
    await write('Adres', text);
    await pause(249);
  }
  // The search text is trimmed and then cut to 200 characters: 'moda ' takes 5, which leaves room
  // for 195 of the 250 x's.
  await write('Adres', ` moda ${'x'.repeat(250)}`);
  await pause();
  expect(searched()).toEqual([`moda ${'x'.repeat(195)}`]);
});

test('a picked street keeps its place while a door number follows, and loses it with its name', async () => {
  const { payload, searched } = await openFields();
  await pickModa();
  // A second pause shows that the text put in by the pick does not start a search of its own.
  await pause();
  expect(searched()).toEqual(['moda']);
  // The district stays 'Merkez' although the place says 'Kadıköy', because the draft already had
  // one.
  expect(payload()).toEqual({
    label: 'Ev',
    district: 'Merkez',
    fullText: place.fullText,
    lat: 40.98,
    lng: 29.02,
  });

  // The new text still begins with the picked one, so the point stays. 'Bahariye' below does not,
  // and toEqual proves that lat and lng are gone.
  await write('Adres', `${place.fullText} No: 5`);
  expect(payload()).toMatchObject({ fullText: `${place.fullText} No: 5`, lat: 40.98 });
  await write('Adres', 'Bahariye');
  expect(payload()).toEqual({ label: 'Ev', district: 'Merkez', fullText: 'Bahariye' });
});

test('Ctrl+Enter takes nothing that is listed for an earlier text', async () => {
  const { payload } = await openFields();
  await focusAddress();
  await write('Adres', 'Moda Cad');
  await pause();
  // No pause follows, so what is listed still belongs to 'Moda Cad' when the keys are pressed.
  await write('Adres', 'Moda Cad 5/3');
  const confirm = { key: 'Enter', ctrlKey: true };
  await act(async () => fireEvent.keyDown(screen.getByLabelText('Adres'), confirm));
  expect(payload()).toMatchObject({ fullText: 'Moda Cad 5/3' });
});

test('the map fills in a district that staff left out', async () => {
  const { payload } = await openFields();
  // A single space counts as empty, which leaves the gap for the map to fill. The floor typed next
  // shows that details are trimmed too and survive the pick.
  await write('İlçe', ' ');
  await write('Kat', ' 3 ');
  await pickModa();
  expect(payload()).toMatchObject({ district: 'Kadıköy', floor: '3' });
});

test('a place that the map does not find leaves the address without one', async () => {
  const { payload } = await openFields({ 'GET /maps/place/moda': failed });
  await pickModa();
  // The suggestion's own text remains, without lat or lng.
  expect(payload()).toEqual({ label: 'Ev', district: 'Merkez', fullText: suggestion.fullText });
});

test.each([
  { name: 'a door number waits for the place', typed: `${suggestion.fullText} No: 5`, lat: 40.98 },
  { name: 'another street does not', typed: 'moda 12', lat: undefined },
])('while a place is looked up staff type on: $name', async ({ typed, lat }) => {
  // Replaced once the lookup begins, so the test decides when the place arrives, after staff have
  // typed on.
  let answer = () => {};
  const lookup = () =>
    new Promise<{ ok: true; status: 200; body: unknown }>((resolve) => {
      answer = () => resolve({ ok: true, status: 200, body: place });
    });
  const { payload } = await openFields({ 'GET /maps/place/moda': lookup });
  await pickModa();
  expect(screen.getByText('Konum alınıyor…')).toBeTruthy();
  expect(mustWait).toBe(true);
  await write('Adres', typed);
  // With a door number added the lookup still matters and saving waits. With 'moda 12' the pick is
  // given up at once, before any answer.
  expect(mustWait).toBe(lat !== undefined);
  await act(async () => answer());
  expect(mustWait).toBe(false);
  // A late answer may add the point but must not overwrite what was typed meanwhile.
  expect([payload()?.fullText, payload()?.lat]).toEqual([typed, lat]);
});

test('whoever picks another street while the first is looked up gets the place of that one', async () => {
  const { payload } = await openFields({
    'GET /maps/autocomplete': [
      suggestion,
      { ...suggestion, placeId: 'bahariye', fullText: 'Bahariye Caddesi' },
    ],
    'GET /maps/place/moda': () => new Promise(() => {}),
    'GET /maps/place/bahariye': { ...place, placeId: 'bahariye', lat: 40.99 },
  });
  // This first lookup never settles, so a latitude of 40.99 can come only from the second pick;
  // the first place has 40.98.
  await pickModa();
  await write('Adres', 'bahariye');
  await pause();
  await act(async () => fireEvent.click(screen.getAllByRole('option')[1] as HTMLElement));
  expect(payload()?.lat).toBe(40.99);
});

test('a search that fails says so until the next one', async () => {
  await openFields({ 'GET /maps/autocomplete': failed });
  await write('Adres', 'moda');
  await pause();
  expect(screen.getByText('Google Haritalar yanıt vermedi')).toBeTruthy();
});

test('without maps the address is plain text', async () => {
  // Only the configured flag changes; the same typing and pause then lead to no search at all.
  const { searched, payload } = await openFields({ 'GET /maps/config': { ...config, configured: false } });
  await write('Adres', 'Moda Cad.');
  await pause();
  expect(searched()).toEqual([]);
  expect(payload()).toMatchObject({ fullText: 'Moda Cad.' });
});
