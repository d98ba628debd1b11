/*
 * Shows a dialog that moves one courier to another of the offered branches. The picked branch
 * lives in local state, and the confirm button sends it through `change`. A move closes the dialog
 * only when `change` resolves to true, so after a failure the choice is still there for another
 * try.
 */
import { Button } from '@screens/kit/button';
import { CancelButton } from '@screens/kit/cancel-button';
import { ActionRow, Modal } from '@screens/kit/modal';
import { ToggleChip } from '@screens/kit/toggle-chip';
import { Toolbar } from '@screens/kit/toolbar';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import type { CourierDialogProps } from './dialog-props';
import { hasLeft } from './use-courier-admin';

export function MoveCourier({ courier: { id, name }, targets, isBusy, change, onClose }: CourierDialogProps) {
  const { t } = useTranslation();
  // An empty string means that nothing is picked yet, and it keeps the confirm button disabled.
  const [restaurantId, setRestaurantId] = useState('');

  async function move() {
    // `hasLeft(id)` covers an answer that got lost: the move counts as done if the newest list no
    // longer holds this courier.
    if (await change('moved', 'POST', `/${id}/move`, { restaurantId }, hasLeft(id))) onClose();
  }

  return (
    <Modal title={t('couriers.moveTitle', { name })} onClose={onClose}>
      <p className="text-sm text-dim">{t('couriers.moveHint')}</p>
      <Toolbar role="group" aria-label={t('couriers.branch')}>
        {targets.map((target) => (
          <ToggleChip
            key={target.id}
            picked={target.id === restaurantId}
            onClick={() => setRestaurantId(target.id)}
          >
            {target.name}
          </ToggleChip>
        ))}
      </Toolbar>
      <ActionRow>
        <CancelButton disabled={isBusy} onClick={onClose} />
        <Button disabled={isBusy || !restaurantId} onClick={move}>
          {t('couriers.moveConfirm')}
        </Button>
      </ActionRow>
    </Modal>
  );
}
