import { isDialogOpen } from '@screens/kit/open-dialogs';
import { type RefObject, useEffect, useEffectEvent } from 'react';

type OrderKeys = {
  searchField: RefObject<HTMLInputElement | null>;
  cart: RefObject<HTMLUListElement | null>;
};

// From the products to the newest line and back without passing all that lies between.
export function useOrderKeys({ searchField, cart }: OrderKeys) {
  const press = useEffectEvent((event: KeyboardEvent) => {
    const { key, target } = event;
    if (event.defaultPrevented || event.ctrlKey || event.metaKey || event.altKey || isDialogOpen()) return;
    const { current: field } = searchField;
    // Where a dialog has just closed, the field is about to get the keyboard back.
    if (field && (target === field || target === document.body)) {
      if (key === 'ArrowRight' && isAtEnd(field)) focus(cart.current?.lastElementChild, event);
    } else if (target instanceof Element && target.parentElement === cart.current) {
      if (key === 'ArrowUp') focus(target.previousElementSibling, event);
      if (key === 'ArrowDown') focus(target.nextElementSibling, event);
      if (key === 'ArrowLeft') focus(searchField.current, event);
    }
  });

  useEffect(() => {
    const listen = (event: KeyboardEvent) => press(event);
    window.addEventListener('keydown', listen);
    return () => window.removeEventListener('keydown', listen);
  }, []);
}

// Also when all of it is selected, as after a product was added.
const isAtEnd = ({ value, selectionStart, selectionEnd }: HTMLInputElement) =>
  selectionEnd === value.length && (selectionStart === selectionEnd || selectionStart === 0);

function focus(element: Element | null | undefined, event: KeyboardEvent) {
  if (!(element instanceof HTMLElement)) return;
  event.preventDefault();
  element.focus();
}
