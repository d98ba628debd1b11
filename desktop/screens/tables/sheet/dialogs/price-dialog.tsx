import { formatMoney } from '@screens/base/format';
import { CancelButton } from '@screens/kit/cancel-button';
import { Field } from '@screens/kit/field';
import { Form, SubmitButton } from '@screens/kit/form';
import { Hint } from '@screens/kit/hint';
import { ActionRow, Modal } from '@screens/kit/modal';
import { MoneyInput } from '@screens/kit/money-input';
import { Segmented } from '@screens/kit/segmented';
import type { OrderDto } from '@shared/domain/orders/order';
import { manualSurchargeKurus } from '@shared/records/tables/table-charges';
import { useTranslation } from 'react-i18next';
import { useStore } from 'zustand';
import type { SheetDialog, TableService } from '../../service/table-service';

type PriceDialogProps = {
  service: TableService;
  dialog: Extract<SheetDialog, { kind: 'price' }>;
  bill: OrderDto;
};

// A bill has either a discount or an extra amount.
export function PriceDialog({ service, dialog: { mode, amountKurus }, bill }: PriceDialogProps) {
  const { t } = useTranslation();
  const isPending = useStore(service.store, (state) => state.isPending);
  const { itemsTotalKurus, surchargeKurus, tableCharges } = bill;
  const isDiscount = mode === 'discount';
  const isTooHigh = isDiscount && amountKurus > itemsTotalKurus;
  const itemsKurus = isDiscount ? Math.max(0, itemsTotalKurus - amountKurus) : itemsTotalKurus + amountKurus;
  // Cover and service stay as they are.
  const chargesKurus = surchargeKurus - manualSurchargeKurus(surchargeKurus, tableCharges);
  const labels = { discount: t('order.settings.discount'), surcharge: t('order.totals.surcharge') };
  return (
    <Modal title={t('tables.priceTitle')} onClose={service.closeDialog}>
      <Form onSubmit={service.applyPrice}>
        <Segmented
          label={t('tables.priceTitle')}
          options={[
            { value: 'discount', label: labels.discount },
            { value: 'surcharge', label: labels.surcharge },
          ]}
          value={mode}
          onChange={(next) => service.changeDialog('price', { mode: next })}
        />
        <Field label={labels[mode]} error={isTooHigh && t('orders.invalid_totals')}>
          <MoneyInput
            autoFocus
            valueKurus={amountKurus}
            onChangeKurus={(kurus) => service.changeDialog('price', { amountKurus: kurus })}
          />
        </Field>
        <Hint>{t('tables.priceHint')}</Hint>
        <p className="flex items-baseline justify-between">
          {t('order.totals.grand')}
          <output className="text-2xl font-semibold">{formatMoney(itemsKurus + chargesKurus)}</output>
        </p>
        <ActionRow>
          <CancelButton onClick={service.closeDialog} />
          <SubmitButton disabled={isPending || isTooHigh}>{t('tables.applyPrice')}</SubmitButton>
        </ActionRow>
      </Form>
    </Modal>
  );
}
