import { useEffect, useEffectEvent } from 'react';

type PressedKey = Pick<KeyboardEvent, 'key' | 'ctrlKey' | 'metaKey'>;

// Ctrl+Enter, or Command+Enter, does what the filled button before staff would do.
export const shouldFireGlobalConfirm = ({ key, ctrlKey, metaKey }: PressedKey, isBlocked: boolean) =>
  key === 'Enter' && (ctrlKey || metaKey) && !isBlocked;

// `isBlocked` is asked at each press.
export function useCtrlEnter(confirm: () => void, isBlocked: () => boolean) {
  const press = useEffectEvent((event: KeyboardEvent) => {
    // One press confirms one thing: whoever took it keeps it, and a key held down goes no further.
    if (event.defaultPrevented || event.repeat || !shouldFireGlobalConfirm(event, isBlocked())) return;
    event.preventDefault();
    confirm();
  });

  useEffect(() => {
    const listen = (event: KeyboardEvent) => press(event);
    window.addEventListener('keydown', listen);
    return () => window.removeEventListener('keydown', listen);
  }, []);
}
