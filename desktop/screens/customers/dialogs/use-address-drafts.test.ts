/*
 * Checks what happens to the districts of new drafts when the maps configuration arrives after
 * they were made.
 */
import { cloud, fakeBridge } from '@screens/base/bridge.fake';
import { UNCONFIGURED } from '@screens/maps/maps-config';
import { act, renderHook, waitFor } from '@testing-library/react';
import { expect, test } from 'vitest';
import { useAddressDrafts } from './use-address-drafts';

test("a new address follows the restaurant's district until somebody has typed another", async () => {
  fakeBridge({ 'api:request': cloud({ 'GET /maps/config': { ...UNCONFIGURED, shopDistrict: 'Kadıköy' } }) });
  const { result } = renderHook(() => useAddressDrafts(null));
  const districts = () => result.current.drafts.map(({ district }) => district);
  act(() => result.current.add());
  // The second draft is the added one. The first, which the hook began with, is left alone.
  const typed = result.current.drafts[1]!.key;
  act(() => result.current.changeOf(typed)((draft) => ({ ...draft, district: 'Üsküdar' })));
  // No configuration has come yet, so the untouched draft still has an empty district.
  expect(districts()).toEqual(['', 'Üsküdar']);
  await waitFor(() => expect(districts()).toEqual(['Kadıköy', 'Üsküdar']));
});
