/*
 * Holds a restaurant's customer lists as last read from the cloud, reads the members of the
 * selected one, and sends the requests that create, rename, delete and refill lists. Those
 * requests pass through one promise chain, so each starts only after the one before it has ended.
 * A successful answer is written into the reads already held, found through the latest render,
 * because the render that started the request may be outdated by then. A refused one makes both
 * reads refresh before the next request may start.
 */
import { useCloudRead } from '@screens/base/cloud-read';
import { type CloudAnswer, sendCloud } from '@screens/base/cloud-send';
import { createsOneRow } from '@screens/base/creates-one-row';
import { orDoneAnyway } from '@screens/base/done-anyway';
import { useErrorText } from '@screens/base/error-text';
import { reconnected, useKeepReading } from '@screens/base/keep-reading';
import type { ShowToast } from '@screens/base/show-toast';
import { useSend } from '@screens/base/use-send';
import { useLatest } from '@screens/kit/use-latest';
import {
  CUSTOMER_LIST_BATCH_MAX,
  type CustomerList,
  type CustomerListDetail,
  customerListDetailSchema,
  customerListSchema,
  customerListsSchema,
} from '@shared/records/winback/customer-lists';
import { useEffect, useRef, useState } from 'react';
import * as z from 'zod';

const PATH = '/customers/lists';
/**
 * Encoding keeps an id with a slash or question mark in it from changing the path.
 */
const pathOf = (id: string) => `${PATH}/${encodeURIComponent(id)}`;

/**
 * Turkish order puts Ç right after C; comparing code units would put it after Z.
 */
const collator = new Intl.Collator('tr');
const byName = (a: CustomerList, b: CustomerList) => collator.compare(a.name, b.name);

// Ids in groups that the cloud takes at once.
function* batches(ids: readonly string[]) {
  // With a maximum of 3, seven ids come out as groups of 3, 3 and 1. No ids give no group, so
  // nothing is sent for them.
  for (let start = 0; start < ids.length; start += CUSTOMER_LIST_BATCH_MAX) {
    yield ids.slice(start, start + CUSTOMER_LIST_BATCH_MAX);
  }
}

