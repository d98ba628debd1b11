import { chimeNotes, type Note, repeatNotes, type SoundEvent, type SoundVariant, scaleNotes } from './chimes';
import { getSoundChoice, getSoundPrefs, oneShotPlays, volumeGain } from './sound-settings';

const SILENCE = 0.0001;
const LONGEST_ATTACK_SECONDS = 0.02;
const TAIL_SECONDS = 0.05;
// Longer than any alert sounds.
const REST_AFTER_MS = 30_000;

// One for the whole window: a browser grants only a few.
let sharedContext: AudioContext | null = null;
let rest: ReturnType<typeof setTimeout> | undefined;

// Null on a computer without sound; the next chime tries again.
function contextOf(): AudioContext | null {
  try {
    sharedContext ??= new AudioContext();
  } catch {
    return null;
  }
  sharedContext.resume().catch(() => {});
  clearTimeout(rest);
  rest = setTimeout(restContext, REST_AFTER_MS);
  return sharedContext;
}

// Also in silence a running one wakes the processor a hundred times a second.
const restContext = () => sharedContext?.suspend().catch(() => {});

function play(context: AudioContext, origin: number, { at, hz, dur, wave, peak }: Note) {
  const start = origin + at;
  const gain = context.createGain();
  gain.gain.setValueAtTime(SILENCE, start);
  gain.gain.exponentialRampToValueAtTime(peak, start + Math.min(LONGEST_ATTACK_SECONDS, dur / 4));
  gain.gain.exponentialRampToValueAtTime(SILENCE, start + dur);

  const oscillator = context.createOscillator();
  oscillator.type = wave;
  oscillator.frequency.value = hz;
  oscillator.connect(gain).connect(context.destination);
  oscillator.start(start);
  oscillator.stop(start + dur + TAIL_SECONDS);
}

// Returns at once: the audio clock times the notes, and nothing stops them any more.
export function playChimePattern(
  event: SoundEvent,
  variant: SoundVariant = getSoundChoice()[event],
  plays = 1,
) {
  const notes = scaleNotes(
    repeatNotes(chimeNotes(event, variant), plays),
    volumeGain(getSoundPrefs().volume),
  );
  const context = notes.length > 0 ? contextOf() : null;
  if (!context) return;
  const origin = context.currentTime;
  for (const each of notes) play(context, origin, each);
}

// Once, whatever staff chose for repeating.
export const safePlay = (event: SoundEvent, variant?: SoundVariant) =>
  safely(() => playChimePattern(event, variant));

// For what is told once: as often as staff chose.
export const safePlayAlert = (event: SoundEvent) =>
  safely(() => playChimePattern(event, undefined, oneShotPlays(getSoundPrefs().repeat)));

// No screen may fail because of its sound.
function safely(playing: () => void) {
  try {
    playing();
  } catch (error) {
    console.warn('[sounds] playback failed', error);
  }
}
