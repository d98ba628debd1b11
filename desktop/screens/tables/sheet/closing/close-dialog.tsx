import { partsForDue, remainingKurus } from '@core/tables/closing-parts';
import { closingPrice } from '@core/tables/closing-price';
import { formatMoney } from '@screens/base/format';
import { useIsOwner } from '@screens/base/session';
import { Button } from '@screens/kit/button';
import { CancelButton } from '@screens/kit/cancel-button';
import { Field } from '@screens/kit/field';
import { InvalidFieldsContext, useInvalidFields } from '@screens/kit/form';
import { ActionRow, Modal } from '@screens/kit/modal';
import { MoneyInput } from '@screens/kit/money-input';
import { LoyaltyRow } from '@screens/order-parts/loyalty/loyalty-row';
import type { OrderDto } from '@shared/domain/orders/order';
import { useTranslation } from 'react-i18next';
import { useStore } from 'zustand';
import type { SheetDialog, TableService } from '../../service/table-service';
import { ChargeRows } from './charge-rows';
import { FiscalRow } from './fiscal-row';
import { TenderParts } from './tender-parts';

export type Closing = Extract<SheetDialog, { kind: 'close' }>;

type CloseDialogProps = { service: TableService; dialog: Closing; bill: OrderDto };

// What is owed on the left, how it is paid on the right: a usual bill fits into a low window without scrolling.
export function CloseDialog({ service, dialog, bill }: CloseDialogProps) {
  const { t } = useTranslation();
  const isOwner = useIsOwner();
  const isPending = useStore(service.store, (state) => state.isPending);
  const invalidFields = useInvalidFields();
  const { parts, discountKurus, waivesCharges } = dialog;
  const { dueKurus, surchargeKurus } = closingPrice(bill, dialog);
  const total = formatMoney(dueKurus);
  const change = (changes: Partial<Closing>) => service.changeDialog('close', changes);

  // What changes the price also changes a single payment; nothing else may touch what the cashier has typed.
  function reprice(changes: Partial<Pick<Closing, 'discountKurus' | 'waivesCharges'>>, priced = bill) {
    const next = closingPrice(priced, { discountKurus, waivesCharges, ...changes });
    change({ ...changes, parts: partsForDue(parts, next.dueKurus) });
  }

  function takeReward(changed: OrderDto) {
    service.takeBill(changed);
    reprice({ discountKurus: changed.discountKurus }, changed);
  }

  // A reward may pay for the whole bill; a discount that is typed here may not: that would be voiding it.
  const isFree = closingPrice(bill, { discountKurus: bill.discountKurus, waivesCharges }).dueKurus === 0;
  const canClose =
    !isPending &&
    invalidFields.count === 0 &&
    discountKurus <= bill.itemsTotalKurus + surchargeKurus &&
    remainingKurus(dueKurus, parts) === 0 &&
    ((isFree && parts.length === 1) || parts.every(({ amountKurus }) => amountKurus > 0));

  return (
    <Modal title={t('tables.closeTitle')} onClose={service.closeDialog} className="w-230">
      {/* No form: Enter in a field closes no bill, since that can't be undone and hides the change. */}
      <InvalidFieldsContext value={invalidFields}>
        <div className="grid gap-x-8 gap-y-4 min-[900px]:grid-cols-[5fr_7fr]">
          <div className="flex flex-col divide-y *:py-3 *:first:pt-0">
            <Field inline label={t('order.settings.discount')}>
              <MoneyInput
                size="sm"
                valueKurus={discountKurus}
                onChangeKurus={(kurus) => reprice({ discountKurus: kurus })}
                className="w-33"
              />
            </Field>
            <ChargeRows
              bill={bill}
              closing={dialog}
              onWaive={isOwner ? () => reprice({ waivesCharges: !waivesCharges }) : null}
              isPending={isPending}
            />
            <LoyaltyRow orderId={bill.id} onOrderChange={takeReward} />
            <FiscalRow
              orderId={bill.id}
              discountKurus={discountKurus}
              onPaid={(paid) => change({ parts: paid })}
            />
          </div>
          <TenderParts closing={dialog} dueKurus={dueKurus} onChange={change} />
        </div>
        <ActionRow className="items-center">
          <div className="mr-auto">
            <p className="text-sm font-medium text-dim">{t('order.totals.grand')}</p>
            <output className="text-2xl font-semibold">{total}</output>
          </div>
          {invalidFields.error && (
            <p role="alert" className="text-sm text-err">
              {invalidFields.error}
            </p>
          )}
          <CancelButton onClick={service.closeDialog} />
          <Button disabled={!canClose} onClick={service.confirmClose} className="xl:h-13">
            {t('tables.closeConfirm', { total })}
          </Button>
        </ActionRow>
      </InvalidFieldsContext>
    </Modal>
  );
}
