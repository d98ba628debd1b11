import { setTimeout as sleep } from 'node:timers/promises';
import { PATIENCE_MS } from '../../../practice/patience';
import type { Cloud } from '../../../practice-cloud/cloud';
import { REGULAR } from '../../../practice-cloud/customers/practice-customers';
import { chatWith } from '../../../practice-cloud/whatsapp/chats';
import { contacts } from '../../../practice-cloud/winback/contact-book';
import { runs } from '../../../practice-cloud/winback/runs-book';
import type { Deed } from './deeds';
import { UNSURE, type WindowStaff } from './window-staff';

const TRIES = 6;

const replyOf = (text: string) => `reply "${text}"`;

export async function openChat({ page }: WindowStaff) {
  await page
    .getByRole('button', { name: new RegExp(REGULAR.name) })
    .first()
    .click();
  await page.getByRole('textbox', { name: 'Mesaj' }).waitFor();
}

// Sends it again for as long as the chat says that it wasn't sent.
export async function reply(staff: WindowStaff, text: string) {
  const { page } = staff;
  const deed: Deed = { name: replyOf(text), outcome: 'unsure' };
  staff.deeds.push(deed);
  const chat = page.getByRole('region', { name: REGULAR.name });
  await page.getByRole('textbox', { name: 'Mesaj' }).fill(text);
  await page.keyboard.press('Enter');
  const bubble = chat.locator('div.self-end', { hasText: text });
  for (let times = 1; times <= TRIES; times += 1) {
    const answer = bubble.getByRole('img', { name: /^(Gönderildi|İletildi|Okundu|Gönderilemedi)$/ });
    await answer.waitFor();
    const retry = bubble.getByRole('button', { name: 'Tekrar dene' });
    if ((await retry.count()) === 0) {
      deed.outcome = 'done';
      return;
    }
    await retry.click();
  }
}

// Opens the restaurant's WhatsApp with a message to somebody who hasn't come for long, unless another till has done so today.
// `inHand` keeps the customers with whom a till died. Before the cloud knows of a message only colleagues do: `isUnderWay`.
export async function winBack(
  staff: WindowStaff,
  pick: (count: number) => number,
  inHand: Set<string>,
  isUnderWay: (name: string) => boolean,
) {
  const { page } = staff;
  const buttons = page.getByRole('button', { name: /^Mesaj gönder · / });
  const button = buttons.nth(pick(await buttons.count()));
  const name = (await button.getAttribute('aria-label'))!.replace('Mesaj gönder · ', '');
  if (inHand.has(name) || isUnderWay(name)) return;
  inHand.add(name);
  const before = staff.till.openedOutside().length;
  await button.click();
  const question = page.getByRole('dialog');
  const giveUp = performance.now() + PATIENCE_MS;
  while (performance.now() < giveUp) {
    if (staff.till.openedOutside().length > before) break;
    if (await question.isVisible()) {
      await staff.press('Vazgeç', question);
      break;
    }
    if ((await page.evaluate('window.toldWords.length')) !== 0) break;
    await sleep(30);
  }
  await page.evaluate('window.toldWords = []');
  inHand.delete(name);
}

const RUN = 'campaign run';
const startRun = async (staff: WindowStaff) => {
  await staff.press(/^Şimdi çalıştır/);
  await staff.press('Gönder', staff.page.getByRole('dialog'));
};

// Messages that cost money. The till dies while they are ordered; afterwards staff look, and press again where nothing runs.
export async function runCampaign(staff: WindowStaff, reopen: () => Promise<unknown>) {
  const deed: Deed = { name: RUN, outcome: 'unsure' };
  staff.deeds.push(deed);
  await startRun(staff);
  await staff.kill();
  await reopen();
  const { page } = staff;
  const isRunning = page.getByRole('button', { name: 'Gönderiliyor…' });
  const start = page.getByRole('button', { name: /^Şimdi çalıştır/, disabled: false });
  for (let times = 1; times <= TRIES; times += 1) {
    await isRunning.or(start).first().waitFor();
    if (await isRunning.isVisible()) break;
    const word = await staff.told(() => Promise.race([startRun(staff), staff.wordCame()]));
    if (word.startsWith('Gönderim başladı')) break;
    // Everybody was written to before the till died.
    if (!UNSURE.test(word)) return;
  }
  deed.outcome = 'done';
}

export const runsIn = ({ restaurant }: Cloud, since: string): string[] =>
  runs(restaurant).flatMap(({ startedAt }) => (startedAt >= since ? RUN : []));

const phoneIn = (address: string) => String(new URL(address).searchParams.get('phone'));

export const repliesIn = ({ restaurant }: Cloud): string[] =>
  chatWith(restaurant, REGULAR.phone).messages.flatMap(({ direction, text }) =>
    direction === 'OUT' && text ? replyOf(text) : [],
  );

// Customers whom somebody wrote to twice, or of whose message the cloud doesn't know.
export function winbackDifferences(
  { restaurant }: Cloud,
  opened: readonly string[],
  since: string,
): string[] {
  const written = opened.map(phoneIn);
  return restaurant.customers.flatMap(({ id, name, phone }) => {
    const chats = written.filter((each) => phone.endsWith(each)).length;
    const noted = contacts(restaurant).filter(
      ({ customerId, kind, createdAt }) =>
        customerId === id && kind === 'WINBACK_MESSAGE' && createdAt >= since,
    ).length;
    if (chats === noted && chats <= 1) return [];
    return noted > 1 || chats > noted ? `${name}: ${chats} chats opened, ${noted} messages noted` : [];
  });
}
