/*
 * Checks the discounts tab together with the real draft hook and save bar: a field that can't be
 * read blocks saving, but no longer once its discount is turned off.
 */
import '@screens/i18n/start';
import { DISCOUNTS_SPEC } from '@core/online-ordering/discounts-draft';
import { InvalidFieldsContext, useInvalidFields } from '@screens/kit/form';
import { SaveBar } from '@screens/kit/settings-draft/save-bar';
import { useSettingsDraft } from '@screens/kit/settings-draft/use-settings-draft';
import { restaurantSettingsDtoSchema } from '@shared/domain/settings/restaurant-settings';
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react';
import { afterEach, expect, test } from 'vitest';
import { DiscountsTab } from './discounts-tab';

afterEach(cleanup);

const settings = restaurantSettingsDtoSchema.parse({});

/**
 * The context goes around the whole tab, so the fields and the save bar handed in as a prop share
 * the same record of invalid fields.
 */
function Tab() {
  const draft = useSettingsDraft(settings, DISCOUNTS_SPEC, () => {});
  return (
    <InvalidFieldsContext value={useInvalidFields()}>
      <DiscountsTab
        settings={settings}
        draft={draft}
        readOnly={false}
        now={0}
        showToast={() => {}}
        notice={null}
        saveBar={<SaveBar state={draft} label="İndirim" />}
      />
    </InvalidFieldsContext>
  );
}

test('an amount that cannot be read keeps nobody from saving that its discount is off', () => {
  render(<Tab />);
  // Looked up anew at each call: turning the discount on or off mounts its fields again, and an
  // element kept from before would no longer be in the page.
  const amount = () => screen.getByLabelText<HTMLInputElement>('İndirim tutarı');
  const turn = () => fireEvent.click(screen.getByRole('switch', { name: 'İlk Siparişe İndirim' }));
  const canSave = () => !screen.getByRole<HTMLButtonElement>('button', { name: 'Kaydet' }).disabled;
  // A change that outlasts both turns of the other switch, so there is still something to save at
  // the end.
  fireEvent.click(screen.getByRole('switch', { name: 'Tüm Ürünlerde İndirim' }));
  turn();
  act(() => amount().focus());
  fireEvent.change(amount(), { target: { value: '1.250' } });
  act(() => amount().blur());
  expect([amount().value, canSave()]).toEqual(['1.250', false]);
  turn();
  // The unreadable text is gone with its field, and the new field shows the amount that the draft
  // still holds.
  expect([amount().value, canSave()]).toEqual(['50,00', true]);
});
