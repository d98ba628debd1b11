/*
 * Collects the variant, options, note and quantity for one product before it goes into the cart.
 * Validity, violations and unit price are worked out from those choices at each render, so they
 * can't fall out of step with what is ticked. On confirming, the choices become one draft, handed
 * over together with the quantity.
 */
import type { CartLineDraft } from '@core/cart/cart-line';
import { type ModifierSelection, toggleModifierSelection } from '@core/menu/modifier-selection';
import {
  buildPickerDraft,
  defaultVariantId,
  pickerGroups,
  pickerIsValid,
  pickerUnitPriceKurus,
  pickerVariants,
  pickerViolations,
} from '@core/menu/product-picker';
import { formatMoney } from '@screens/base/format';
import { CancelButton } from '@screens/kit/cancel-button';
import { Field } from '@screens/kit/field';
import { Form, SubmitButton } from '@screens/kit/form';
import { ActionRow, Modal } from '@screens/kit/modal';
import { Quantity } from '@screens/kit/quantity';
import { TextInput } from '@screens/kit/text-input';
import type { MenuSnapshotProduct } from '@shared/domain/menu/menu-snapshot';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { ModifierGroup } from './modifier-group';
import { VariantChoice } from './variant-choice';

/**
 * The plus button stops here: at 99, min(100, 99) leaves 99.
 */
const QTY_MAX = 99;

type PickerModalProps = {
  product: MenuSnapshotProduct;
  onCancel: () => void;
  // Each of the `qty` becomes a line of its own.
  onConfirm: (draft: CartLineDraft, qty: number) => void;
};

export function PickerModal({ product, onCancel, onConfirm }: PickerModalProps) {
  const { t } = useTranslation();
  // Chosen once, on mounting. Another product needs a new mount, which BrowsePane brings about
  // through the key it gives this modal.
  const [variantId, setVariantId] = useState(() => defaultVariantId(product));
  // From a group's id to the ids picked in it. An untouched group has no entry and is read as an
  // empty list. React redraws only for a new map, so a toggle must not change this one in place.
  const [selected, setSelected] = useState<ModifierSelection>(new Map());
  const [note, setNote] = useState('');
  const [qty, setQty] = useState(1);

  // Takes the variant into account, which the violations below don't: they only explain the option
  // groups.
  const isValid = pickerIsValid(product, variantId, selected);
  const violations = pickerViolations(product, selected);
  // Where this is null, the line total is left out and the confirm button carries no price.
  // Otherwise the line total stays at the price of one, since each piece becomes its own line, and
  // the button shows the sum: 3 pieces at 1200 kuruş make 3600.
  const unitPriceKurus = pickerUnitPriceKurus(product, variantId, selected);

  // Validity is checked on submitting as well as on the button, so no draft is built from an
  // incomplete choice however the form is sent. A group with a maximum of 1 passes true to the
  // toggle as its last argument.
  return (
    <Modal wide title={product.name} onClose={onCancel}>
      <Form
        onSubmit={() => isValid && onConfirm(buildPickerDraft(product, { variantId, selected, note }), qty)}
      >
        {pickerVariants(product).length > 0 ? (
          <VariantChoice product={product} variantId={variantId} onChoose={setVariantId} />
        ) : (
          <p className="flex justify-between text-lg">
            <span className="text-dim">{t('order.picker.basePriceLabel')}</span>
            <span className="font-semibold">{formatMoney(product.priceKurus)}</span>
          </p>
        )}
        {pickerGroups(product).map((group) => (
          <ModifierGroup
            key={group.id}
            group={group}
            picked={selected.get(group.id) ?? []}
            violation={violations.find(({ groupId }) => groupId === group.id)}
            onToggle={(modifierId) =>
              setSelected(toggleModifierSelection(selected, group.id, modifierId, group.maxSelect === 1))
            }
          />
        ))}
        <Field label={t('order.picker.note')}>
          <TextInput
            value={note}
            onChange={setNote}
            placeholder={t('order.picker.notePlaceholder')}
            autoComplete="off"
          />
        </Field>
        <ActionRow className="items-center">
          <Quantity
            qty={qty}
            onDecrease={() => setQty(qty - 1)}
            onIncrease={() => setQty(Math.min(qty + 1, QTY_MAX))}
          />
          {unitPriceKurus !== null && (
            <p className="mr-auto text-sm text-dim">
              {t('order.picker.lineTotal')}{' '}
              <span className="font-semibold text-ink">{formatMoney(unitPriceKurus)}</span>
            </p>
          )}
          <CancelButton onClick={onCancel} />
          <SubmitButton disabled={!isValid}>
            {unitPriceKurus === null
              ? t('order.picker.confirm')
              : t('order.picker.confirmWithPrice', { total: formatMoney(unitPriceKurus * qty) })}
          </SubmitButton>
        </ActionRow>
      </Form>
    </Modal>
  );
}
