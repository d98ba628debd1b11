/*
 * Lets staff set a line's unit price, by typing it or by picking a portion of the menu's price.
 * The price is the only state: a picked portion just writes its price, and the portion shown is
 * worked back from whatever price stands there. Saving hands over both.
 */
import { PORTION_PRESETS, portionLabel, portionOf, portionPrice } from '@core/cart/portions';
import { formatMoney } from '@screens/base/format';
import { Button } from '@screens/kit/button';
import { CancelButton } from '@screens/kit/cancel-button';
import { Field } from '@screens/kit/field';
import { Form, SubmitButton } from '@screens/kit/form';
import { Hint } from '@screens/kit/hint';
import { ActionRow, Modal } from '@screens/kit/modal';
import { MoneyInput } from '@screens/kit/money-input';
import { Segmented } from '@screens/kit/segmented';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';

type LinePriceModalProps = {
  name: string;
  menuPriceKurus: number;
  // What one unit costs now, without its options.
  currentPriceKurus: number;
  /**
   * Blocks saving and resetting, but not cancelling.
   */
  pending?: boolean;
  onClose: () => void;
  // Null brings the menu's price back. The portion is the one that this price stands for, if any.
  onSave: (priceKurus: number | null, portion: number | null) => unknown;
};

export function LinePriceModal({
  name,
  menuPriceKurus,
  currentPriceKurus,
  pending = false,
  onClose,
  onSave,
}: LinePriceModalProps) {
  const { t } = useTranslation();
  // The prop is read on mounting only; a later change of it doesn't overwrite what has been typed.
  const [priceKurus, setPriceKurus] = useState(currentPriceKurus);
  // With a menu price of 1000 kuruş, 1500 gives 1.5 and 1200 gives null. The 0 passed to the
  // segments in place of null means that no portion is picked.
  const portion = portionOf(menuPriceKurus, priceKurus);
  const presets = PORTION_PRESETS.map((factor) => ({
    value: factor as number,
    label: `${portionLabel(factor)} · ${formatMoney(portionPrice(menuPriceKurus, factor))}`,
  }));

  // A price equal to the menu's is saved as null with its portion, so picking one portion and
  // saving gives the same result as the reset button: null and 1. Reset is offered only where the
  // current price differs from the menu's.
  return (
    <Modal title={t('linePrice.title')} onClose={onClose}>
      <Form onSubmit={() => onSave(priceKurus === menuPriceKurus ? null : priceKurus, portion)}>
        <div>
          <p className="text-lg font-semibold">{name}</p>
          <Hint>{t('linePrice.hint', { menu: formatMoney(menuPriceKurus) })}</Hint>
        </div>
        <Field label={t('linePrice.portion')}>
          <Segmented
            options={presets}
            value={portion ?? 0}
            onChange={(factor) => setPriceKurus(portionPrice(menuPriceKurus, factor))}
          />
        </Field>
        <Field label={t('linePrice.unitPrice')}>
          <MoneyInput autoFocus valueKurus={priceKurus} onChangeKurus={setPriceKurus} />
        </Field>
        <ActionRow>
          {currentPriceKurus !== menuPriceKurus && (
            <Button variant="outline" className="mr-auto" disabled={pending} onClick={() => onSave(null, 1)}>
              {t('linePrice.resetToMenu')}
            </Button>
          )}
          <CancelButton onClick={onClose} />
          <SubmitButton disabled={pending || priceKurus === currentPriceKurus}>
            {t('common.save')}
          </SubmitButton>
        </ActionRow>
      </Form>
    </Modal>
  );
}
