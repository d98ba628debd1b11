import { formatMoney } from '@screens/base/format';
import { CancelButton } from '@screens/kit/cancel-button';
import { Field } from '@screens/kit/field';
import { Form, SubmitButton } from '@screens/kit/form';
import { Hint } from '@screens/kit/hint';
import { ActionRow, Modal } from '@screens/kit/modal';
import { TextArea } from '@screens/kit/text-area';
import type { OrderDto } from '@shared/domain/orders/order';
import { useTranslation } from 'react-i18next';
import { useStore } from 'zustand';
import type { TableService } from '../../service/table-service';

const REASON_MAX = 200;

export function VoidDialog({ service, bill }: { service: TableService; bill: OrderDto }) {
  const { t } = useTranslation();
  const { dialog, isPending } = useStore(service.store);
  const reason = dialog?.kind === 'void' ? dialog.reason : '';
  const summary = { count: bill.items.length, total: formatMoney(bill.grandTotalKurus) };
  return (
    <Modal title={t('tables.voidTitle', { number: bill.dailyNumber })} onClose={service.closeDialog}>
      <Form onSubmit={service.confirmVoid}>
        <Hint>{t('tables.voidSummary', summary)}</Hint>
        <Field label={t('home.orders.cancelReason')}>
          <TextArea
            autoFocus
            rows={3}
            maxLength={REASON_MAX}
            value={reason}
            onChange={(text) => service.changeDialog('void', { reason: text })}
          />
        </Field>
        <ActionRow>
          <CancelButton onClick={service.closeDialog} />
          <SubmitButton variant="destructive" disabled={isPending || !reason.trim()}>
            {t('tables.voidConfirm')}
          </SubmitButton>
        </ActionRow>
      </Form>
    </Modal>
  );
}
