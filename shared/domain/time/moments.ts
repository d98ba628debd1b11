// Some clouds tell a moment to the millisecond when it is made, and only its second in later answers.
function mayBeApartMs(ms: number, otherMs: number): number {
  const isRough = ms % 1000 === 0;
  const isOtherRough = otherMs % 1000 === 0;
  return isRough === isOtherRough ? 0 : 1000;
}

// For sure.
export function isEarlier(at: string, than: string): boolean {
  const ms = Date.parse(at);
  const otherMs = Date.parse(than);
  return ms + mayBeApartMs(ms, otherMs) < otherMs;
}

type Moment = string | null | undefined;

export const isSameMoment = (at: Moment, other: Moment): boolean =>
  at && other ? !isEarlier(at, other) && !isEarlier(other, at) : at === other;
