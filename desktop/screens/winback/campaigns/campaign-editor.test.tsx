/*
 * Checks that the editor's fields are locked from the moment a campaign is submitted until its
 * save settles.
 */
import '@screens/i18n/start';
import { fakeBridge } from '@screens/base/bridge.fake';
import { newId } from '@shared/domain/ids/new-id';
import { newWinbackCampaign } from '@shared/records/winback/winback-campaigns';
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react';
import { afterEach, expect, test } from 'vitest';
import { CampaignEditor } from './campaign-editor';

afterEach(cleanup);

test('a campaign rests while it is saved', async () => {
  fakeBridge();
  const nothing = () => {};
  // The save never settles, which holds the form in its waiting state. As isBusy is false, the
  // lock can come only from that wait.
  render(
    <CampaignEditor
      campaign={newWinbackCampaign(newId())}
      isNew
      isBusy={false}
      onSave={() => new Promise(nothing)}
      onDelete={nothing}
      onSendNow={nothing}
      onClose={nothing}
    />,
  );
  const name = screen.getByRole<HTMLInputElement>('textbox', { name: 'Kampanya adı' });
  // The async act lets the updates that follow the submit finish before the check.
  await act(async () => void fireEvent.submit(name.form!));
  expect(name.closest('fieldset')!.disabled).toBe(true);
});
