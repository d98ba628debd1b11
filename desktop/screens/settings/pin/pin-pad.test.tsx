/*
 * Plays one long scenario on the PIN pad, in which each step starts from the digits the step
 * before left. The element around the pad records the keys that the pad lets through.
 */
import '@screens/i18n/start';
import { cleanup, fireEvent, render, screen } from '@testing-library/react';
import { afterEach, expect, test, vi } from 'vitest';
import { PinPad } from './pin-pad';

afterEach(cleanup);

function type(...keys: string[]) {
  for (const key of keys) fireEvent.keyDown(document.activeElement as Element, { key });
}

test('a PIN of four to six digits, by keyboard and by touch', () => {
  const [onSubmit, hearElsewhere] = [vi.fn(), vi.fn()];
  const pad = (props: { busy?: boolean; resetKey?: number }) => (
    // biome-ignore lint/a11y/noStaticElementInteractions: stands for a screen with shortcuts
    <div onKeyDown={({ key }) => hearElsewhere(key)}>
      <PinPad label="PIN" submitLabel="Onayla" error={null} resetKey={0} onSubmit={onSubmit} {...props} />
    </div>
  );
  const { rerender } = render(pad({}));

  // Three digits are one short of the minimum, so Enter submits nothing.
  type('Backspace', '1', '2', '3', 'Enter', 'Escape');
  expect(onSubmit).not.toHaveBeenCalled();
  expect(hearElsewhere.mock.calls).toEqual([['Escape']]);

  type('4', 'Enter');
  fireEvent.click(screen.getByRole('button', { name: '5' }));
  // The 6 fills the pad, and the 7 is dropped.
  type('6', '7');
  screen.getByText('6/6');
  fireEvent.click(screen.getByRole('button', { name: 'Onayla' }));
  expect(onSubmit.mock.calls).toEqual([['1234'], ['123456']]);

  rerender(pad({ busy: true }));
  // While busy, the six digits and the two submits stay as they were.
  type('Backspace', 'Enter');
  screen.getByText('6/6');
  expect(onSubmit).toHaveBeenCalledTimes(2);

  rerender(pad({ resetKey: 1 }));
  screen.getByText('0/6');
});
