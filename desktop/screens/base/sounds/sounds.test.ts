/*
 * Runs the real settings and player against a fake audio context that records tones instead of
 * sounding them. Each test that plays or reads settings first fills localStorage and loads the
 * modules anew, since both keep state for the whole window. The recorded start times, peaks and
 * stops then show what repeating, volume and rest do to the notes, while the chime table is
 * checked directly.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { chimeNotes, type SoundEvent, type SoundVariant } from './chimes';

type Tone = { hz: number; start: number; stop: number; peak: number; peakAt: number };

// A sound card that writes down what it would play.
class FakeAudioContext {
  /**
   * Static, because the player creates its context itself and the tests never hold that instance.
   */
  static made = 0;
  static tones: Tone[] = [];
  static isAwake = false;
  /**
   * Not zero, so that a note scheduled without adding the context's own time would show up as a
   * wrong start.
   */
  currentTime = 10;
  destination = {};

  constructor() {
    FakeAudioContext.made += 1;
  }
  resume() {
    FakeAudioContext.isAwake = true;
    // Waking is noted before this rejection, which the player has to swallow: otherwise it would
    // surface as an unhandled one.
    return Promise.reject(new Error('not allowed yet'));
  }
  async suspend() {
    FakeAudioContext.isAwake = false;
  }

  createGain() {
    const ramps: { value: number; time: number }[] = [];
    // Both gain methods write to the same list, so its order is the order of the calls: silence,
    // peak, silence.
    const ramp = (value: number, time: number) => ramps.push({ value, time });
    return {
      ramps,
      gain: { setValueAtTime: ramp, exponentialRampToValueAtTime: ramp },
      // Answers its argument as the real one does, because the player chains oscillator, gain and
      // destination in one expression.
      connect: (next: unknown) => next,
    };
  }

  createOscillator() {
    const frequency = { value: 0 };
    let gain: ReturnType<FakeAudioContext['createGain']>;
    let start = 0;
    return {
      frequency,
      connect(next: typeof gain) {
        gain = next;
        return next;
      },
      start(time: number) {
        start = time;
      },
      stop(stop: number) {
        // The second entry is the top of the attack. A tone is recorded only here, when its start,
        // pitch and gain are all known.
        const [, top] = gain.ramps;
        const { value: peak = 0, time: peakAt = 0 } = top ?? {};
        FakeAudioContext.tones.push({ hz: frequency.value, start, stop, peak, peakAt });
      },
    };
  }
}

// As the window starts: what is stored is read once.
async function startSounds({ sounds = '', soundPrefs = '' } = {}) {
  localStorage.setItem('dazazedere.sounds', sounds);
  localStorage.setItem('dazazedere.soundPrefs', soundPrefs);
  // Without the reset, the import would answer the modules of the test before, with their old
  // settings and their open context. Both imports follow the same reset, so the player shares the
  // settings instance that the test changes.
  vi.resetModules();
  return { ...(await import('./sound-settings')), ...(await import('./play-chime')) };
}

/**
 * Four decimals hide the floating point remainders of added times.
 */
const round = (value: number) => Math.round(value * 10_000) / 10_000;
/**
 * Notes that start together count once: the announcement's four notes give two start times.
 */
const startTimes = () => [...new Set(FakeAudioContext.tones.map(({ start }) => round(start - 10)))];

beforeEach(() => {
  FakeAudioContext.made = 0;
  FakeAudioContext.tones = [];
  vi.stubGlobal('AudioContext', FakeAudioContext);
});
afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

test.each<[SoundEvent, SoundVariant, number, number]>([
  ['incoming', 'a', 4, 1.25],
  ['incoming', 'b', 5, 0.96],
  ['incoming', 'c', 8, 0.96],
  ['cancel', 'a', 8, 1.44],
  ['cancel', 'b', 6, 0.6],
  ['cancel', 'c', 4, 0.7],
  ['call', 'a', 28, 1.6],
  ['call', 'b', 48, 1.4],
  ['call', 'c', 6, 0.96],
  ['announcement', 'a', 6, 1.2],
  ['announcement', 'b', 4, 0.36],
  ['announcement', 'c', 3, 1.1],
])('the chime %s %s has %i notes in %d seconds', (event, variant, count, seconds) => {
  const notes = chimeNotes(event, variant);
  expect(notes).toHaveLength(count);
  // Notes may overlap, so a chime lasts until its latest end, not for the sum of its notes.
  expect(round(Math.max(...notes.map(({ at, dur }) => at + dur)))).toBe(seconds);
});

test('an alert that staff let ring on sounds three times, a sample once', async () => {
  const { safePlay, safePlayAlert } = await startSounds();
  safePlayAlert('announcement');
  // Each repeat is the pair 0 and 0.16 moved on by another 0.71 seconds: 0.71 and 0.87, then 1.42
  // and 1.58.
  expect(startTimes()).toEqual([0, 0.16, 0.71, 0.87, 1.42, 1.58]);

  FakeAudioContext.tones = [];
  safePlay('announcement');
  expect(startTimes()).toEqual([0, 0.16]);
  expect(FakeAudioContext.made).toBe(1);
});

