/*
 * Shows the link of a board page and lets staff create, replace or switch it off. The link comes
 * from useCloudRead, where a null url means off. Each button ends in act, which sends one request,
 * closes the question if one was open, and on success puts the answered link into the read data
 * through replace. Replacing and disabling first pass through a confirm dialog, as they end the
 * link on screen. Outcomes leave through onError and onSaved as translated text.
 */
import { readOrNone, useCloudRead } from '@screens/base/cloud-read';
import { isUnanswered, sendCloud } from '@screens/base/cloud-send';
import { useErrorText } from '@screens/base/error-text';
import { useSend } from '@screens/base/use-send';
import { Button } from '@screens/kit/button';
import { ConfirmModal } from '@screens/kit/confirm-modal';
import { CopyButton } from '@screens/kit/copy-button';
import { SettingsCard } from '@screens/kit/settings-card';
import { Toolbar } from '@screens/kit/toolbar';
import { RefreshCw } from 'lucide-react';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import * as z from 'zod';

const PATH = '/kitchen/pickup-board';

// Null: the board is off.
const pickupBoardLinkDtoSchema = z.object({ url: z.string().nullable() });
const OFF = { url: null };

/**
 * The keys double as translation keys: asked = 'boardDisable' gives the title
 * 'kitchen.boardDisable' and the text 'kitchen.boardDisableMessage'. Creating and regenerating
 * send the same POST; they differ only in whether the user is asked first.
 */
const ACTIONS = {
  boardCreate: { method: 'POST', success: 'kitchen.boardCreated' },
  boardRegenerate: { method: 'POST', success: 'kitchen.boardCreated' },
  boardDisable: { method: 'DELETE', success: 'kitchen.boardDisabled' },
} as const;
type Action = keyof typeof ACTIONS;

type PickupBoardCardProps = { onError: (message: string) => void; onSaved: (message: string) => void };

// The page on a television that tells guests whose order is ready.
export function PickupBoardCard({ onError, onSaved }: PickupBoardCardProps) {
  const { t } = useTranslation();
  const errorText = useErrorText();
  const { send, isBusy } = useSend((refusal) => onError(errorText(refusal)));
  const { data, isLoading, errorKey, replace } = useCloudRead(PATH, pickupBoardLinkDtoSchema, { none: OFF });
  // The action waiting for a yes. Creating is not among them, because there is no link to lose
  // yet.
  const [asked, setAsked] = useState<'boardRegenerate' | 'boardDisable' | null>(null);
  // Null both before the first reading and while the board is off, so the "off" row below also
  // checks data.
  const url = data?.url ?? null;
  // All three actions share the key 'board', so a running one disables the buttons of the others.
  const isChanging = isBusy('board');

  async function act(action: Action) {
    const { method, success } = ACTIONS[action];
    const changed = await send('board', async () => {
      const sent = await sendCloud(method, PATH, undefined, pickupBoardLinkDtoSchema);
      // It may have been done all the same, and then the link on screen opens nothing any more.
      const now = isUnanswered(sent) ? await readOrNone(PATH, pickupBoardLinkDtoSchema, OFF) : sent;
      // A lost answer counts as success only if the link has changed. With A on screen, reading B
      // after a regenerate, or null after a disable, returns that reading; reading A again returns
      // the failed send. An answered request passes through as it is.
      return now.ok && now.data.url !== url ? now : sent;
    });
    // Runs after success and failure alike, so the dialog stays up, pending, only while the
    // request runs.
    setAsked(null);
    if (!changed) return;
    replace(changed.data);
    onSaved(t(success));
  }

  const tellCopied = (isCopied: boolean) =>
    isCopied ? onSaved(t('kitchen.boardCopied')) : onError(t('kitchen.boardCopyFailed'));

  return (
    <SettingsCard title={t('kitchen.boardTitle')} description={t('kitchen.boardDesc')}>
      <div className="flex flex-col gap-3 py-2.5">
        {isLoading && <p className="text-dim">{t('common.loading')}</p>}
        {errorKey && <p className="text-err">{errorText(errorKey)}</p>}
        {data && !url && (
          <Toolbar>
            <p className="flex-1 text-dim">{t('kitchen.boardOff')}</p>
            <Button variant="outline" size="sm" disabled={isChanging} onClick={() => act('boardCreate')}>
              {t('kitchen.boardCreate')}
            </Button>
          </Toolbar>
        )}
        {url && (
          <>
            <div className="flex items-center gap-2 rounded-control border bg-field py-1 pr-1 pl-3">
              <code className="min-w-0 flex-1 text-sm wrap-anywhere select-text">{url}</code>
              <CopyButton text={url} label={t('kitchen.boardCopy')} onEnd={tellCopied} />
            </div>
            <Toolbar>
              <Button
                variant="outline"
                size="sm"
                disabled={isChanging}
                onClick={() => setAsked('boardRegenerate')}
              >
                <RefreshCw />
                {t('kitchen.boardRegenerate')}
              </Button>
              <Button
                variant="destructive"
                size="sm"
                disabled={isChanging}
                onClick={() => setAsked('boardDisable')}
              >
                {t('kitchen.boardDisable')}
              </Button>
            </Toolbar>
          </>
        )}
      </div>
      {asked && (
        <ConfirmModal
          title={t(`kitchen.${asked}`)}
          message={t(`kitchen.${asked}Message`)}
          confirmLabel={t(`kitchen.${asked}`)}
          danger={asked === 'boardDisable'}
          pending={isChanging}
          onClose={() => setAsked(null)}
          onConfirm={() => act(asked)}
        />
      )}
    </SettingsCard>
  );
}
