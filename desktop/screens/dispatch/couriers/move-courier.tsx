import { Button } from '@screens/kit/button';
import { Field } from '@screens/kit/field';
import { ActionRow, Modal } from '@screens/kit/modal';
import { Segmented } from '@screens/kit/segmented';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import type { CourierDialogProps } from './dialog-props';

export function MoveCourier({ courier: { id, name }, targets, isBusy, change, onClose }: CourierDialogProps) {
  const { t } = useTranslation();
  const [restaurantId, setRestaurantId] = useState('');

  async function move() {
    if (await change('moved', 'POST', `/${id}/move`, { restaurantId })) onClose();
  }

  return (
    <Modal title={t('couriers.moveTitle', { name })} onClose={onClose}>
      <p className="text-sm text-dim">{t('couriers.moveHint')}</p>
      <Field label={t('couriers.branch')}>
        <Segmented
          options={targets.map((target) => ({ value: target.id, label: target.name }))}
          value={restaurantId}
          onChange={setRestaurantId}
          className="h-auto flex-wrap rounded-dialog *:h-8"
        />
      </Field>
      <ActionRow>
        <Button variant="ghost" disabled={isBusy} onClick={onClose}>
          {t('common.cancel')}
        </Button>
        <Button disabled={isBusy || !restaurantId} onClick={move}>
          {t('couriers.moveConfirm')}
        </Button>
      </ActionRow>
    </Modal>
  );
}
