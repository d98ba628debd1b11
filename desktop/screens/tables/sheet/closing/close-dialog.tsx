import { partsForDue, remainingKurus } from '@core/tables/closing-parts';
import { closingPrice } from '@core/tables/closing-price';
import { formatMoney } from '@screens/base/format';
import { useIsOwner } from '@screens/base/session';
import { Button } from '@screens/kit/button';
import { CancelButton } from '@screens/kit/cancel-button';
import { ConfirmModal } from '@screens/kit/confirm-modal';
import { Field } from '@screens/kit/field';
import { InvalidFieldsContext, useInvalidFields, useRest } from '@screens/kit/form';
import { BUSY_HANDS_MS } from '@screens/kit/hands';
import { ActionRow, Modal } from '@screens/kit/modal';
import { MoneyInput } from '@screens/kit/money-input';
import { LoyaltyRow } from '@screens/order-parts/loyalty/loyalty-row';
import type { OrderDto } from '@shared/domain/orders/order';
import { useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useStore } from 'zustand';
import type { Closing, ClosingQuestion, TableService } from '../../service/table-service';
import { ChargeRows } from './charge-rows';
import { FiscalRow } from './fiscal-row';
import { TenderParts } from './tender-parts';

type CloseDialogProps = { service: TableService; dialog: Closing; bill: OrderDto };

// What is owed on the left, how it is paid on the right: a usual bill fits into a low window without scrolling.
export function CloseDialog({ service, dialog, bill }: CloseDialogProps) {
  const { t } = useTranslation();
  const isOwner = useIsOwner();
  const isPending = useStore(service.store, (state) => state.isPending);
  const invalidFields = useInvalidFields();
  const { isSending, rest } = useRest();
  const [question, setQuestion] = useState<ClosingQuestion | null>(null);
  const { parts, discountKurus, waivesCharges } = dialog;
  const { dueKurus, surchargeKurus } = closingPrice(bill, dialog);
  const total = formatMoney(dueKurus);
  const change = (changes: Partial<Closing>) => service.changeDialog('close', changes);

  // What was left out of the bill: the register asks for all of it, less a discount.
  const leftOutKurus =
    closingPrice(bill, { ...dialog, waivesCharges: false }).surchargeKurus - surchargeKurus;

  // What changes the price also changes a single payment; nothing else may touch what the cashier has typed.
  function reprice(changes: Partial<Pick<Closing, 'discountKurus' | 'waivesCharges'>>) {
    const next = closingPrice(bill, { ...dialog, ...changes });
    change({ ...changes, parts: partsForDue(parts, next.dueKurus) });
  }

  // A reward may pay for the whole bill; a discount that is typed here may not: that would be voiding it.
  const isFree = closingPrice(bill, { discountKurus: bill.discountKurus, waivesCharges }).dueKurus === 0;
  const isTooHigh = discountKurus > bill.itemsTotalKurus + surchargeKurus || (dueKurus === 0 && !isFree);
  const isWhole = remainingKurus(dueKurus, parts) === 0;
  const hasEmptyPart = parts.some(({ amountKurus }) => amountKurus === 0) && !(isFree && parts.length === 1);
  const canClose = !isPending && invalidFields.count === 0 && !isTooHigh && isWhole && !hasEmptyPart;
  const reason =
    invalidFields.error ??
    (isTooHigh ? t('tables.discountTooHigh') : isWhole && hasEmptyPart && t('tables.tender.emptyPart'));

  const readKurus = useReadKurus(bill.grandTotalKurus);
  // `answered` is the question that staff have just said yes to.
  const close = (answered: ClosingQuestion | null) =>
    rest(async () => {
      const asked = await service.confirmClose(answered, readKurus);
      setQuestion(asked);
      // The second click of a double click books nothing that staff haven't read.
      if (!asked) await new Promise((resolve) => setTimeout(resolve, BUSY_HANDS_MS));
    });

  return (
    <Modal title={t('tables.closeTitle')} onClose={service.closeDialog} className="w-230">
      {/* No form: Enter in a field closes no bill, since that can't be undone and hides the change. */}
      <InvalidFieldsContext value={invalidFields}>
        <fieldset role="presentation" disabled={isSending} className="contents">
          <div className="grid gap-x-8 gap-y-4 min-[900px]:grid-cols-[5fr_7fr]">
            {/* With room for the rows whose answers come later, so that nothing moves under the hand. */}
            <div className="flex flex-col divide-y *:py-3 *:first:pt-0 min-[900px]:min-h-78">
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
              />
              <LoyaltyRow orderId={bill.id} onOrderChange={service.takeReward} />
              <FiscalRow service={service} sale={dialog.sale} discountKurus={discountKurus + leftOutKurus} />
            </div>
            <TenderParts closing={dialog} dueKurus={dueKurus} onChange={change} />
          </div>
          <ActionRow className="items-center">
            <div className="mr-auto">
              <p className="text-sm font-medium text-dim">{t('order.totals.grand')}</p>
              <output className="text-2xl font-semibold">{total}</output>
            </div>
            {reason && (
              <p role="alert" className="text-sm text-err">
                {reason}
              </p>
            )}
            <CancelButton onClick={service.closeDialog} />
            <Button disabled={!canClose} onClick={() => close(null)} className="xl:h-13">
              {t('tables.closeConfirm', { total })}
            </Button>
          </ActionRow>
        </fieldset>
      </InvalidFieldsContext>
      {question && (
        <ConfirmModal
          title={t('fiscal.register')}
          message={t(question === 'LOCKED' ? 'fiscal.locked' : 'fiscal.unasked')}
          confirmLabel={t('tables.closeConfirm', { total })}
          layered
          opensByItself
          onClose={() => setQuestion(null)}
          onConfirm={() => {
            setQuestion(null);
            close(question);
          }}
        />
      )}
    </Modal>
  );
}

// What the bill cost half a second ago: nobody can have read what another till has just changed.
function useReadKurus(kurus: number) {
  const [readKurus, setReadKurus] = useState(kurus);
  useEffect(() => {
    const timer = setTimeout(() => setReadKurus(kurus), BUSY_HANDS_MS);
    return () => clearTimeout(timer);
  }, [kurus]);
  return readKurus;
}
