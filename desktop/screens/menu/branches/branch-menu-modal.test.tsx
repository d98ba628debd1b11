/*
 * Holds the preview's answer back, changes the picks meanwhile, and checks that the copy sends
 * what was previewed. The buttons are found by their Turkish words, which the i18n start provides.
 */
import '@screens/i18n/start';
import { cloud, fakeBridge } from '@screens/base/bridge.fake';
import type { ServerResult } from '@shared/device/server-result';
import type { BranchSummary } from '@shared/domain/branches/branches';
import { act, fireEvent, render, screen } from '@testing-library/react';
import { expect, test } from 'vitest';
import { BranchMenuModal } from './branch-menu-modal';

const branch = (id: string, name: string): BranchSummary => ({
  id,
  name,
  current: false,
  priceLocked: false,
});

/**
 * The one new entry matters: a plan without changes would leave the apply button disabled.
 */
const planFor = (restaurantId: string): ServerResult => ({
  ok: true,
  status: 200,
  body: {
    copyPrices: true,
    targets: [
      { restaurantId, name: restaurantId, counts: { new: 1, priceChanged: 0, unchanged: 0 }, rows: [] },
    ],
  },
});

test('only what the preview showed is copied, whatever was picked while it loaded', async () => {
  // Replaced by the resolver of the pending request as soon as the preview is asked for.
  let answerPreview: (answer: ServerResult) => void = () => {};
  const copied: unknown[] = [];
  fakeBridge({
    'api:request': cloud({
      'POST /branches/menu/preview': () =>
        new Promise<ServerResult>((resolve) => {
          answerPreview = resolve;
        }),
      'POST /branches/menu/apply': (body) => {
        copied.push(body);
        return planFor('moda');
      },
    }),
  });
  render(
    <BranchMenuModal
      branches={[branch('moda', 'Moda'), branch('bostanci', 'Bostancı')]}
      categories={[]}
      onClose={() => {}}
      onBranchChanged={async () => {}}
      onApplied={() => {}}
    />,
  );
  // Each branch has two switches with its name, first as a target and further down for its price
  // lock. The first match is the target.
  const pick = (name: string) =>
    fireEvent.click(screen.getAllByRole('switch', { name: new RegExp(name) })[0]!);
  const press = (name: string) => act(async () => fireEvent.click(screen.getByRole('button', { name })));

  pick('Moda');
  await press('Önizle');
  // From here the form holds both branches, while the request under way holds only moda.
  pick('Bostancı');
  await act(async () => answerPreview(planFor('moda')));
  await press('Uygula');

  expect(copied).toEqual([{ targetRestaurantIds: ['moda'], categoryIds: [], copyPrices: true }]);
});
