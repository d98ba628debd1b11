import type { MenuSnapshot } from '@shared/domain/menu/menu-snapshot';
import { queryOptions, useQuery } from '@tanstack/react-query';
import { useEffect } from 'react';
import { bridge } from './bridge';
import { queryClient } from './query-client';

// The one copy of the menu in this window, as the service answered last.
const menu = queryOptions({
  queryKey: ['menu'],
  queryFn: async () => (await bridge.menu.get()) ?? knownMenu(),
  gcTime: Number.POSITIVE_INFINITY,
});

// An order can begin with it before the service has answered again.
export const knownMenu = (): MenuSnapshot | null => queryClient.getQueryData(menu.queryKey) ?? null;

let lastAsked = 0;
let lastAnswered = 0;

// All who hear the same push share one read.
const sameMoment = new Map<boolean, Promise<MenuSnapshot | null>>();

// `isOutdated`: the cloud may have another menu than the one that this computer knows. Null: this computer never had one.
export function readMenu(isOutdated: boolean): Promise<MenuSnapshot | null> {
  const read = sameMoment.get(isOutdated) ?? ask(isOutdated);
  sameMoment.set(isOutdated, read);
  queueMicrotask(() => sameMoment.delete(isOutdated));
  return read;
}

async function ask(isOutdated: boolean): Promise<MenuSnapshot | null> {
  lastAsked += 1;
  const asked = lastAsked;
  const answer = await bridge.menu.get(isOutdated);
  // Of two answers the one that was asked for later is the newer, whichever comes first.
  if (!answer || asked < lastAnswered) return knownMenu();
  lastAnswered = asked;
  queryClient.cancelQueries({ queryKey: menu.queryKey });
  queryClient.setQueryData(menu.queryKey, answer);
  // Whatever hasn't changed is the same object as before: its tiles are not drawn again.
  return knownMenu();
}

// Null: not read yet, or this computer never had one. Follows what is changed elsewhere.
export function useMenu(): MenuSnapshot | null {
  const { data } = useQuery(menu, queryClient);
  useEffect(() => bridge.menu.onChanged(() => void readMenu(false)), []);
  return data ?? null;
}
