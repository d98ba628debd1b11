/*
 * Picks the dialog for `dialog.kind` and hands on the tools that the dialogs share. A new customer
 * starts from a phone number, the other kinds from a customer who exists. Archiving is sent from
 * here once its question is confirmed, whereas the other two dialogs send their changes
 * themselves.
 */
import type { OrderPrefill } from '@screens/base/views/order-prefill';
import type { CustomerDto } from '@shared/domain/customers/customer';
import { useTranslation } from 'react-i18next';
import { ArchiveQuestion } from '../directory/archive-question';
import { prefillFor } from '../directory/order-prefill';
import type { CustomerDialogTools } from './change-customers';
import { CustomerDialog } from './customer-dialog';
import { NewCustomerDialog } from './new-customer-dialog';
import { archiveCustomer } from './write-customer';

/**
 * The kind decides what comes with it: once 'new' has been dealt with, a `customer` is sure to be
 * there.
 */
export type OpenCustomersDialog =
  { kind: 'customer' | 'archive'; customer: CustomerDto } | { kind: 'new'; phone: string };

type CustomersDialogProps = CustomerDialogTools & {
  dialog: OpenCustomersDialog;
  onTakeOrder: (prefill: OrderPrefill) => void;
};

// One of the screen's dialogs.
export function CustomersDialog({ dialog, onTakeOrder, ...given }: CustomersDialogProps) {
  const { t } = useTranslation();
  const { isBusy, change, showToast, onClose } = given;
  if (dialog.kind === 'new') return <NewCustomerDialog phone={dialog.phone} {...given} />;
  const { customer } = dialog;
  if (dialog.kind === 'customer') {
    return (
      <CustomerDialog
        key={customer.id}
        customer={customer}
        onTakeOrder={(shown) => {
          // `shown` is the customer as the dialog last had it, which may be newer than the listed
          // one.
          onClose();
          onTakeOrder(prefillFor(shown));
        }}
        {...given}
      />
    );
  }
  return (
    <ArchiveQuestion
      name={customer.name}
      isBusy={isBusy}
      onClose={onClose}
      onConfirm={() =>
        change(
          () => archiveCustomer(customer, 'archive'),
          () => {
            onClose();
            showToast(t('customers.archived'), 'warn');
          },
        )
      }
    />
  );
}
