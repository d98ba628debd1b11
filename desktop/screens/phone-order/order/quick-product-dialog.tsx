/*
 * Takes a name, a price and a quantity typed by hand and passes them to `onCreated` with a null
 * `productId`, so the product is tied to no menu entry. The values stay in local state until the
 * form is submitted, and nothing here touches an order. Submitting doesn't call `onClose`, so the
 * caller has to close the dialog after `onCreated`.
 */
import { CancelButton } from '@screens/kit/cancel-button';
import { Field } from '@screens/kit/field';
import { Form, SubmitButton } from '@screens/kit/form';
import { Hint } from '@screens/kit/hint';
import { ActionRow, Modal } from '@screens/kit/modal';
import { MoneyInput } from '@screens/kit/money-input';
import { Quantity } from '@screens/kit/quantity';
import { TextInput } from '@screens/kit/text-input';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import type { QuickProduct } from './order-pad';

type QuickProductDialogProps = { onClose: () => void; onCreated: (product: QuickProduct) => void };

export function QuickProductDialog({ onClose, onCreated }: QuickProductDialogProps) {
  const { t } = useTranslation();
  // Kept as typed, since trimming on each key would swallow the space between two words. The trim
  // comes on submit and in the button's check: ' Ayran ' goes out as 'Ayran', and three spaces
  // leave the button disabled.
  const [name, setName] = useState('');
  // In kurus, so 45 lira is 4500. The starting 0 keeps the button disabled until a price is
  // entered.
  const [priceKurus, setPriceKurus] = useState(0);
  const [qty, setQty] = useState(1);
  return (
    <Modal title={t('order.quickProduct.title')} onClose={onClose}>
      <Form onSubmit={() => onCreated({ productId: null, name: name.trim(), priceKurus, qty })}>
        <Hint>{t('order.quickProduct.hint')}</Hint>
        <Field label={t('order.quickProduct.name')}>
          <TextInput
            autoFocus
            value={name}
            onChange={setName}
            placeholder={t('order.quickProduct.namePlaceholder')}
            autoComplete="off"
          />
        </Field>
        <div className="flex gap-4">
          <Field label={t('order.quickProduct.price')} className="flex-1">
            <MoneyInput valueKurus={priceKurus} onChangeKurus={setPriceKurus} />
          </Field>
          <Field label={t('order.quickProduct.qty')}>
            <Quantity
              qty={qty}
              onDecrease={() => setQty(qty - 1)}
              onIncrease={() => setQty(qty + 1)}
              className="h-11"
            />
          </Field>
        </div>
        <ActionRow>
          <CancelButton onClick={onClose} />
          <SubmitButton disabled={!name.trim() || priceKurus <= 0}>
            {t('order.quickProduct.add')}
          </SubmitButton>
        </ActionRow>
      </Form>
    </Modal>
  );
}
