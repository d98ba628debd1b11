/**
 * Builds chimes as plain lists of timed notes and plays nothing itself. An event and a variant
 * choose a builder in `SOUNDS`, which puts tones together by layering, stringing or alternating
 * them. The finished list can be repeated or scaled in loudness; both give new notes and leave the
 * given ones as they were.
 */
export const SOUND_EVENTS = ['incoming', 'cancel', 'call', 'announcement'] as const;
export type SoundEvent = (typeof SOUND_EVENTS)[number];

export const SOUND_VARIANTS = ['a', 'b', 'c'] as const;
export type SoundVariant = (typeof SOUND_VARIANTS)[number];

type Wave = 'sine' | 'triangle' | 'square' | 'sawtooth';

// Starts `at` seconds into its chime and lasts `dur` seconds; `peak` is its loudness at the loudest moment.
export type Note = { at: number; hz: number; dur: number; wave: Wave; peak: number };

const DEFAULT_GAP_SECONDS = 0.35;

/**
 * Keeps sums of fractions tidy: 3 * 0.14 would otherwise be 0.42000000000000004.
 */
const roundTo3 = (value: number) => Math.round(value * 1000) / 1000;

const note = (at: number, hz: number, dur: number, wave: Wave, peak: number): Note => ({
  at,
  hz,
  dur,
  wave,
  peak,
});

// A tone with its octave above, as a bell has it.
const layered = (at: number, hz: number, dur: number, wave: Wave, peak: number): Note[] => [
  note(at, hz, dur, wave, peak * 0.65),
  note(at, 2 * hz, 0.8 * dur, 'sine', peak * 0.35),
];

// One tone after the other.
const seq = (tones: number[], gap: number, dur: number, wave: Wave, peak: number): Note[] =>
  tones.map((hz, index) => note(roundTo3(index * gap), hz, dur, wave, peak));

// Two tones in quick turns, as the clapper of a telephone strikes its two bells.
function trill(
  tones: [number, number],
  step: number,
  burst: number,
  starts: number[],
  wave: Wave,
  peak: number,
): Note[] {
  // Steps that end with the burst must not begin another one through the rounding of fractions.
  const count = Math.ceil((burst - 1e-9) / step);
  // With a step of 0.12 and a burst of 0.96 there are 8 notes per start, at 0 to 0.84, taking the
  // two tones in turn; the last ends with the burst.
  return starts.flatMap((start) =>
    Array.from({ length: count }, (_, index) =>
      note(roundTo3(start + index * step), tones[index % 2 === 0 ? 0 : 1], step, wave, peak),
    ),
  );
}

const softened = (notes: Note[]): Note[] =>
  notes.map((each) => ({ ...each, peak: roundTo3(each.peak * 0.55) }));

/**
 * Functions rather than lists, so each call makes fresh notes.
 */
const SOUNDS: Record<SoundEvent, Record<SoundVariant, () => Note[]>> = {
  incoming: {
    a: () => [...layered(0, 1318.5, 0.45, 'triangle', 0.9), ...layered(0.45, 1046.5, 0.8, 'triangle', 0.9)],
    // Four tones start 0.08 apart and last 0.12, so they overlap a little; the last ends at 0.36,
    // just as the long one begins.
    b: () => [
      ...seq([1046.5, 1318.5, 1568, 2093], 0.08, 0.12, 'square', 0.3),
      note(0.36, 2637, 0.6, 'sine', 0.7),
    ],
    c: () => trill([988, 1318.5], 0.12, 0.96, [0], 'sawtooth', 0.45),
  },
  cancel: {
    a: () => trill([880, 660], 0.18, 1.44, [0], 'sawtooth', 0.4),
    b: () => [0, 0.22, 0.44].flatMap((at) => layered(at, 1046.5, 0.16, 'square', 0.7)),
    c: () => seq([1318.5, 988, 784, 587.3], 0.16, 0.22, 'sawtooth', 0.45),
  },
  call: {
    // Two bursts of 0.7 seconds, the second at 0.9, leave 0.2 seconds of silence between the
    // rings.
    a: () => trill([1300, 1050], 0.05, 0.7, [0, 0.9], 'square', 0.45),
    b: () => trill([1700, 1400], 0.025, 0.6, [0, 0.8], 'triangle', 0.6),
    c: () => seq([784, 1046.5, 1318.5, 1568, 1318.5, 1046.5], 0.14, 0.26, 'triangle', 0.45),
  },
  announcement: {
    a: () =>
      softened([
        ...layered(0, 784, 0.6, 'triangle', 0.55),
        ...layered(0.15, 988, 0.6, 'triangle', 0.55),
        ...layered(0.3, 1318.5, 0.9, 'triangle', 0.55),
      ]),
    b: () => [...layered(0, 1568, 0.12, 'sine', 0.8), ...layered(0.16, 2093, 0.2, 'sine', 0.8)],
    // All three start at 0 and sound as a chord; each stays at 0.3, so together they peak at 0.9
    // at most.
    c: () => [1046.5, 1318.5, 1568].map((hz) => note(0, hz, 1.1, 'triangle', 0.3)),
  },
};

export const chimeNotes = (event: SoundEvent, variant: SoundVariant = 'a') => SOUNDS[event][variant]();

export function repeatNotes(notes: readonly Note[], plays: number, gap = DEFAULT_GAP_SECONDS): Note[] {
  // The end of the note that sounds longest, not of the last in the list. The 0 keeps an empty
  // list from giving minus infinity.
  const span = Math.max(0, ...notes.map(({ at, dur }) => at + dur));
  // Fewer than one play still gives one. For a chime of 1.25 seconds and the default gap, the
  // second copy starts at 1.6.
  return Array.from({ length: Math.max(1, plays) }, (_, copy) =>
    notes.map((each) => ({ ...each, at: copy === 0 ? each.at : roundTo3(each.at + copy * (span + gap)) })),
  ).flat();
}

/**
 * A gain of 0 or less gives no notes at all; one above 1 raises the peaks without a cap.
 */
export const scaleNotes = (notes: readonly Note[], gain: number): Note[] =>
  gain > 0 ? notes.map((each) => ({ ...each, peak: each.peak * gain })) : [];
