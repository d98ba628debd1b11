/*
 * Shows one customer in three tabs and saves the fields and the addresses with one press. The
 * customer from the list is shown at first, and the one read from the cloud takes its place once
 * it has come. Only the touched fields are kept in state and laid over it, while the address
 * drafts live in their own hook. Saving checks the addresses and then sends everything through
 * `change`, which erasing uses too. If the customer is written but an address is not, the dialog
 * stays open for another press.
 */
import { changedFields } from '@core/changed-fields';
import { type CustomerFields, customerFields, isComplete } from '@core/customers/customer-changes';
import { rowsOf, useCloudRead } from '@screens/base/cloud-read';
import { customerPath } from '@screens/base/customer-addresses';
import { useErrorText } from '@screens/base/error-text';
import { formatDayTime, initialsOf } from '@screens/base/format';
import { useIsOwner } from '@screens/base/session';
import { Badge } from '@screens/kit/badge';
import { Button } from '@screens/kit/button';
import { CancelButton } from '@screens/kit/cancel-button';
import { Dialog, DialogBody, DialogContent, DialogFooter, DialogTitle } from '@screens/kit/dialog';
import { focusBox } from '@screens/kit/focus';
import { Form, SubmitButton } from '@screens/kit/form';
import { IconButton } from '@screens/kit/icon-button';
import { ListStates } from '@screens/kit/list-states';
import { Tabs, TabsContent, TabsList, TabsTrigger } from '@screens/kit/tabs';
import { AddressDistanceModal } from '@screens/maps/distance/address-distance';
import { type CustomerDto, customerDtoSchema } from '@shared/domain/customers/customer';
import { recentOrderSummarySchema } from '@shared/domain/orders/order-changes';
import { Route, ShoppingBag, Trash2, X } from 'lucide-react';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import * as z from 'zod';
import { AddAddressButton } from './add-address-button';
import { AddressFields, showMissingText } from './address-fields';
import type { CustomerDialogTools } from './change-customers';
import { CustomerNote, NameAndPhone } from './customer-fields';
import { EraseQuestion } from './erase-question';
import { OrderHistory } from './order-history';
import { ReservationHistoryBadge } from './reservation-history-badge';
import { useAddressDrafts } from './use-address-drafts';
import { customerSaving, eraseCustomer } from './write-customer';

/**
 * Orders and customer come in one answer. The object is loose so that the keys it does not name
 * survive for the customer's own schema. A customer that fails that schema becomes null, and the
 * orders can still be shown.
 */
const detailsSchema = z
  .looseObject({ recentOrders: rowsOf(recentOrderSummarySchema) })
  .transform((details) => ({
    orders: details.recentOrders,
    customer: customerDtoSchema.safeParse(details).data ?? null,
  }));

// The shortest text that a map can find.
const MIN_ADDRESS_LENGTH = 3;

type CustomerDialogProps = CustomerDialogTools & {
  /**
   * As the list has it, and the fallback for as long as no readable customer has come from the
   * cloud.
   */
  customer: CustomerDto;
  onTakeOrder: (customer: CustomerDto) => void;
};

