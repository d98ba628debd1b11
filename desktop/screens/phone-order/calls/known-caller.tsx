/*
 * Shows a caller who is on file, with note, addresses and recent orders, and turns the choice into
 * an order prefill. The address book hook holds the saved addresses, the selection and the pending
 * deletion, while the draft of a new address lives here. The order button, the shortcut and a
 * repeated order all run through takeOrder, which saves a written draft first and goes on only if
 * that worked.
 */
import type { OrderPrefill } from '@screens/base/views/order-prefill';
import { Button } from '@screens/kit/button';
import { useCtrlEnter } from '@screens/kit/ctrl-enter';
import { InvalidFieldsContext } from '@screens/kit/form';
import { ActionRow } from '@screens/kit/modal';
import { Toast } from '@screens/kit/toast';
import { useToast } from '@screens/kit/use-toast';
import type { Caller, IncomingCallPush } from '@shared/domain/calls/calls';
import { useContext, useRef, useState } from 'react';
import { flushSync } from 'react-dom';
import { useTranslation } from 'react-i18next';
import { AddressList } from '../addresses/address-list';
import { CallerAddressBox } from '../addresses/caller-address-box';
import {
  type CallerAddressDraft,
  emptyCallerAddressDraft,
  lacksText,
} from '../addresses/caller-address-draft';
import { DeleteAddressQuestion } from '../addresses/delete-address-question';
import { useCallerAddresses } from '../addresses/use-caller-addresses';
import { knownCallerPrefill } from './caller-prefill';
import { CallerSection } from './caller-section';
import { RecentOrders } from './recent-orders';

type KnownCallerProps = {
  call: IncomingCallPush;
  customer: Caller;
  onTakeOrder: (prefill: OrderPrefill) => void;
};

export function KnownCaller({ call, customer, onTakeOrder }: KnownCallerProps) {
  const { t } = useTranslation();
  const { toast, showToast } = useToast();
  const book = useCallerAddresses(customer, showToast);
  const { addresses, selectedId, toDelete } = book;
  const { count: unfinished } = useContext(InvalidFieldsContext);
  // A save under way or unfinished fields in the popup block ordering, so that no half-written
  // change is left behind.
  const mustWait = book.isSaving || unfinished > 0;
  // Null: no new address is being written.
  const [draft, setDraft] = useState<CallerAddressDraft | null>(null);
  // Serves as the key of the address box: each opening mounts a new one, with nothing left from
  // the last.
  const [formCount, setFormCount] = useState(0);
  const addButton = useRef<HTMLButtonElement>(null);
  const note = customer.note?.trim();
  const hasAddressText = Boolean(draft?.text.trim());

  function openAddress() {
    book.begin();
    setFormCount((count) => count + 1);
    setDraft(emptyCallerAddressDraft(t('callPopup.addrLabelHome')));
  }

  async function saveAddress() {
    const saved = draft && (await book.save(draft));
    // After a save an empty box stands ready for the next address; after a failure the draft stays
    // as typed.
    if (saved) openAddress();
    return saved;
  }

  async function takeOrder(repeated?: Pick<OrderPrefill, 'repeatOrder'>) {
    // The buttons are disabled meanwhile, but Ctrl+Enter also comes here and needs its own check.
    if (mustWait) return;
    if (draft && lacksText(draft)) return showToast(t('customers.address_incomplete'), 'err');
    const take = (known: typeof addresses, addressId: string | null) =>
      onTakeOrder({ ...knownCallerPrefill(call, customer, known, addressId), ...repeated });
    // A box without text that passed the check above counts as no new address, and the order goes
    // to the selected one.
    if (!hasAddressText) return take(addresses, selectedId);
    const saved = await saveAddress();
    // Here addresses is still the list from before the save, so the new one is added by hand: two
    // known and one saved make three.
    if (saved) take([...addresses, saved], saved.id);
  }

  useCtrlEnter(
    () => takeOrder(),
    () => toDelete !== null,
  );

  return (
    <>
      {note && (
        <CallerSection title={t('callPopup.note')}>
          <p className="wrap-anywhere">{note}</p>
        </CallerSection>
      )}
      <CallerSection title={t('callPopup.addresses')}>
        <AddressList book={book} isAdding={draft !== null} />
        {draft && (
          <CallerAddressBox
            key={formCount}
            draft={draft}
            isSaving={book.isSaving}
            onChange={(change) => setDraft((latest) => latest && change(latest))}
            onCancel={() => {
              // The add button is rendered only without a draft. flushSync puts it on the page at
              // once; otherwise the ref would still be empty and the focus lost.
              flushSync(() => setDraft(null));
              addButton.current?.focus();
            }}
          />
        )}
      </CallerSection>
      <CallerSection title={t('callPopup.recentOrders')}>
        <RecentOrders
          orders={customer.recentOrders}
          mustWait={mustWait}
          onRepeat={(repeatOrder) => takeOrder({ repeatOrder })}
          showToast={showToast}
        />
      </CallerSection>
      <ActionRow>
        {draft ? (
          <Button variant="outline" disabled={mustWait || !hasAddressText} onClick={saveAddress}>
            {t('callPopup.saveAddress')}
          </Button>
        ) : (
          <Button ref={addButton} variant="outline" onClick={openAddress}>
            {t('callPopup.addAddress')}
          </Button>
        )}
        <Button disabled={mustWait} onClick={() => takeOrder()}>
          {t('callPopup.goToOrder')}
        </Button>
      </ActionRow>
      {toDelete && (
        <DeleteAddressQuestion
          address={toDelete}
          isDeleting={book.isDeleting}
          onConfirm={() => book.confirmDelete(toDelete)}
          onClose={book.cancelDelete}
        />
      )}
      <Toast toast={toast} />
    </>
  );
}
