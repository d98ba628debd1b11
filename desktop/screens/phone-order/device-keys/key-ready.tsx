/*
 * Shows a newly made key in a dialog, with a copy button and the steps for setting up the phone.
 * The key comes in through `created` and isn't stored here, so it leaves the screen once the
 * parent stops rendering the dialog. The modal's own closing and the button at the bottom both
 * call onClose.
 */
import { Button } from '@screens/kit/button';
import { CopyButton } from '@screens/kit/copy-button';
import { ActionRow, Modal } from '@screens/kit/modal';
import type { CallerIdDeviceCreated } from '@shared/domain/calls/caller-id-devices';
import { useTranslation } from 'react-i18next';

/**
 * An empty serverUrl is allowed: step 1 then shows "…" in place of the address.
 */
type KeyReadyProps = { created: CallerIdDeviceCreated; serverUrl: string; onClose: () => void };

// The only time that anybody sees the whole key.
export function KeyReady({ created: { device, key }, serverUrl, onClose }: KeyReadyProps) {
  const { t } = useTranslation();
  // `select-all` makes a single click select the whole key, so it can't be copied by hand with its
  // end cut off.
  return (
    <Modal title={t('settings.callerId.keyReadyTitle', { name: device.name })} onClose={onClose}>
      <p className="text-sm text-dim">{t('settings.callerId.keyReadyHint')}</p>
      <div className="flex items-center gap-2 rounded-control border bg-field py-1 pr-1 pl-3.5">
        <code className="min-w-0 flex-1 wrap-anywhere select-all">{key}</code>
        <CopyButton text={key} />
      </div>
      <ol className="list-decimal space-y-1.5 pl-5">
        <li>{t('settings.callerId.step1', { url: serverUrl || '…' })}</li>
        <li>{t('settings.callerId.step2')}</li>
        <li>{t('settings.callerId.step3')}</li>
      </ol>
      <ActionRow>
        <Button onClick={onClose}>{t('settings.callerId.done')}</Button>
      </ActionRow>
    </Modal>
  );
}
