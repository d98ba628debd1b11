/*
 * Finds a customer by what is typed and puts the pick on the pad, by mouse or keyboard. The query,
 * the awaited customer and the state of the new customer's form live in the pad's store; only the
 * highlighted row is local. Enter during a running search hands that search to awaitCustomer, and
 * typing on drops the wait. A phone number that finds nobody opens the form for a new customer.
 */
import { looksLikePhone } from '@core/customers/phone-query';
import { useCustomerSearch } from '@screens/base/use-customer-search';
import { Affix } from '@screens/kit/affix';
import { Button } from '@screens/kit/button';
import { isFingerAtWork } from '@screens/kit/hands';
import { TextInput } from '@screens/kit/text-input';
import type { CustomerDto } from '@shared/domain/customers/customer';
import { LoaderCircle, UserPlus } from 'lucide-react';
import { type KeyboardEvent, useId, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useStore } from 'zustand';
import { NewCustomerForm } from './new-customer-form';
import { awaitCustomer, pickCustomer } from './order-customer';
import type { OrderPad } from './order-pad';
import { takeLostFocus } from './take-lost-focus';

// A finger goes on with the products as well.
const takeFocus = (search: HTMLElement | null) => {
  // A function outside the component keeps its identity, so React calls it when the search appears
  // and when it goes, not after each key.
  if (!isFingerAtWork()) takeLostFocus(search);
};

export function CustomerSearch({ pad, onPicked }: { pad: OrderPad; onPicked: () => void }) {
  const { t } = useTranslation();
  const listId = useId();
  const query = useStore(pad.store, ({ customerQuery }) => customerQuery);
  const [highlighted, setHighlighted] = useState(0);
  const isCreating = useStore(pad.store, ({ newCustomer }) => newCustomer.isOpen);
  const wanted = query.trim();
  // The callback gets the customers found. It ends the wait for an awaited customer, and a query
  // that looks like a phone number but has no match is carried over into the form. A name without
  // a match leaves the form alone.
  const { customers, isSearching, ask } = useCustomerSearch(wanted, ({ length }) => {
    pad.change(() => ({ awaitedCustomer: null }));
    if (length === 0 && looksLikePhone(wanted)) pad.changeNewCustomer({ isOpen: true, phone: wanted });
  });

  function pick(customer: CustomerDto) {
    // With several addresses, the keyboard goes on there.
    if (customer.addresses.length < 2) onPicked();
    pickCustomer(pad, customer);
  }

  function searchKey(event: KeyboardEvent) {
    // Shortcuts such as Ctrl+Enter pass through. Keys missing from the table below return before
    // preventDefault, so letters still get typed.
    if (event.ctrlKey || event.metaKey) return;
    const does = {
      Enter: () => {
        // Undefined when nobody was found or the highlight is past the end of the list, and then
        // Enter picks nothing.
        const customer = customers[highlighted];
        if (!isSearching) return customer && pick(customer);
        awaitCustomer(pad, ask());
        // A number finds one customer or none, and what is typed next is a product.
        if (looksLikePhone(wanted)) onPicked();
      },
      // With 3 customers the highlight stops at index 2, as min(3, 2) is 2. With none, min(1, -1)
      // gives -1, which the outer max lifts to 0.
      ArrowDown: () => setHighlighted(Math.max(0, Math.min(highlighted + 1, customers.length - 1))),
      ArrowUp: () => setHighlighted(Math.max(highlighted - 1, 0)),
    }[event.key];
    if (!does) return;
    event.preventDefault();
    does();
  }

  return (
    <div ref={takeFocus} className="flex shrink-0 flex-col gap-2">
      <div className="flex gap-2">
        <Affix end className="flex-1" sign={isSearching && <SlowSearch />}>
          <TextInput
            value={query}
            onChange={(text) => {
              // The awaited customer belongs to the old text, so the wait ends in the same change
              // that stores the new one.
              pad.change(() => ({ customerQuery: text, awaitedCustomer: null }));
              setHighlighted(0);
            }}
            onKeyDown={searchKey}
            placeholder={t('order.customer.searchPlaceholder')}
            role="combobox"
            aria-expanded={customers.length > 0}
            aria-controls={listId}
            autoComplete="off"
          />
        </Affix>
        {!isCreating && (
          <Button variant="outline" onClick={() => pad.changeNewCustomer({ isOpen: true })}>
            <UserPlus />
            {t('order.customer.quickCreate')}
          </Button>
        )}
      </div>
      {customers.length > 0 && (
        <ul id={listId} className="flex flex-col">
          {customers.map((customer, index) => (
            <li key={customer.id}>
              <FoundCustomer
                customer={customer}
                isHighlighted={index === highlighted}
                onPick={() => pick(customer)}
              />
            </li>
          ))}
        </ul>
      )}
      {isCreating && <NewCustomerForm pad={pad} />}
    </div>
  );
}

// A new till has to read all customers first. An ordinary search is over before this can be seen.
const SlowSearch = () => (
  <LoaderCircle className="size-5 transition-opacity delay-1000 motion-safe:animate-spin starting:opacity-0" />
);

type FoundCustomerProps = { customer: CustomerDto; isHighlighted: boolean; onPick: () => void };

/**
 * When not highlighted, undefined leaves the data attribute out altogether. The value false would
 * be written as text, and the style, which asks only whether the attribute is there, would still
 * apply.
 */
const FoundCustomer = ({ customer, isHighlighted, onPick }: FoundCustomerProps) => (
  <button
    type="button"
    data-highlighted={isHighlighted || undefined}
    onClick={onPick}
    className="flex w-full flex-col rounded-control px-3 py-2 text-left transition hover:bg-wash data-highlighted:bg-accent-wash"
  >
    <span className="wrap-anywhere">
      <strong className="font-semibold">{customer.name}</strong> · {customer.phone}
    </span>
    {customer.addresses[0] && (
      <span className="truncate text-sm text-dim">{customer.addresses[0].fullText}</span>
    )}
  </button>
);
