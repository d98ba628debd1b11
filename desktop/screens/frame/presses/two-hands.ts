import { controlAt } from './places';

// A finger that presses trembles.
const PRESS_WITHIN_PX = 15;

// One that stays longer rests there, while another scrolls or presses.
const PRESS_WITHIN_MS = 500;

// Where two fingers are down at once, the browser makes a press of neither: each that leaves where it came down gets its
// own here.
export function pressWithTwoHands() {
  const fingers = new Map<number, PointerEvent>();
  let areSeveral = false;

  function hear(event: PointerEvent) {
    const { type, pointerType, pointerId, isPrimary, clientX, clientY } = event;
    if (pointerType !== 'touch') return;
    if (type === 'pointerdown') {
      areSeveral = !isPrimary;
      if (isPrimary) fingers.clear();
      fingers.set(pointerId, event);
      return;
    }
    const down = fingers.get(pointerId);
    fingers.delete(pointerId);
    if (!down || !areSeveral || type === 'pointercancel') return;
    const control = controlAt(down.target);
    const isPress =
      Math.hypot(clientX - down.clientX, clientY - down.clientY) < PRESS_WITHIN_PX &&
      event.timeStamp - down.timeStamp < PRESS_WITHIN_MS;
    if (!control || !isPress) return;
    // Two fingertips on one dish, or a thumb that the screen takes for two, are one press.
    for (const [id, { target }] of fingers) if (controlAt(target) === control) fingers.delete(id);
    // The browser's own presses come after this event, too.
    setTimeout(() => press(control, event));
  }

  for (const name of ['pointerdown', 'pointerup', 'pointercancel'] as const) {
    window.addEventListener(name, hear, { capture: true });
  }
}

function press(control: Element, { pointerId, pointerType, clientX, clientY }: PointerEvent) {
  const at = { pointerId, pointerType, clientX, clientY, detail: 1, bubbles: true, cancelable: true };
  const send = (name: string) => control.dispatchEvent(new PointerEvent(name, at));
  if (send('mousedown')) (control as HTMLElement).focus({ preventScroll: true });
  send('mouseup');
  send('click');
}
