/*
 * Asks for confirmation before something is stopped, with a choice of duration where the platform
 * can end the stop itself. It sends nothing: the chosen minutes go to onConfirm, and the caller
 * closes the dialog by changing open. The duration lives here, so the caller has to keep the
 * component mounted and use open to hide it.
 */
import { Button } from '@screens/kit/button';
import { CancelButton } from '@screens/kit/cancel-button';
import { ActionRow, Modal } from '@screens/kit/modal';
import { Segmented } from '@screens/kit/segmented';
import {
  PLATFORM_STORE_MINUTES,
  type PlatformStoreMinutes,
} from '@shared/records/integrations/store-controls';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';

// 0: until somebody ends it.
export type Duration = 0 | PlatformStoreMinutes;

type PauseDialogProps = {
  open: boolean;
  title: string;
  message: string;
  confirmLabel: string;
  // The platform ends it by itself.
  isTimed: boolean;
  /**
   * Blocks the duration and the confirm button during a write; cancelling stays possible.
   */
  isLocked: boolean;
  /**
   * Gets 0 when no duration was chosen, which is also the case when the choice isn't offered.
   */
  onConfirm: (minutes: Duration) => void;
  onClose: () => void;
};

// The store closes, or its own couriers stop. The duration that was chosen last is offered again.
export function PauseDialog({ open, isTimed, isLocked, onConfirm, onClose, ...texts }: PauseDialogProps) {
  const { t } = useTranslation();
  const [minutes, setMinutes] = useState<Duration>(0);
  // Has to come after the hooks, since React needs the same hooks on every render. Returning null
  // here removes the window but keeps the chosen minutes.
  if (!open) return null;
  return (
    <Modal title={texts.title} onClose={onClose}>
      <p>{texts.message}</p>
      {isTimed && (
        <Segmented<Duration>
          label={t('integrations.store.closeFor')}
          options={[
            { value: 0, label: t('integrations.store.untilOpened') },
            ...PLATFORM_STORE_MINUTES.map((value) => ({ value, label: `${value} dk` })),
          ]}
          value={minutes}
          onChange={setMinutes}
          disabled={isLocked}
        />
      )}
      <ActionRow>
        <CancelButton onClick={onClose} />
        <Button variant="destructive" disabled={isLocked} onClick={() => onConfirm(minutes)}>
          {texts.confirmLabel}
        </Button>
      </ActionRow>
    </Modal>
  );
}
