/*
 * Sends one opening and one closing time that hold for every day. As the platform's own times
 * can't be read, the form starts from the restaurant's hours, or from a fixed pair when those
 * don't come down to one window. What the owner types is kept together with the hours it started
 * from, and is shown only while those are still the same. The dialog closes only after a
 * successful save.
 */
import { dailyHoursForCopy } from '@core/platforms/store-hours';
import { useRestaurantSettings } from '@screens/base/restaurant-settings';
import { Button } from '@screens/kit/button';
import { CancelButton } from '@screens/kit/cancel-button';
import { Form, SubmitButton } from '@screens/kit/form';
import { Hint } from '@screens/kit/hint';
import { ActionRow, Modal } from '@screens/kit/modal';
import { platformDailyHoursInputSchema } from '@shared/records/integrations/store-hours';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import type { StoreDialogProps } from '../use-store';
import { HoursPickers } from './hours-pickers';

const PATH = '/daily-hours';
const FALLBACK = { open: '10:00', close: '22:00' };

// One window for every day. The platform doesn't tell which one it has.
export function DailyHoursDialog({ store, label, onClose }: StoreDialogProps) {
  const { t } = useTranslation();
  // Without a result the form uses the fallback and the copy button is left out.
  const shopHours = dailyHoursForCopy(useRestaurantSettings());
  const usual = shopHours ?? FALLBACK;
  // Compares the hours by their text, so a new object with the same times doesn't throw away what
  // was typed.
  const usualKey = `${usual.open} ${usual.close}`;
  // With usual hours of 10:00 to 22:00, typing 11:00 is stored under "10:00 22:00". If the
  // settings then change to 09:00 to 22:00, the keys differ and the form shows the new hours
  // without an effect to reset the state.
  const [typed, setTyped] = useState({ usualKey, hours: usual });
  // The restaurant's own hours have changed meanwhile.
  const hours = typed.usualKey === usualKey ? typed.hours : usual;
  // Stores the present key with each edit; with an older key the edit would be ignored on the next
  // render.
  const setHours = (next: typeof usual) => setTyped({ usualKey, hours: next });

  async function save() {
    const saved = await store.send({
      method: 'PUT',
      path: PATH,
      lock: PATH,
      body: hours,
      done: t('integrations.store.dailyHoursSaved', hours),
      // Nothing can be read back to compare with, so a save is never confirmed this way.
      check: async () => false,
    });
    if (saved) onClose();
  }

  return (
    <Modal title={t('integrations.store.dailyHoursTitle', { name: label })} onClose={onClose}>
      <Form onSubmit={save}>
        <HoursPickers hours={hours} onChange={(change) => setHours({ ...hours, ...change })} />
        <Hint>{t('integrations.store.dailyHoursHint')}</Hint>
        <ActionRow>
          {shopHours && (
            <Button variant="outline" onClick={() => setHours(shopHours)} className="mr-auto">
              {t('integrations.store.hoursCopy')}
            </Button>
          )}
          <CancelButton onClick={onClose} />
          <SubmitButton
            disabled={store.isBusy(PATH) || !platformDailyHoursInputSchema.safeParse(hours).success}
          >
            {t('integrations.store.hoursSave')}
          </SubmitButton>
        </ActionRow>
      </Form>
    </Modal>
  );
}
