import '@screens/i18n/start';
import { cleanup, fireEvent, render, screen } from '@testing-library/react';
import { afterEach, expect, test, vi } from 'vitest';
import { Form, SubmitButton } from './form';
import { Modal } from './modal';

afterEach(cleanup);

test('a form in a dialog does not submit the form it was opened from', () => {
  const [saveOrder, saveAddress] = [vi.fn(), vi.fn()];
  render(
    <Form onSubmit={saveOrder}>
      <Modal title="Adres" onClose={() => {}}>
        <Form onSubmit={saveAddress}>
          <SubmitButton>Ekle</SubmitButton>
        </Form>
      </Modal>
    </Form>,
  );
  fireEvent.click(screen.getByText('Ekle'));
  expect(saveAddress).toHaveBeenCalledOnce();
  expect(saveOrder).not.toHaveBeenCalled();
});
