import { runPollDelay } from '@core/winback/runs';
import { type CloudAnswer, isUnanswered, sendCloud } from '@screens/base/cloud-send';
import { readStoredJson } from '@screens/base/device-storage';
import { afterRecovery, writeLasting } from '@screens/base/lasting-storage';
import { type CustomerContactDto, customerContactDtoSchema } from '@shared/records/winback/customer-contacts';
import { type WinbackRow, winbackListSchema } from '@shared/records/winback/winback-lists';
import * as z from 'zod';

const STORAGE_KEY = 'dazazedere.winbackChats';
// No two clocks agree.
const SAME_CHAT_MS = 600_000;

const openedSchema = z.record(z.string(), z.number());

// When chats were opened of which the cloud may not know yet, by customer. Until it does, another till or the cloud itself
// would write to them again.
const readOpened = () => openedSchema.safeParse(readStoredJson(STORAGE_KEY)).data ?? {};

function change(opened: Record<string, number>) {
  const isEmpty = Object.keys(opened).length === 0;
  void writeLasting(STORAGE_KEY, isEmpty ? null : JSON.stringify(opened));
}

async function send(customerId: string): Promise<CloudAnswer<CustomerContactDto>> {
  const path = `/customers/${encodeURIComponent(customerId)}/contacts`;
  const answer = await sendCloud('POST', path, { kind: 'WINBACK_MESSAGE' }, customerContactDtoSchema);
  if (!isUnanswered(answer)) {
    const { [customerId]: _, ...others } = readOpened();
    change(others);
  }
  return answer;
}

const isNoted = (list: readonly WinbackRow[], customerId: string, openedAt: number) =>
  list.some(
    (row) => row.customerId === customerId && Date.parse(row.lastContactAt ?? '') > openedAt - SAME_CHAT_MS,
  );

// Up to the first that the cloud doesn't take. Answers whether all were taken.
async function sendTheRest(): Promise<boolean> {
  const path = '/customers/winback?days=14&includeOptedOut=true';
  const list = await sendCloud('GET', path, undefined, winbackListSchema);
  if (!list.ok) return false;
  change(Object.fromEntries(Object.entries(readOpened()).filter(([id, at]) => !isNoted(list.data, id, at))));
  for (const customerId of Object.keys(readOpened())) {
    if (isUnanswered(await send(customerId))) return false;
  }
  return true;
}

let timer: ReturnType<typeof setTimeout> | undefined;
let failures = 0;

function later() {
  clearTimeout(timer);
  if (Object.keys(readOpened()).length === 0) return;
  timer = setTimeout(async () => {
    failures = (await sendTheRest()) ? 0 : failures + 1;
    later();
  }, runPollDelay(failures));
}
afterRecovery([STORAGE_KEY], later);

// Tells the cloud that somebody writes to this customer now; without an answer it is told again later.
export async function noteChat(customerId: string): Promise<CloudAnswer<CustomerContactDto>> {
  change({ ...readOpened(), [customerId]: Date.now() });
  try {
    return await send(customerId);
  } finally {
    later();
  }
}
