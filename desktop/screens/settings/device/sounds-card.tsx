/*
 * Lets the user set the volume, the repeating and one chime variant per sound event, and hear the
 * result. The values live in the shared sound settings, not in component state: the hooks read
 * them and each control writes through a setter, with no save button. Sounds are played from here
 * only after a volume gesture, a variant choice or a press on the listen button. Changing the
 * repeating stays silent.
 */
import {
  SOUND_EVENTS,
  SOUND_VARIANTS,
  type SoundEvent,
  type SoundVariant,
} from '@screens/base/sounds/chimes';
import { safePlay } from '@screens/base/sounds/play-chime';
import {
  SOUND_REPEATS,
  type SoundRepeat,
  setSoundChoice,
  setSoundRepeat,
  setSoundVolume,
  useSoundChoice,
  useSoundPrefs,
} from '@screens/base/sounds/sound-settings';
import { Button } from '@screens/kit/button';
import { Segmented } from '@screens/kit/segmented';
import { SettingsCard } from '@screens/kit/settings-card';
import { SettingsRow } from '@screens/kit/settings-row';
import { Slider } from '@screens/kit/slider';
import { Volume2 } from 'lucide-react';
import { useTranslation } from 'react-i18next';

export function SoundsCard() {
  const { t } = useTranslation();
  const { repeat } = useSoundPrefs();
  // Repeats are numbers except for the one word 'continuous', which needs its own text. A number
  // goes in as `count`, so 2 reads "2 kez" in Turkish.
  const repeatLabel = (times: SoundRepeat) =>
    times === 'continuous'
      ? t('settings.sounds.repeatContinuous')
      : t('settings.sounds.repeatTimes', { count: times });
  return (
    <SettingsCard title={t('settings.sounds.title')}>
      <Volume />
      <SettingsRow label={t('settings.sounds.repeat')}>
        <Segmented
          options={SOUND_REPEATS.map((value) => ({ value, label: repeatLabel(value) }))}
          value={repeat}
          onChange={setSoundRepeat}
        />
      </SettingsRow>
      {SOUND_EVENTS.map((event) => (
        <Chime key={event} event={event} />
      ))}
    </SettingsCard>
  );
}

function Volume() {
  const { t } = useTranslation();
  const { volume } = useSoundPrefs();
  // Bound to pointer up and key up rather than to the change itself, so dragging from 80 to 40
  // stores each step on the way but plays one sample at the end. The sample is always the
  // 'incoming' sound, in whichever variant is chosen for it.
  const playSample = () => safePlay('incoming');
  return (
    <SettingsRow label={t('settings.sounds.volume')}>
      <div className="flex items-center gap-3">
        <Slider
          min={0}
          max={100}
          step={5}
          value={volume}
          aria-valuetext={`%${volume}`}
          onChange={setSoundVolume}
          onPointerUp={playSample}
          onKeyUp={playSample}
          className="-my-2.5 w-60"
        />
        <span className="w-11 text-right">%{volume}</span>
      </div>
    </SettingsRow>
  );
}

function Chime({ event }: { event: SoundEvent }) {
  const { t } = useTranslation();
  const variant = useSoundChoice()[event];
  const name = t(`settings.sounds.${event}`);

  function choose(next: SoundVariant) {
    setSoundChoice(event, next);
    // The variant is passed explicitly so that the sound heard is the one just pressed, without
    // relying on the stored choice having been read again. The listen button leaves it out and
    // gets the chosen one.
    safePlay(event, next);
  }

  return (
    <SettingsRow label={name}>
      <div className="flex items-center gap-2">
        <Segmented
          options={SOUND_VARIANTS.map((value) => ({
            value,
            label: t(`settings.sounds.variants.${event}.${value}`),
          }))}
          value={variant}
          onChange={choose}
        />
        <Button
          variant="outline"
          size="sm"
          aria-label={t('settings.sounds.playA11y', { name })}
          onClick={() => safePlay(event)}
        >
          <Volume2 />
          {t('settings.sounds.play')}
        </Button>
      </div>
    </SettingsRow>
  );
}
