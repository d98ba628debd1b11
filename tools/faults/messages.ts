/*
 * Lets two clerks, each at a till of their own but with one cloud and one printer, send replies
 * and win-back messages for a minute while the cloud answers badly and their tills are killed
 * again and again. One campaign runs before that. Afterwards the faults are cleared, and what the
 * clerks did is compared with what the cloud has until it all agrees.
 */
import { setTimeout as sleep } from 'node:timers/promises';
import { startPracticePrinter } from '../../practice/printer';
import { startCloud } from '../../practice-cloud/cloud';
import type { Fault } from '../../practice-cloud/core/faults';
import { REGULAR } from '../../practice-cloud/customers/practice-customers';
import { createRandom, type Random } from '../../practice-cloud/data/random';
import { setTheScene } from '../../practice-cloud/practice-run';
import { addMessage } from '../../practice-cloud/whatsapp/chats';
import type { Report } from './evening';
import { brokenDeeds } from './staff/deeds';
import {
  openChat,
  repliesIn,
  reply,
  runCampaign,
  runsIn,
  winBack,
  winbackDifferences,
} from './staff/messages';
import { untilAllHolds } from './staff/until-all-holds';
import { WindowStaff } from './staff/window-staff';
import { untilItDies } from './till';

const EVENING_MS = 60_000;
// Of a campaign; the other customers are left to staff.
const MESSAGES_A_DAY = 10;

const TROUBLED = [
  'POST /whatsapp/conversations/:id/messages',
  'POST /customers/:id/contacts',
  'POST /order-links',
  'POST /whatsapp/winback/run',
  'GET /whatsapp/conversations/:id/messages',
];
/**
 * Gives back a function that picks anew at each call. The empty fault fills two of the five
 * places, so it comes up more often than any other.
 */
const badAnswer = (random: Random) => (): Fault =>
  random.pick([{}, {}, { lateMs: 500 }, { losesAnswer: true }, { fail: { status: 503, message: 'busy' } }]);

// Two tills in their real windows answer a customer, and write to those who haven't
// come for long, by a campaign and one by one.
export async function messagesToCustomers(built: string, seed: number): Promise<Report> {
  const [cloud, printer] = await Promise.all([startCloud(), startPracticePrinter()]);
  setTheScene(cloud);
  cloud.restaurant.settings.winbackAutomation.dailyCap = MESSAGES_A_DAY;
  const begunAt = new Date().toISOString();
  addMessage(cloud, cloud.restaurant, REGULAR.phone, { origin: 'CUSTOMER', text: 'Siparişim nerede?' });
  const random = createRandom(seed);
  const staff = [new WindowStaff(built, cloud, printer), new WindowStaff(built, cloud, printer)];
  for (const call of TROUBLED) cloud.faults.set(call, badAnswer(random));

  // Shared by both clerks and handed to each winBack. Differences that begin with one of these
  // names are not held against the program at the end.
  const inHand = new Set<string>();
  const differences = () =>
    winbackDifferences(
      cloud,
      staff.flatMap(({ till }) => till.openedOutside()),
      begunAt,
    );
  let replies = 0;
  let kills = 0;
  let endsAt = 0;
  // Like winCustomersBack, it first brings the clerk to the right place and then answers with the
  // visit, which can be repeated there until the till is gone.
  async function answerCustomers(clerk: WindowStaff) {
    await clerk.open('WhatsApp');
    await clerk.work(() => openChat(clerk));
    return () => {
      // Counted before it is sent, so each reply has a text of its own even when the one before it
      // failed.
      replies += 1;
      return reply(clerk, `Yanıt ${replies}.`);
    };
  }
  async function winCustomersBack(clerk: WindowStaff) {
    await clerk.open('Ayarlar');
    await clerk.work(async () => {
      await clerk.press('Mesajlar Whatsapp Yönetimi');
      await clerk.page.getByRole('tab', { name: 'Geri Kazan' }).click();
      await clerk.page.getByRole('list', { name: 'Geri kazanılacak müşteriler' }).waitFor();
    });
    return () =>
      winBack(clerk, random.below, inHand, (name) => differences().some((found) => found.startsWith(name)));
  }
  async function work(clerk: WindowStaff) {
    while (performance.now() < endsAt) {
      await untilItDies(async () => {
        const visit = await (random.chance(50) ? answerCustomers(clerk) : winCustomersBack(clerk));
        // The clock starts only once the screen is ready, and runs beside the visits: the till
        // dies after 5 to 20 seconds, in the middle of whatever is being done.
        const killed = sleep(random.between(5000, 20_000)).then(() => clerk.kill());
        kills += 1;
        while (clerk.isOpen) await clerk.work(visit);
        // Without this wait the next round could open the till while its kill is still going on.
        await killed;
      });
    }
  }
  const [first] = staff as [WindowStaff, WindowStaff];
  await winCustomersBack(first);
  await runCampaign(first, () => winCustomersBack(first));
  await first.kill();
  // Set only now, so that the campaign takes nothing from the minute; until here it is 0, and work
  // would return at once.
  endsAt = performance.now() + EVENING_MS;
  await Promise.all(staff.map(work));
  // Has to come before the last look at the list and the final check, which would otherwise still
  // meet failing answers.
  cloud.faults.clear();
  for (const clerk of staff) await winCustomersBack(clerk);

  const settledMs = await untilAllHolds(async () =>
    brokenDeeds({
      deeds: staff.flatMap(({ deeds }) => deeds),
      happened: [...repliesIn(cloud), ...runsIn(cloud, begunAt)],
      due: [],
      papers: [],
      interrupted: [],
      differences: differences().filter((found) => ![...inHand].some((name) => found.startsWith(name))),
    }),
  );
  await Promise.all([...staff.map((clerk) => clerk.kill()), cloud.close(), printer.turnOff()]);
  const count = replies + staff.reduce((sum, { till }) => sum + till.openedOutside().length, 0);
  return { what: `${kills} crashes of two tills`, evenings: [{ count, settledMs }], counted: 'messages' };
}
