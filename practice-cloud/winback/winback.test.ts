/*
 * Checks winback through the till's requests, and looks into the contact book where the answers
 * alone would not prove who was written to. The cases cover a run whose answer is lost, opt-outs
 * by customer and by staff, a campaign with gifts, and the practice scene set for the evening.
 */
import { newId } from '@shared/domain/ids/new-id';
import { newWinbackCampaign, winbackCampaignStatsSchema } from '@shared/records/winback/winback-campaigns';
import {
  winbackListSchema,
  winbackOverviewSchema,
  winbackQueueDtoSchema,
  winbackReturnedListSchema,
} from '@shared/records/winback/winback-lists';
import { winbackRunListSchema } from '@shared/records/winback/winback-runs';
import { expect } from 'vitest';
import { cloudTest } from '../cloud-test';
import { contacts } from './contact-book';
import { setTheWinbackScene } from './practice-winback';

cloudTest('a run writes to everybody once, also when its answer was lost', async ({ cloud, till }) => {
  // The run does start here and just its answer is lost, which is why the second request meets a
  // run in progress.
  cloud.faults.set('POST /whatsapp/winback/run', { losesAnswer: true, times: 1 });
  await expect(till.ask('POST', '/whatsapp/winback/run')).rejects.toThrow();
  expect(await till.ask('POST', '/whatsapp/winback/run')).toMatchObject({
    status: 409,
    body: { message: 'winback.run_in_progress' },
  });

  const look = async () =>
    winbackRunListSchema.parse((await till.ask('GET', '/whatsapp/winback/runs?limit=10')).body).items[0]!;
  let run = await look();
  // Each look sends the next lot, so the loop itself drives the run to its end.
  while (run.finishedAt === null) run = await look();
  expect(run.sent).toBe(run.eligible);
  const written = contacts(cloud.restaurant).map(({ customerId }) => customerId);
  // As many different customers as messages sent means nobody was written to twice; the next check
  // rules out extra contacts.
  expect(new Set(written).size).toBe(run.sent);
  expect(written).toHaveLength(run.sent);
});

cloudTest('whoever stopped the messages gets none, and staff cannot undo it', async ({ cloud, till }) => {
  const queue = async () =>
    winbackQueueDtoSchema.parse((await till.ask('GET', '/customers/winback/queue')).body).items;
  const [first, second] = await queue();
  // The first opt-out is the customer's own and the second is entered by staff; both leave the
  // queue, but they differ in who may undo them below.
  cloud.winbackContacts.stop(cloud.restaurant, first!.customerId);
  await till.ask('POST', `/customers/${second!.customerId}/contacts`, { kind: 'OPT_OUT' });
  const left = (await queue()).map(({ customerId }) => customerId);
  expect(left).not.toContain(first!.customerId);
  expect(left).not.toContain(second!.customerId);

  const optIn = (id: string) => till.ask('POST', `/customers/${id}/contacts`, { kind: 'OPT_IN' });
  expect(await optIn(first!.customerId)).toMatchObject({ body: { message: 'winback.customer_opted_out' } });
  expect((await optIn(second!.customerId)).status).toBe(201);
});

cloudTest('a campaign writes to its audience once, with a gift for each', async ({ cloud, till }) => {
  const campaign = newWinbackCampaign(newId());
  campaign.gift.enabled = true;
  await till.ask('PATCH', '/restaurant/settings', { winbackCampaigns: [campaign] });
  const path = `/whatsapp/winback/campaigns/${campaign.id}/run`;
  expect((await till.ask('POST', path)).status).toBe(201);
  // The first run has just written to the whole audience, so the cooldown leaves nobody to choose.
  // Had the daily cap cut the audience, some would still be left and the answer would differ.
  expect(await till.ask('POST', path)).toMatchObject({ body: { message: 'winback.nothing_to_send' } });
  const stats = await till.ask('GET', '/whatsapp/winback/campaigns/stats?days=30');
  const sent = contacts(cloud.restaurant).length;
  // The contacts made by the run are the measure: as many messages and as many gifts, none used
  // yet.
  expect(stats.body).toMatchObject({ rows: [{ sent, giftsGranted: sent, giftsRedeemed: 0 }] });
  expect(sent).toBeGreaterThan(0);
});

cloudTest('the evening has customers in every segment', async ({ cloud, till }) => {
  setTheWinbackScene(cloud.restaurant);
  const read = async (path: string) => (await till.ask('GET', path)).body;
  const { segments, optedOut, returned, waiting } = winbackOverviewSchema.parse(
    await read('/customers/winback/overview'),
  );
  // Each count must be at least 4, so a change to the positions chosen in the scene can break
  // this.
  for (const count of [...Object.values(segments), optedOut, returned, waiting])
    expect(count).toBeGreaterThan(3);
  expect(winbackReturnedListSchema.parse(await read('/customers/winback/returned'))).toHaveLength(returned);
  // Asks for the opted-out ones too and drops them here, to show that the overview's count leaves
  // out just those.
  const atRisk = await read('/customers/winback?days=30&includeOptedOut=true&segment=risk');
  const open = winbackListSchema.parse(atRisk).filter((row) => !row.optedOut);
  expect(open).toHaveLength(segments.risk);
  const stats = winbackCampaignStatsSchema.parse(await read('/whatsapp/winback/campaigns/stats?days=30'));
  // Needs a gift that was used on an order still among the restaurant's orders.
  expect(stats.rows.some(({ revenueKurus }) => revenueKurus > 0)).toBe(true);
});