// All that is known of a customer. It keeps its height from tab to tab. What nobody has touched follows what is read, since
// another till may have written down an allergy.
export function CustomerDialog({
  customer: listed,
  isBusy,
  change,
  onTakeOrder,
  onClose,
  ...tell
}: CustomerDialogProps) {
  const { t } = useTranslation();
  const errorText = useErrorText();
  const isOwner = useIsOwner();
  const history = useCloudRead(customerPath(listed.id), detailsSchema, { forgets: true });
  // Null means that nothing has been read, an empty list that there are no orders. The history tab
  // shows a count for neither.
  const orders = history.data?.orders ?? null;
  const customer = history.data?.customer ?? listed;
  const stored = customerFields(customer);
  // Holds only what somebody has changed. With a typed name and an untouched note, a note that is
  // read later appears at once, while the name stays as typed.
  const [touched, setTouched] = useState<Partial<CustomerFields>>({});
  const typed = { ...stored, ...touched };
  // Compares with what is shown now, so one keystroke adds one field: { note: 'x' } becomes {
  // note: 'x', name: 'Ali' } when the name is edited. A field typed back to its stored text stays
  // touched and no longer follows what is read.
  const type = (next: CustomerFields) => setTouched({ ...touched, ...changedFields(typed, next) });
  const addresses = useAddressDrafts(customer.addresses);
  // Passed as the initializer, so React calls it once and keeps the function it returns. That
  // function remembers what earlier presses have written, which a new one at each render would
  // forget.
  const [send] = useState(customerSaving);

  function save() {
    // Nothing is sent while an address lacks its text. Removed drafts are not in `shown`, so they
    // cannot block the saving.
    if (showMissingText(addresses.shown)) return tell.showError('customers.address_incomplete');
    // `known` is what the drafts were made of, and so what they must be compared with. Against
    // newer addresses, one that another till has altered meanwhile would look edited here and be
    // written back to its old text. All drafts are sent, the removed ones too, since those have to
    // be deleted.
    return change(
      () => send({ ...customer, addresses: [...addresses.known] }, typed, addresses.drafts),
      ({ errorKey }) => {
        // The customer's own fields are written by now, but an address was refused. The dialog
        // keeps its drafts, and the next press goes on with what is left.
        if (errorKey) {
          history.refresh();
          return tell.showError(errorKey);
        }
        onClose();
        tell.showToast(t('customers.saved'));
      },
    );
  }

  // Closing and the toast wait for an answer that is ok. After a refusal the dialog stays as it
  // was.
  const erase = () =>
    change(
      () => eraseCustomer(customer),
      () => {
        onClose();
        tell.showToast(t('customers.erased'), 'warn');
      },
    );

  const count = (number: number) => <Badge>{number}</Badge>;
  return (
    <Dialog open onOpenChange={onClose}>
      <DialogContent
        showCloseButton={false}
        onOpenAutoFocus={focusBox}
        className="h-[min(88dvh,760px)] w-180"
      >
        <Form onSubmit={() => isComplete(typed) && save()} className="min-h-0 gap-0">
          <Tabs defaultValue="info" className="flex-1 gap-0">
            <header className="flex shrink-0 flex-col gap-3 border-b px-5 pt-4 max-xl:gap-2 max-xl:pt-3">
              <CustomerHead
                customer={customer}
                name={typed.name.trim() || customer.name}
                onTakeOrder={() => onTakeOrder(customer)}
              />
              <TabsList variant="line" aria-label={customer.name} className="-mx-3 -mb-px">
                <TabsTrigger value="info">{t('customers.tabs.info')}</TabsTrigger>
                <TabsTrigger value="addresses">
                  {t('customers.tabs.addresses')} {count(addresses.shown.length)}
                </TabsTrigger>
                <TabsTrigger value="history">
                  {t('customers.tabs.history')} {orders !== null && orders.length > 0 && count(orders.length)}
                </TabsTrigger>
              </TabsList>
            </header>
            <TabsContent value="info" className="flex flex-col">
              <DialogBody>
                <NameAndPhone typed={typed} onChange={type} />
                {/* An allergy that another till has noted would be lost. */}
                <CustomerNote typed={typed} onChange={type} disabled={history.isLoading} />
              </DialogBody>
            </TabsContent>
            <TabsContent value="addresses" className="flex flex-col">
              <AddressList addresses={addresses} />
            </TabsContent>
            <TabsContent value="history" className="flex flex-col">
              <DialogBody className="pt-1">
                <ListStates
                  list={orders}
                  error={history.errorKey && errorText(history.errorKey)}
                  empty={t('customers.noHistory')}
                >
                  {(all) => <OrderHistory orders={all} />}
                </ListStates>
              </DialogBody>
            </TabsContent>
          </Tabs>
          <DialogFooter className="items-center">
            {isOwner && <EraseQuestion isBusy={isBusy} onErase={erase} />}
            <CancelButton size="sm" onClick={onClose} />
            <SubmitButton size="sm" className="px-5" disabled={isBusy || !isComplete(typed)}>
              {t('common.save')}
            </SubmitButton>
          </DialogFooter>
        </Form>
        <IconButton
          label={t('common.close')}
          size="icon"
          onClick={onClose}
          className="absolute top-4.5 right-2 max-xl:top-3.5"
        >
          <X />
        </IconButton>
      </DialogContent>
    </Dialog>
  );
}

