import type { WinbackCampaignGift } from '@shared/records/winback/winback-campaigns';
import { expect, test } from 'vitest';
import { membersLeft } from './begun-message';

const BEGUN_AT = '2026-05-04T18:00:00.000Z';
const HOUR_MS = 3_600_000;
const GIFT: WinbackCampaignGift = {
  enabled: true,
  kind: 'percent',
  percent: 10,
  amountKurus: 5000,
  validDays: 2,
  minBasketKurus: 0,
};
const [ALI, BERK, CAN] = ['ali', 'berk', 'can'].map((customerId) => ({ customerId }));

test.each([
  { name: 'goes on with everybody else', gift: null, asked: null, hours: 40, left: [BERK, CAN] },
  { name: 'has a gift: not with who came since', gift: GIFT, asked: GIFT, hours: 40, left: [BERK] },
  { name: 'has a gift that has run out', gift: GIFT, asked: GIFT, hours: 49, left: null },
  { name: 'has another gift', gift: GIFT, asked: { ...GIFT, minBasketKurus: 100 }, hours: 1, left: null },
  { name: 'is a week old', gift: null, asked: null, hours: 24 * 8, left: null },
])('a message to Ali and Berk that was cut short after Ali $name', ({ gift, asked, hours, left }) => {
  const begun = {
    template: 'Merhaba',
    gift,
    giftedIds: gift ? ['ali', 'berk'] : [],
    reachedIds: ['ali'],
    at: BEGUN_AT,
  };
  const now = Date.parse(BEGUN_AT) + hours * HOUR_MS;
  expect(membersLeft([ALI!, BERK!, CAN!], begun, { template: 'Merhaba', gift: asked }, now)).toEqual(left);
});
