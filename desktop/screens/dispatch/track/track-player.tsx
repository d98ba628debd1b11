/*
 * Shows the controls under the map: play or pause, a slider over the day, the clock and the speed.
 * It holds no state of its own; each control calls into the playback it is given and shows what
 * comes back from it.
 */
import { PLAYBACK_SPEEDS } from '@core/dispatch/courier-track';
import { formatShortTime } from '@screens/base/format';
import { IconButton } from '@screens/kit/icon-button';
import { Segmented } from '@screens/kit/segmented';
import { Slider } from '@screens/kit/slider';
import { Pause, Play } from 'lucide-react';
import { useTranslation } from 'react-i18next';
import type { TrackPlayback } from './use-playback';

/**
 * The slider's step. Playing isn't bound to it and may stand between two steps.
 */
const STEP_MS = 1000;

type TrackPlayerProps = { playback: TrackPlayback; span: { startMs: number; endMs: number } };

export function TrackPlayer({ playback, span: { startMs, endMs } }: TrackPlayerProps) {
  const { t, i18n } = useTranslation();
  const { timeMs, isPlaying, speed } = playback;
  const clock = formatShortTime(new Date(timeMs).toISOString(), i18n.language);
  // So that the last step reaches the end.
  const lastStepMs = startMs + Math.ceil((endMs - startMs) / STEP_MS) * STEP_MS;
  // The slider may reach past the day, but the playback may not. A span of 2,500 ms gives a slider
  // of 3,000 ms, and its last step is cut back to 2,500 when it is passed on.
  return (
    <div className="flex items-center gap-3 border-t px-3 py-2">
      <IconButton
        label={t(isPlaying ? 'dispatch.track.pause' : 'dispatch.track.play')}
        variant="default"
        onClick={playback.togglePlaying}
      >
        {isPlaying ? <Pause /> : <Play />}
      </IconButton>
      <Slider
        aria-label={t('dispatch.track.time')}
        aria-valuetext={clock}
        min={startMs}
        max={lastStepMs}
        step={STEP_MS}
        value={timeMs}
        onChange={(next) => playback.moveTo(Math.min(next, endMs))}
        className="flex-1"
      />
      <time className="text-lg font-semibold">{clock}</time>
      <Segmented
        label={t('dispatch.track.speed')}
        options={PLAYBACK_SPEEDS.map((value) => ({ value, label: `${value}×` }))}
        value={speed}
        onChange={playback.setSpeed}
      />
    </div>
  );
}