/**
 * `name` is the typed one, so heading and initials follow the box. Blank text falls back to the
 * stored name: typing '  ' over 'Ali' still shows 'Ali'.
 */
type CustomerHeadProps = { customer: CustomerDto; name: string; onTakeOrder: () => void };

function CustomerHead({ customer, name, onTakeOrder }: CustomerHeadProps) {
  const { t, i18n } = useTranslation();
  // These come from the customer as stored, so an unsaved phone or note does not show up in the
  // head.
  const { id, phone, note, orderCount, lastOrderAt } = customer;
  return (
    <>
      <div className="flex items-center gap-3 pr-11">
        <span
          aria-hidden
          className="grid size-12 shrink-0 place-items-center rounded-full bg-wash-strong text-lg font-semibold"
        >
          {initialsOf(name)}
        </span>
        <div className="min-w-0 flex-1">
          <DialogTitle className="truncate text-xl">{name || t('customers.unnamed')}</DialogTitle>
          <p className="text-sm text-dim">{phone}</p>
        </div>
        <Button variant="outline" size="sm" onClick={onTakeOrder}>
          <ShoppingBag />
          {t('customers.takeOrder')}
        </Button>
      </div>
      <div className="flex items-center gap-2">
        <Badge variant="outline" className="text-dim">
          {t('customers.ordersCount', { count: orderCount })}
        </Badge>
        <ReservationHistoryBadge customerId={id} />
        {lastOrderAt && (
          <Badge variant="outline" className="text-dim">
            {t('customers.lastOrder', { time: formatDayTime(lastOrderAt, i18n.language) })}
          </Badge>
        )}
        {note && (
          <span title={note} className="truncate text-sm text-dim">
            {note}
          </span>
        )}
      </div>
    </>
  );
}

/**
 * Shows each draft with a button to measure its distance and one to remove it. Removing only marks
 * the draft: it disappears from `shown` but stays among the drafts, where saving finds it and
 * deletes the stored address.
 */
function AddressList({ addresses }: { addresses: ReturnType<typeof useAddressDrafts> }) {
  const { t } = useTranslation();
  const { shown, add, changeOf } = addresses;
  // The key is kept in place of the draft, because each edit makes a new draft object and a kept
  // one would go stale.
  const [measuredKey, setMeasuredKey] = useState<string | null>(null);
  // Looked up at each render, so the modal gets the newest text and place. A key that is null, or
  // whose draft has been removed, finds nothing, and no modal is shown.
  const measured = shown.find(({ key }) => key === measuredKey);
  return (
    <DialogBody>
      {shown.length === 0 && <p className="text-sm text-dim">{t('order.customer.noAddress')}</p>}
      {shown.map((draft) => (
        <AddressFields key={draft.key} draft={draft} onChange={changeOf(draft.key)}>
          <IconButton
            label={t('customers.address.distance')}
            disabled={draft.fullText.trim().length < MIN_ADDRESS_LENGTH}
            onClick={() => setMeasuredKey(draft.key)}
          >
            <Route />
          </IconButton>
          <IconButton
            label={t('customers.address.remove')}
            onClick={() => changeOf(draft.key)((latest) => ({ ...latest, isRemoved: true }))}
          >
            <Trash2 />
          </IconButton>
        </AddressFields>
      ))}
      <AddAddressButton onAdd={add} />
      {measured && (
        <AddressDistanceModal
          address={{ fullText: measured.fullText.trim(), lat: measured.lat, lng: measured.lng }}
          onClose={() => setMeasuredKey(null)}
        />
      )}
    </DialogBody>
  );
}
