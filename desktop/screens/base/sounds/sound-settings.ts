/*
 * Keeps two window-wide stores, the chosen chime for each event and the volume with its repeat,
 * each filled from device storage once as the module loads. What was stored passes a schema that
 * puts defaults in place of unreadable values, so readers get complete settings. A setter changes
 * its store first and then writes the whole of it back. Small helpers turn these settings into a
 * gain and a number of plays.
 */
import * as z from 'zod';
import { createStore, useStore } from 'zustand';
import { readStoredJson, writeStored } from '../device-storage';
import { SOUND_VARIANTS, type SoundEvent, type SoundVariant } from './chimes';

export const SOUND_CHOICE_KEY = 'dazazedere.sounds';
export const SOUND_PREFS_KEY = 'dazazedere.soundPrefs';

export const SOUND_REPEATS = [1, 2, 3, 'continuous'] as const;
export type SoundRepeat = (typeof SOUND_REPEATS)[number];

export type SoundChoice = Record<SoundEvent, SoundVariant>;
// `volume` is a whole number from 0 to 100.
export type SoundPrefs = { volume: number; repeat: SoundRepeat };

export const DEFAULT_SOUND_CHOICE: SoundChoice = { incoming: 'a', cancel: 'a', call: 'a', announcement: 'b' };
export const DEFAULT_SOUND_PREFS: SoundPrefs = { volume: 100, repeat: 'continuous' };

const CONTINUOUS_ALERT_PLAYS = 3;

/**
 * Rounds before it limits: 33.5 becomes 34, 150 becomes 100.
 */
export const clampVolume = (volume: number) => Math.min(100, Math.max(0, Math.round(volume)));

// The ear hears half the volume at a quarter of the strength.
export const volumeGain = (volume: number) => (clampVolume(volume) / 100) ** 2;

// An alert that nobody acknowledges must end by itself.
export const oneShotPlays = (repeat: SoundRepeat) =>
  repeat === 'continuous' ? CONTINUOUS_ALERT_PLAYS : repeat;

/**
 * The fallback also covers a missing key, so an event absent from an older stored choice still
 * gets a chime.
 */
const variantOr = (other: SoundVariant) => z.enum(SOUND_VARIANTS).catch(other);

// Each field that can't be read falls back by itself.
const storedChoice = z
  .object({
    incoming: variantOr(DEFAULT_SOUND_CHOICE.incoming),
    cancel: variantOr(DEFAULT_SOUND_CHOICE.cancel),
    call: variantOr(DEFAULT_SOUND_CHOICE.call),
    announcement: variantOr(DEFAULT_SOUND_CHOICE.announcement),
  })
  .catch(DEFAULT_SOUND_CHOICE);

/**
 * A number out of range is pulled into it, but a text such as "80" is not converted: it falls back
 * to 100. The outer fallback is for a stored value that is no object at all.
 */
const storedPrefs = z
  .object({
    volume: z.number().transform(clampVolume).catch(DEFAULT_SOUND_PREFS.volume),
    repeat: z.literal(SOUND_REPEATS).catch(DEFAULT_SOUND_PREFS.repeat),
  })
  .catch(DEFAULT_SOUND_PREFS);

export const readSoundChoice = (): SoundChoice => storedChoice.parse(readStoredJson(SOUND_CHOICE_KEY));
export const readSoundPrefs = (): SoundPrefs => storedPrefs.parse(readStoredJson(SOUND_PREFS_KEY));

const choice = createStore<SoundChoice>(readSoundChoice);
const prefs = createStore<SoundPrefs>(readSoundPrefs);

export const getSoundChoice = choice.getState;
export const getSoundPrefs = prefs.getState;
export const useSoundChoice = () => useStore(choice);
export const useSoundPrefs = () => useStore(prefs);

export function setSoundChoice(event: SoundEvent, variant: SoundVariant) {
  // Merges, so the other events keep their chimes. The store comes first: the choice then holds in
  // this window even if writing it down fails.
  choice.setState({ [event]: variant });
  writeStored(SOUND_CHOICE_KEY, JSON.stringify(choice.getState()));
}

export const setSoundVolume = (volume: number) => changePrefs({ volume: clampVolume(volume) });
export const setSoundRepeat = (repeat: SoundRepeat) => changePrefs({ repeat });

function changePrefs(change: Partial<SoundPrefs>) {
  prefs.setState(change);
  writeStored(SOUND_PREFS_KEY, JSON.stringify(prefs.getState()));
}
