import {
  changesToSend,
  type DraftSpec,
  type DraftState,
  freshDraft,
  isDraftDirty,
  type PatchResult,
  seedDraft,
} from '@core/settings-draft';
import { useErrorText } from '@screens/base/error-text';
import { changeRestaurantSettings } from '@screens/base/restaurant-settings';
import { useRunOnce } from '@screens/base/run-once';
import { useIsOnScreen } from '@screens/base/use-is-on-screen';
import type { RestaurantSettingsDto } from '@shared/domain/settings/restaurant-settings';
import { useCallback, useLayoutEffect, useMemo, useRef, useState } from 'react';
import { useLatest } from '../use-latest';
import { showInWindow } from '../window-toast';

export type SaveStatus = { kind: 'idle' } | { kind: 'saved' } | { kind: 'failed'; errorKey: string };

export type SettingsDraft<Draft> = {
  // Null until the settings are known.
  draft: Draft | null;
  update: (change: (draft: Draft) => Draft) => void;
  // What the draft makes of the settings, or why it can't be saved.
  result: PatchResult | null;
  dirty: boolean;
  saving: boolean;
  status: SaveStatus;
  save: () => Promise<void>;
  // Back to what is stored.
  discard: () => void;
};

export const SAVE_FAILED = 'whatsapp.admin.saveFailed';

const IDLE: SaveStatus = { kind: 'idle' };

// What staff see and type in a tab of settings, until it is saved. It lives as long as the screen that holds it.
export function useSettingsDraft<Draft>(
  settings: RestaurantSettingsDto | null,
  spec: DraftSpec<Draft>,
  onSaved?: () => void,
): SettingsDraft<Draft> {
  const [state, setState] = useState<DraftState<Draft> | null>(null);
  const [status, setStatus] = useState(IDLE);
  const { run, isBusy } = useRunOnce();
  const isSending = useRef(false);
  const isOnScreen = useIsOnScreen();
  const errorText = useErrorText();
  const latest = useLatest({ settings, spec, onSaved });

  useLayoutEffect(() => {
    // While a save is under way, only its answer can tell what of the draft is stored.
    if (settings && !isSending.current) setState((known) => seedDraft(known, settings, spec));
  }, [settings, spec]);

  const result = useMemo(() => state?.spec.toPatch(state.draft) ?? null, [state]);
  const dirty = useMemo(() => state !== null && isDraftDirty(state), [state]);

  const update = useCallback((change: (draft: Draft) => Draft) => {
    setStatus(IDLE);
    setState((known) => known && { ...known, draft: change(known.draft) });
  }, []);

  function discard() {
    if (!settings) return;
    setStatus(IDLE);
    setState(freshDraft(settings, spec));
  }

  async function send(sent: DraftState<Draft>) {
    isSending.current = true;
    const answer = await changeRestaurantSettings((newest) => changesToSend(sent, newest)).finally(() => {
      isSending.current = false;
    });
    const { settings: known, spec: rules } = latest.current;
    // What was typed meanwhile differs from what was sent, so it stays and is still to be saved.
    if (answer.ok) setState((now) => now && seedDraft({ ...now, untouched: sent.draft }, answer.data, rules));
    else if (known) setState((now) => seedDraft(now, known, rules));
    // The screen that held what was typed is gone, and it with it.
    if (!answer.ok && !isOnScreen.current) showInWindow(errorText(refusalOf(answer), SAVE_FAILED), 'err');
    return answer;
  }

  async function save() {
    if (!state || !result?.ok) return;
    setStatus(IDLE);
    const answer = await run('save', () => send(state));
    if (!answer) return;
    if (!answer.ok) return setStatus({ kind: 'failed', errorKey: refusalOf(answer) });
    setStatus({ kind: 'saved' });
    latest.current.onSaved?.();
  }

  return {
    draft: state?.draft ?? null,
    update,
    result,
    dirty,
    saving: isBusy('save'),
    status,
    save,
    discard,
  };
}

// An answer that can't be read is none that the cloud has words for.
const refusalOf = ({ status, errorKey }: { status: number; errorKey: string }) =>
  status >= 200 && status < 300 ? SAVE_FAILED : errorKey;
