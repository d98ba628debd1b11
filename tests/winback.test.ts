/*
 * Works the win-back tab of a running program through its page, and checks the outcome in the
 * practice cloud's own data and in the links the program opened outside. One program and a second
 * till on the same cloud are set up once and shared, so whatever a test leaves in the cloud is
 * there for the next. The second till makes changes that the page has not heard of yet.
 */
import { newWinbackCampaign } from '@shared/records/winback/winback-campaigns';
import { type WinbackRow, winbackListSchema } from '@shared/records/winback/winback-lists';
import { afterAll, beforeAll, expect, inject, test } from 'vitest';
import { type Program, startProgram } from '../practice/program';
import { signIn } from '../practice/sign-in';
import { setTheScene } from '../practice-cloud/practice-run';
import { signInAt, type Till } from '../practice-cloud/till';
import { contacts } from '../practice-cloud/winback/contact-book';
import { runs } from '../practice-cloud/winback/runs-book';

let program: Program;
let otherTill: Till;
// Ends with the page on the win-back tab and its list shown. The tests press buttons straight away
// and rely on that.
beforeAll(async () => {
  program = await startProgram(inject('built'), setTheScene);
  otherTill = await signInAt(program.cloud);
  await signIn(program);
  const { page } = program;
  await page.getByText('Ayarlar', { exact: true }).click();
  await page.getByRole('button', { name: 'Mesajlar Whatsapp Yönetimi' }).click();
  await page.getByRole('tab', { name: 'Geri Kazan' }).click();
  await page.getByRole('list', { name: 'Geri kazanılacak müşteriler' }).waitFor();
});
afterAll(() => program?.stop());

const pressButton = (name: string | RegExp) => program.page.getByRole('button', { name }).first().click();
const says = (text: string | RegExp) => program.page.getByText(text).first().waitFor();

/**
 * Asked of the cloud through the other till, so the page's own list plays no part. Only customers
 * without any contact are kept, which lets the message counts below start from zero.
 */
async function unwritten(): Promise<WinbackRow[]> {
  const { body } = await otherTill.ask('GET', '/customers/winback?days=30&segment=risk');
  return winbackListSchema.parse(body).filter(({ lastContactAt }) => lastContactAt === null);
}

const messagesTo = (id: string) =>
  contacts(program.cloud.restaurant).filter(
    ({ customerId, kind }) => customerId === id && kind === 'WINBACK_MESSAGE',
  ).length;

test('a chat opens with its own customer, also when the link comes late, and a second one asks first', async () => {
  const { cloud } = program;
  const [customer, next] = await unwritten();
  // Only the first request for a link is held back, for 6 seconds.
  cloud.faults.set('POST /order-links', { lateMs: 6000, times: 1 });
  await pressButton(`Mesaj gönder · ${customer!.name}`);
  await expect.poll(() => messagesTo(customer!.customerId)).toBe(1);
  // If nothing was opened, "none:" still parses as an address without parameters, so the next line
  // fails with a plain comparison instead of an error from URL.
  const opened = new URL(program.openedOutside().at(-1) ?? 'none:');
  expect(opened.searchParams.get('phone')).toBe(customer!.phone.slice(1));
  expect(opened.searchParams.get('text')).toContain(`Merhaba ${customer!.name}, `);
  expect(opened.searchParams.get('text')).toContain(customer!.optOut.code);

  // Another till writes to the next one, of which this screen knows nothing yet.
  await otherTill.ask('POST', `/customers/${next!.customerId}/contacts`, { kind: 'WINBACK_MESSAGE' });
  await pressButton(`Mesaj gönder · ${next!.name}`);
  await says('Bu müşteriye bugün mesaj gönderildi. Yine de gönderilsin mi?');
  await pressButton('Vazgeç');
  // The one message is the other till's and the one opened link is the first customer's: after
  // "Vazgeç" neither number may have grown.
  expect([messagesTo(next!.customerId), program.openedOutside().length]).toEqual([1, 1]);
});

test('a run whose answer is lost is started once, and watched to its end', async () => {
  const { cloud, page } = program;
  const before = runs(cloud.restaurant).length;
  cloud.faults.set('POST /whatsapp/winback/run', { losesAnswer: true, times: 1 });
  // The first look at the runs fails as well, so the page has to ask again before it can learn
  // that its run did start.
  cloud.faults.set('GET /whatsapp/winback/runs', { fail: { status: 502, message: '' }, times: 1 });
  await pressButton('Şimdi çalıştır');
  await says('Şimdi gönderilsin mi?');
  await page.getByRole('button', { name: 'Gönder', exact: true }).click();
  await says(/^Gönderim başladı/);
  expect(await page.getByRole('button', { name: 'Gönderiliyor…' }).isDisabled()).toBe(true);
  await page.getByText(/^Gönderim bitti/).waitFor();
  // The cloud carried out the request whose answer was lost. Pressing on with a second request
  // would make this before + 2.
  expect(runs(cloud.restaurant)).toHaveLength(before + 1);
});

test('a campaign made here and one that another till makes are both kept', async () => {
  const { cloud, page } = program;
  const known = cloud.restaurant.settings.winbackCampaigns;
  await pressButton(/^Yeni kampanya/);
  await page.getByLabel('Kampanya adı').fill('Buradan');
  const theirs = newWinbackCampaign('019b3f60-0000-7000-8000-00000000c0de', 'Oradan');
  // The other till stores every known campaign as switched off, while the page still holds the
  // earlier list. A save that sent that list back would lose "Oradan" and undo the switching off.
  const off = known.map((campaign) => ({ ...campaign, enabled: false }));
  await otherTill.ask('PATCH', '/restaurant/settings', { winbackCampaigns: [...off, theirs] });
  await pressButton('Kampanyayı kaydet');
  await says('Kampanya kaydedildi.');
  const names = () => cloud.restaurant.settings.winbackCampaigns.map(({ name }) => name);
  expect(names()).toEqual([...known.map(({ name }) => name), 'Oradan', 'Buradan']);
  expect(cloud.restaurant.settings.winbackCampaigns.some(({ enabled }) => enabled)).toBe(false);
});