test('the sound card rests when all has been quiet for a while, and wakes for the next alert', async () => {
  vi.useFakeTimers();
  const { safePlay } = await startSounds();
  safePlay('incoming');
  // The second chime starts the 30 seconds again. At 40 seconds only 20 have passed since it, so
  // the context is still awake; at 60 it has been suspended, since 50.
  vi.advanceTimersByTime(20_000);
  safePlay('incoming');
  vi.advanceTimersByTime(20_000);
  expect(FakeAudioContext.isAwake).toBe(true);
  vi.advanceTimersByTime(20_000);
  expect(FakeAudioContext.isAwake).toBe(false);
  safePlay('call');
  expect(FakeAudioContext.isAwake).toBe(true);
});

test('half the volume is a quarter of the strength, and none makes no sound at all', async () => {
  const { setSoundVolume, safePlay } = await startSounds();
  setSoundVolume(0);
  safePlay('call');
  // At volume 0 not even a context is opened.
  expect(FakeAudioContext.made).toBe(0);

  setSoundVolume(50);
  safePlay('call', 'a');
  const [first] = FakeAudioContext.tones;
  expect(first).toMatchObject({ hz: 1300, start: 10 });
  // Half the volume gives a gain of 0.5 squared, so a note with peak 0.45 reaches 0.1125.
  expect(round(first?.peak ?? 0)).toBe(round(0.45 / 4));
  // A short note rises faster than a long one, and its oscillator outlives it a little.
  expect(round(first?.peakAt ?? 0)).toBe(10.0125);
  // The note lasts 0.05 seconds: its peak comes after a quarter of that, 0.0125, and the
  // oscillator stops another 0.05 after its end.
  expect(round(first?.stop ?? 0)).toBe(10.1);
});

test('a computer without sound, or with a broken one, never disturbs a screen', async () => {
  const { safePlay } = await startSounds();
  const warn = vi.spyOn(console, 'warn').mockImplementation(() => {});
  // Creating a context now throws, which the player takes for a computer without sound: it stays
  // silent and warns of nothing. No context was made before, so the next chime tries again with
  // the fake.
  vi.stubGlobal('AudioContext', undefined);
  safePlay('incoming');
  expect(warn).not.toHaveBeenCalled();

  vi.stubGlobal('AudioContext', FakeAudioContext);
  vi.spyOn(FakeAudioContext.prototype, 'createGain').mockImplementation(() => {
    throw new Error('device lost');
  });
  safePlay('incoming');
  expect(warn).toHaveBeenCalledWith('[sounds] playback failed', new Error('device lost'));
});

// Rows without `incoming` expect the default 'a'. In the third row the unknown 'd' falls back
// while 'c' beside it is kept.
test.each([
  { name: 'nothing stored', stored: {}, volume: 100, repeat: 'continuous', call: 'a' },
  {
    name: 'broken texts',
    stored: { sounds: '{', soundPrefs: '[1]' },
    volume: 100,
    repeat: 'continuous',
    call: 'a',
  },
  {
    name: 'values out of range',
    stored: { sounds: '{"call":"d","incoming":"c"}', soundPrefs: '{"volume":150,"repeat":2}' },
    volume: 100,
    repeat: 2,
    call: 'a',
    incoming: 'c',
  },
  {
    name: 'values of another kind',
    stored: { sounds: '{"call":"b"}', soundPrefs: '{"volume":"80","repeat":"2"}' },
    volume: 100,
    repeat: 'continuous',
    call: 'b',
  },
  {
    name: 'a volume between two steps',
    stored: { soundPrefs: '{"volume":33.5,"repeat":1}' },
    volume: 34,
    repeat: 1,
    call: 'a',
  },
])('stored sounds: $name', async ({ stored, volume, repeat, call, incoming = 'a' }) => {
  const { getSoundChoice, getSoundPrefs } = await startSounds(stored);
  expect(getSoundPrefs()).toEqual({ volume, repeat });
  expect(getSoundChoice()).toEqual({ incoming, cancel: 'a', call, announcement: 'b' });
});

test('a choice is stored whole, and a full storage only costs its memory', async () => {
  const { setSoundChoice, setSoundVolume, getSoundPrefs } = await startSounds();
  setSoundChoice('call', 'c');
  expect(JSON.parse(localStorage.getItem('dazazedere.sounds') ?? '')).toEqual({
    incoming: 'a',
    cancel: 'a',
    call: 'c',
    announcement: 'b',
  });

  vi.stubGlobal('localStorage', {
    setItem: () => {
      throw new Error('full');
    },
  });
  // The store has changed before the write throws, so 41 is still what the window reads.
  setSoundVolume(41);
  expect(getSoundPrefs().volume).toBe(41);
});
