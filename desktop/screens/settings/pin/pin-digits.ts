export const PIN_MIN = 4;
export const PIN_MAX = 6;

// The PIN after a key: a digit, or "back" for the last one to go.
export function pinPadPress(pin: string, key: string): string {
  if (key === 'back') return pin.slice(0, -1);
  return /^\d$/.test(key) && pin.length < PIN_MAX ? pin + key : pin;
}
