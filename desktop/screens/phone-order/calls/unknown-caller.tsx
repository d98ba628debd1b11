/*
 * Offers two ways from an unknown caller to an order. With the form closed, the prefill is made
 * from the call alone; with it open, the name, phone and any address go into the prefill as an
 * inline customer. Nothing is stored here: the data leaves only through onTakeOrder. The button
 * and the keyboard shortcut share takeOrder, so both obey the same checks.
 */
import type { OrderPrefill } from '@screens/base/views/order-prefill';
import { Button } from '@screens/kit/button';
import { useCtrlEnter } from '@screens/kit/ctrl-enter';
import { Field } from '@screens/kit/field';
import { InvalidFieldsContext } from '@screens/kit/form';
import { ActionRow } from '@screens/kit/modal';
import { TextInput } from '@screens/kit/text-input';
import { Toast } from '@screens/kit/toast';
import { useToast } from '@screens/kit/use-toast';
import type { IncomingCallPush } from '@shared/domain/calls/calls';
import { useContext, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { callerAddressPayload, emptyCallerAddressDraft, lacksText } from '../addresses/caller-address-draft';
import { CallerAddressFields } from '../addresses/caller-address-fields';
import { isNewCustomerComplete } from '../new-customer';
import { callerPhoneSeed, unknownCallerPrefill } from './caller-prefill';

type UnknownCallerProps = { call: IncomingCallPush; onTakeOrder: (prefill: OrderPrefill) => void };

// A new customer is written down together with the order.
export function UnknownCaller({ call, onTakeOrder }: UnknownCallerProps) {
  const { t } = useTranslation();
  const { toast, showToast } = useToast();
  // The field values live beside this flag, not inside the section it shows, so going back and
  // opening the form again keeps what was typed.
  const [isFormOpen, setFormOpen] = useState(false);
  const [name, setName] = useState('');
  // Seeded on the first render only. When the same call is renewed with fresher data, a number
  // that staff have corrected is not overwritten.
  const [phone, setPhone] = useState(() => callerPhoneSeed(call));
  const [draft, setDraft] = useState(() => emptyCallerAddressDraft(t('callPopup.addrLabelHome')));
  // Trimmed copies serve both the completeness check and the prefill, while the inputs keep the
  // raw text. A name of spaces only counts as empty.
  const customer = { name: name.trim(), phone: phone.trim() };
  // The count comes from a provider above this component, and anything but 0 holds back the open
  // form.
  const { count: unfinished } = useContext(InvalidFieldsContext);
  // A closed form is ready whatever its fields hold: a half-written name left behind doesn't stop
  // staff from going on with the call alone.
  const isReady = !isFormOpen || (isNewCustomerComplete(customer) && unfinished === 0);

  function takeOrder() {
    // The button is disabled in this case, but the shortcut calls this function directly.
    if (!isReady) return;
    if (!isFormOpen) return onTakeOrder(unknownCallerPrefill(call));
    // An address that lacks text doesn't disable the button. It is caught here instead, with a
    // toast, and no order is opened.
    if (lacksText(draft)) return showToast(t('customers.address_incomplete'), 'err');
    const address = callerAddressPayload(draft);
    // With no address payload the spread adds nothing, so the `address` key is absent rather than
    // undefined. The call's id goes along to tie the order to the call.
    onTakeOrder({ inlineCustomer: { ...customer, ...(address && { address }) }, callLogId: call.id });
  }

  useCtrlEnter(takeOrder, () => false);

  return (
    <>
      {isFormOpen && (
        <section className="flex flex-col gap-3">
          <h3 className="font-semibold">{t('callPopup.newRecord')}</h3>
          <div className="grid grid-cols-2 gap-3">
            <Field id="caller-name" label={t('callPopup.name')}>
              <TextInput autoFocus value={name} onChange={setName} autoComplete="off" />
            </Field>
            <Field id="caller-phone" label={t('callPopup.phone')}>
              <TextInput value={phone} onChange={setPhone} autoComplete="off" />
            </Field>
          </div>
          <CallerAddressFields idPrefix="caller" draft={draft} onChange={setDraft} />
        </section>
      )}
      <ActionRow>
        <Button variant="outline" onClick={() => setFormOpen(!isFormOpen)}>
          {t(isFormOpen ? 'common.back' : 'callPopup.newRecord')}
        </Button>
        <Button disabled={!isReady} onClick={takeOrder}>
          {t(isFormOpen ? 'callPopup.saveAndOrder' : 'callPopup.goToOrder')}
        </Button>
      </ActionRow>
      <Toast toast={toast} />
    </>
  );
}