// The restaurant's lists of customers, and the one that is open.
export function useCustomerLists(showToast: ShowToast) {
  const errorText = useErrorText();
  const { send, isBusy } = useSend((errorKey) => showToast(errorText(errorKey), 'err'));
  // The function is handed over uncalled, as the state's initializer, so its result outlives the
  // render. create and dropName must work on the same one, or settle would know nothing of the
  // creation.
  const [createOne] = useState(createsOneRow<CustomerList>);
  const lists = useCloudRead(PATH, customerListsSchema);
  // Null: nobody has chosen yet. The open list stays the chosen one also when it is gone: none opens in its place.
  const [chosenId, setChosenId] = useState<string | null>(null);
  const first = lists.data?.[0];
  // Setting state while rendering makes React render again at once. It can't loop, as chosenId is
  // no longer null then; with no lists it stays null and the first list to arrive is chosen.
  if (chosenId === null && first) setChosenId(first.id);
  // A chosen id that is no longer among the lists becomes null, so the path of a deleted list
  // isn't asked for.
  const selectedId = lists.data?.find(({ id }) => id === chosenId)?.id ?? null;
  const open = useCloudRead(selectedId && pathOf(selectedId), customerListDetailSchema);
  const latest = useLatest({ lists, open });

  // Only what couldn't be read.
  const reread = () => Promise.all([lists, open].map((read) => read.errorKey && read.refresh()));
  useKeepReading(reread, { pushes: [reconnected] });

  // Another till may have deleted what can't be opened.
  const { refresh: rereadLists } = lists;
  useEffect(() => {
    // If the list turns out to be gone, the fresh lists lack its id and selectedId falls to null.
    if (open.errorKey) rereadLists();
  }, [open.errorKey, rereadLists]);

  // One change after the other. After one that failed the lists tell what happened.
  const underWay = useRef<Promise<unknown>>(Promise.resolve());
  // The key decides what isBusy reports: create and rename use keys of their own, so
  // isBusy('lists') stays silent about them.
  const change = <Data>(work: () => Promise<CloudAnswer<Data>>, key = 'lists') =>
    send(key, () => {
      const answer = underWay.current.then(work).then(async (answer) => {
        // Refreshing inside the chain makes the next change wait for it as well.
        if (!answer.ok) await Promise.all([lists.refresh(), open.refresh()]);
        return answer;
      });
      // Only the chain swallows a rejection, so that later work still runs; the caller gets the
      // promise that can reject.
      underWay.current = answer.catch(() => {});
      return answer;
    });

  // An answer changes the list that it belongs to, and the open one only if that is it.
  function take(changed: CustomerList | CustomerListDetail) {
    const { lists, open } = latest.current;
    const { id, name, memberCount, updatedAt } = changed;
    // A detail also carries members, which don't belong in the rows.
    const row = { id, name, memberCount, updatedAt };
    lists.replace((lists.data ?? []).map((list) => (list.id === id ? row : list)));
    // The answer to a rename has no members, so the spread keeps those on screen; an answer with
    // members replaces them.
    if (open.data?.id === id) open.replace({ ...open.data, ...changed });
  }

  async function create(name: string) {
    // Noted before the request: a list with this name whose id isn't here was made since, even if
    // the answer got lost.
    const known = new Set(lists.data?.map(({ id }) => id));
    const created = await change(
      () =>
        createOne({
          make: () => sendCloud('POST', PATH, { name }, customerListSchema),
          async find() {
            const now = await sendCloud('GET', PATH, undefined, customerListsSchema);
            const isNew = (list: CustomerList) => list.name === name && !known.has(list.id);
            return now.ok ? { ok: true, data: now.data.find(isNew) } : now;
          },
          change: ({ id }) => sendCloud('PATCH', pathOf(id), { name }, customerListSchema),
        }),
      'create',
    );
    if (!created) return false;
    const made = created.data;
    // A refresh may already have brought the new list in; without the filter it would stand there
    // twice.
    const others = (latest.current.lists.data ?? []).filter(({ id }) => id !== made.id);
    lists.replace([...others, made].sort(byName));
    setChosenId(made.id);
    return true;
  }

  // Staff have left the name: what a lost answer has made stands among the lists, and the next one is another.
  async function dropName() {
    // A creation still on its way must end first, or there would be no outcome to settle.
    await underWay.current;
    if (await createOne.settle()) await lists.refresh();
  }

  async function rename(id: string, name: string) {
    const renamed = await change(async () => {
      const answer = await sendCloud('PATCH', pathOf(id), { name }, customerListSchema);
      // The test looks at the name the list has now, which also fits when the rename was carried
      // out but its answer was lost.
      return orDoneAnyway(answer, pathOf(id), customerListDetailSchema, (now) => now.name === name);
    }, `rename ${id}`);
    if (renamed) take(renamed.data);
    return renamed !== null;
  }

  async function remove(id: string) {
    const removed = await change(async () => {
      const answer = await sendCloud('DELETE', pathOf(id), undefined, z.unknown());
      return orDoneAnyway(answer, PATH, customerListsSchema, (now) => now.every((list) => list.id !== id));
    });
    if (removed) lists.replace((latest.current.lists.data ?? []).filter((list) => list.id !== id));
  }

  async function changeMembers(id: string, body: { add: string[]; remove: string[] }) {
    const changed = await change(async () => {
      const answer = await sendCloud('POST', `${pathOf(id)}/members`, body, customerListDetailSchema);
      // Adding a and removing b counts as done if the members are a and c, but not if b is still
      // among them.
      return orDoneAnyway(answer, pathOf(id), customerListDetailSchema, ({ members }) => {
        const ids = new Set(members.map(({ customerId }) => customerId));
        return body.add.every((each) => ids.has(each)) && !body.remove.some((each) => ids.has(each));
      });
    });
    if (changed) take(changed.data);
    return changed !== null;
  }

  // Up to the first refusal.
  async function addMembers(id: string, customerIds: readonly string[]) {
    // Groups that went through before a refusal stay in the list; false doesn't mean that nobody
    // was added.
    for (const add of batches(customerIds)) {
      const added = await changeMembers(id, { add, remove: [] });
      if (!added) return false;
    }
    return true;
  }

  const removeMember = (id: string, customerId: string) =>
    changeMembers(id, { add: [], remove: [customerId] });

  // As the cloud knows them now. Null: it can't tell.
  async function readMembers(id: string) {
    // Going through change puts the read behind the writes already waiting, so it sees their
    // result.
    const read = await change(() => sendCloud('GET', pathOf(id), undefined, customerListDetailSchema));
    return read?.data.members ?? null;
  }

  // The member has just been written to.
  function noteContact(customerId: string, lastContactAt: string) {
    // Changes only what is held here and sends nothing. A customer who isn't in the open list
    // leaves the members as they were.
    const { open } = latest.current;
    if (!open.data) return;
    const members = open.data.members.map((member) =>
      member.customerId === customerId ? { ...member, lastContactAt } : member,
    );
    open.replace({ ...open.data, members });
  }

  return {
    lists: lists.data,
    listsError: lists.errorKey,
    selectedId,
    select: setChosenId,
    open: open.data,
    openError: open.errorKey,
    reread,
    isBusy: isBusy('lists'),
    change,
    create,
    dropName,
    rename,
    remove,
    addMembers,
    removeMember,
    readMembers,
    noteContact,
  };
}

export type CustomerLists = ReturnType<typeof useCustomerLists>;
