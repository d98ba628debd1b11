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

test('a form within a form is heard although browsers keep its submit event from all around it', () => {
  const [closeBill, attachCard] = [vi.fn(), vi.fn()];
  const { container } = render(
    <Form onSubmit={closeBill}>
      <Form onSubmit={attachCard}>
        <SubmitButton>Karta bağla</SubmitButton>
      </Form>
    </Form>,
  );
  container.querySelector('form')!.addEventListener('submit', (event) => event.stopPropagation());
  fireEvent.click(screen.getByText('Karta bağla'));
  expect(attachCard).toHaveBeenCalledOnce();
  expect(closeBill).not.toHaveBeenCalled();
});
