/*
 * Lets the parent add an address, then puts the cursor in the first input of the last fieldset in
 * the button's form.
 */
import { Button } from '@screens/kit/button';
import { Plus } from 'lucide-react';
import type { MouseEvent } from 'react';
import { flushSync } from 'react-dom';
import { useTranslation } from 'react-i18next';

// Whoever adds an address goes on in its fields.
export function AddAddressButton({ onAdd }: { onAdd: () => void }) {
  function add({ currentTarget }: MouseEvent<HTMLButtonElement>) {
    // Rendered at once, because the new fieldset has to be on the page before the query below
    // looks for it.
    flushSync(onAdd);
    const addresses = currentTarget.form?.querySelectorAll('fieldset') ?? [];
    [...addresses].at(-1)?.querySelector('input')?.focus();
  }
  return (
    <Button variant="outline" size="sm" className="self-start" onClick={add}>
      <Plus />
      {useTranslation().t('customers.addAddress')}
    </Button>
  );
}
