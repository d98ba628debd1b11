/*
 * Tells staff about a new program version, by toast while it downloads and by dialog when they
 * have to decide. pendingPrompt turns the current status and the last put-off prompt into at most
 * one thing to say. The toast effect and the dialog's answers both store that prompt as put off,
 * which silences it until the kind or the version changes.
 */
import { bridge } from '@screens/base/bridge';
import { useRunOnce } from '@screens/base/run-once';
import { installUpdate, useUpdateStatus } from '@screens/base/update-status';
import { Button } from '@screens/kit/button';
import { ActionRow, LayeredModal } from '@screens/kit/modal';
import { Toast } from '@screens/kit/toast';
import { useToast } from '@screens/kit/use-toast';
import { useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { type UpdatePrompt as Prompt, pendingPrompt } from './pending-prompt';

/**
 * Key endings under update.prompt for each dialog. 'available' has no entry because it is told by
 * toast, and QuestionProps takes its allowed kinds from here.
 */
const TEXTS = {
  restart: { title: 'title', body: 'body', no: 'no', yes: 'yes' },
  download: { title: 'availableTitle', body: 'availableBody', no: 'later', yes: 'download' },
} as const;

// Only the program on this computer updates itself.
export const UpdatePrompt = () => (bridge.platform === 'web' ? null : <DesktopPrompt />);

function DesktopPrompt() {
  const { t } = useTranslation();
  const { toast, showToast } = useToast();
  // Holds just the latest answer, in memory. Having put off 'available' for 2.1.0 does not silence
  // 'restart' for 2.1.0, and a remount forgets the answer.
  const [putOff, setPutOff] = useState<Prompt | null>(null);
  const prompt = pendingPrompt(useUpdateStatus(), putOff);

  // A string or null compares by value, so the effect does not rerun for the new object that
  // pendingPrompt builds on each render.
  const newVersion = prompt?.kind === 'available' ? prompt.version : null;
  useEffect(() => {
    if (!newVersion) return;
    showToast(t('update.prompt.availableToast', { version: newVersion }));
    // Counts the toast as answered: prompt is null on the next render, and a repeated
    // 'downloading' status stays quiet.
    setPutOff({ kind: 'available', version: newVersion });
  }, [newVersion, showToast, t]);

  return (
    <>
      {prompt && prompt.kind !== 'available' && (
        <Question kind={prompt.kind} version={prompt.version} onPutOff={() => setPutOff(prompt)} />
      )}
      <Toast toast={toast} />
    </>
  );
}

type QuestionProps = { kind: keyof typeof TEXTS; version: string; onPutOff: () => void };

/**
 * Closing the dialog gives the same answer as its no button.
 */
function Question({ kind, version, onPutOff }: QuestionProps) {
  const { t } = useTranslation();
  const { run, isBusy } = useRunOnce();
  const texts = TEXTS[kind];

  async function install() {
    await run('install', installUpdate);
    // The rest happens on the download page.
    if (kind === 'download') onPutOff();
  }

  return (
    <LayeredModal opensByItself title={t(`update.prompt.${texts.title}`)} onClose={onPutOff}>
      <p>{t(`update.prompt.${texts.body}`, { version })}</p>
      <ActionRow>
        <Button variant="outline" disabled={isBusy('install')} onClick={onPutOff}>
          {t(`update.prompt.${texts.no}`)}
        </Button>
        <Button disabled={isBusy('install')} onClick={install}>
          {t(`update.prompt.${texts.yes}`)}
        </Button>
      </ActionRow>
    </LayeredModal>
  );
}
