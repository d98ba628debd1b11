import { type CloudAnswer, isUnanswered, sendCloud } from '@screens/base/cloud-send';
import { readStoredJson } from '@screens/base/device-storage';
import { afterRecovery, writeLasting } from '@screens/base/lasting-storage';
import { type CustomerContactDto, customerContactDtoSchema } from '@shared/records/winback/customer-contacts';
import { winbackListSchema } from '@shared/records/winback/winback-lists';
import * as z from 'zod';

const STORAGE_KEY = 'dazazedere.winbackChats';
const AGAIN_MS = 5000;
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

async function noteTheRest() {
  const path = '/customers/winback?days=14&includeOptedOut=true';
  const list = await sendCloud('GET', path, undefined, winbackListSchema);
  if (list.ok) {
    const isNoted = (customerId: string, openedAt: number) =>
      list.data.some(
        (row) =>
          row.customerId === customerId && Date.parse(row.lastContactAt ?? '') > openedAt - SAME_CHAT_MS,
      );
    change(Object.fromEntries(Object.entries(readOpened()).filter(([id, at]) => !isNoted(id, at))));
    for (const customerId of Object.keys(readOpened())) await send(customerId);
  }
  later();
}

let timer: ReturnType<typeof setTimeout> | undefined;

function later() {
  clearTimeout(timer);
  if (Object.keys(readOpened()).length > 0) timer = setTimeout(noteTheRest, AGAIN_MS);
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
