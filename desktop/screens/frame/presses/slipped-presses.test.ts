import { AIM_MS } from '@screens/kit/hands';
import { createEvent, fireEvent } from '@testing-library/react';
import { beforeEach, expect, test, vi } from 'vitest';
import { ignoreSlippedPresses } from './slipped-presses';

const ROW_PX = 60;

let scrolledPx = 0;

// One below the other, as tall as a row of the board.
vi.spyOn(Element.prototype, 'getBoundingClientRect').mockImplementation(function (this: Element) {
  const place = [...(this.parentElement?.children ?? [])].indexOf(this);
  return new DOMRect(0, place * ROW_PX - scrolledPx, 100, ROW_PX);
});
// As after a touch: the browser has no time of its own.
vi.stubGlobal('requestIdleCallback', (work: () => void, { timeout }: IdleRequestOptions) =>
  setTimeout(work, timeout),
);
vi.useFakeTimers({ toFake: ['setTimeout', 'performance'] });
ignoreSlippedPresses();

const pressed: string[] = [];

function order(name: string, onPress = () => {}, kind = 'button') {
  const button = document.createElement(kind);
  button.textContent = name;
  button.onclick = () => {
    pressed.push(name);
    onPress();
  };
  return button;
}

const pass = (ms: number) => vi.advanceTimersByTimeAsync(ms);

// Whatever stands there by now. A busy page hears of it later.
async function pressRow(row: number, target = document.body.children[row] ?? document.body, lateMs = 0) {
  const at = { detail: 1, clientX: 50, clientY: row * ROW_PX + 30 };
  const timeStamp = performance.now() - lateMs;
  for (const step of ['pointerDown', 'mouseDown', 'pointerUp', 'mouseUp', 'click'] as const) {
    fireEvent(
      target,
      Object.defineProperty(createEvent[step](target, at), 'timeStamp', { value: timeStamp }),
    );
  }
  await pass(0);
}

beforeEach(async () => {
  pressed.length = 0;
  scrolledPx = 0;
  document.body.replaceChildren(order('#1'), order('#2'), order('#3'));
  await pass(5000);
});

test('an order that comes in takes no press that was meant for another, and no press from what stood still', async () => {
  document.body.children[1]?.before(order('#4'));
  await pass(AIM_MS - 10);
  await pressRow(1);
  await pressRow(2);
  await pressRow(0);
  expect(pressed).toEqual(['#1']);

  await pass(AIM_MS);
  await pressRow(1);
  await pressRow(2);
  expect(pressed).toEqual(['#1', '#4', '#2']);
});

test('a row that an earlier press had moved away takes no press when an order moves it back', async () => {
  const first = order('#0', () => first.remove());
  document.body.prepend(first);
  await pass(5000);
  await pressRow(0);
  await pass(AIM_MS + 10);
  document.body.prepend(order('#4'));
  await pass(10);
  await pressRow(1);
  expect(pressed).toEqual(['#0']);
});

test('a busy page takes a press for what stood there when the finger came down', async () => {
  document.body.children[1]?.before(order('#4'));
  await pass(AIM_MS + 50);
  await pressRow(1, undefined, 100);
  expect(pressed).toEqual([]);

  const first = order('#0', () => first.remove());
  document.body.prepend(first);
  await pass(5000);
  // Pressed twice, well apart, before the first press had shown anything.
  await pressRow(0, undefined, 200 + AIM_MS);
  await pressRow(0, undefined, 100);
  expect(pressed).toEqual(['#0']);
});

test('a double click delivers one order, and whatever a press has brought elsewhere can be pressed at once', async () => {
  const first = order('#0', () => first.replaceWith(order('#5')));
  document.body.prepend(first);
  await pass(5000);
  await pressRow(0);
  await pass(AIM_MS - 10);
  await pressRow(0);
  expect(pressed).toEqual(['#0']);

  await pressRow(1);
  await pressRow(0);
  expect(pressed).toEqual(['#0', '#1', '#5']);
});

test('a double click does not reach what had stood there until a moment ago', async () => {
  const first = order('#0', () => first.remove());
  document.body.prepend(first);
  await pass(AIM_MS);
  await pressRow(0);
  await pass(AIM_MS / 2);
  await pressRow(0);
  expect(pressed).toEqual(['#0']);
});

test.each([
  ['div', 'button'],
  ['select', 'option'],
])('a double click on a choice does not reach what its list has covered: %s', async (kind, entry) => {
  const list = document.createElement(kind);
  const cash = order('Nakit', () => list.remove(), entry);
  list.append(cash);
  document.body.append(list);
  await pass(5000);
  await pressRow(0, cash);
  await pressRow(0);
  await pressRow(0);
  expect(pressed).toEqual(['Nakit']);

  await pressRow(1);
  await pass(AIM_MS);
  await pressRow(0);
  expect(pressed).toEqual(['Nakit', '#2', '#1']);
});

test('a card that comes over a button by itself takes no press that was meant for it', async () => {
  const card = document.createElement('div');
  const call = order('Arıyor…');
  card.append(call);
  document.body.append(card);
  await pass(AIM_MS - 10);
  await pressRow(0, call);
  expect(pressed).toEqual([]);
  await pass(AIM_MS);
  await pressRow(0, call);
  expect(pressed).toEqual(['Arıyor…']);

  document.body.children[1]!.addEventListener('click', () => document.body.append(list));
  const list = document.createElement('div');
  const choice = order('Kart');
  list.append(choice);
  await pressRow(1);
  // An answer comes before the page has had time.
  document.body.append(document.createElement('time'));
  await pass(50);
  await pressRow(0, choice);
  expect(pressed).toEqual(['Arıyor…', '#2', 'Kart']);
});

test('what a finger has brought there can be pressed, whatever else changes meanwhile', async () => {
  const clock = document.createElement('time');
  document.body.append(clock);
  const first = order('#0', () => first.replaceWith(order('#5')));
  document.body.prepend(first);
  await pass(5000);
  await pressRow(0);
  await pass(AIM_MS);
  clock.textContent = '20:01';
  await pass(50);
  await pressRow(0);
  expect(pressed).toEqual(['#0', '#5']);

  await pass(5000);
  fireEvent.pointerCancel(document.body);
  scrolledPx = ROW_PX;
  fireEvent.scroll(document.body);
  clock.textContent = '20:02';
  await pass(AIM_MS / 2);
  fireEvent(document.body, new Event('scrollend'));
  await pass(50);
  await pressRow(0, document.body.children[1]);
  expect(pressed).toEqual(['#0', '#5', '#1']);
});

test('a button that stands still can be pressed as fast as anybody can, and by the keyboard always', async () => {
  await pressRow(0);
  await pressRow(0);
  await pressRow(1);
  document.body.prepend(order('#6'));
  fireEvent.click(document.body.children[0]!);
  expect(pressed).toEqual(['#1', '#1', '#2', '#6']);
});
