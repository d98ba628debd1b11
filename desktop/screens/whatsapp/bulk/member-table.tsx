/*
 * Shows the open customer list with its members and holds the questions about it: rename, delete
 * and add customers. `MemberTable` decides between the list, an error and a line of status text,
 * and `Members` draws the list and keeps track of which question is open. All changes go through
 * the `lists` object, which also supplies the list shown, so nothing here alters members by
 * itself.
 */
import { useErrorText } from '@screens/base/error-text';
import { displayPhone, formatDate, formatMoney } from '@screens/base/format';
import { Button } from '@screens/kit/button';
import { Card, CardTitle } from '@screens/kit/card';
import { classes } from '@screens/kit/classes';
import { ConfirmModal } from '@screens/kit/confirm-modal';
import { ErrorBox } from '@screens/kit/error-box';
import { IconButton } from '@screens/kit/icon-button';
import { Table } from '@screens/kit/table';
import type { CustomerListDetail, CustomerListMember } from '@shared/records/winback/customer-lists';
import { Pencil, Trash2, UserPlus, X } from 'lucide-react';
import { useMemo, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { CustomerPickerModal } from './customer-picker-modal';
import { NameInput } from './name-input';
import type { CustomerLists } from './use-customer-lists';

/**
 * Of the three blocks at most one is drawn. An open list wins over `openError`, so a failed later
 * read doesn't take the members off the screen.
 */
export function MemberTable({ lists, readOnly }: { lists: CustomerLists; readOnly: boolean }) {
  const { t } = useTranslation();
  const errorText = useErrorText();
  const { open, openError } = lists;
  // With no lists read and an error at hand the card stays empty, since `ListRail` shows that
  // error together with its refresh button. An error while lists are there doesn't count as
  // unread.
  const isUnread = !lists.lists && lists.listsError !== null;
  // Once the open list is deleted, here or on another till, none is open until staff choose one.
  const isGone = lists.lists && lists.lists.length > 0 && lists.selectedId === null;
  return (
    <Card className="min-h-0 gap-0 overflow-y-auto py-0">
      {open && <Members key={open.id} list={open} lists={lists} readOnly={readOnly} />}
      {!open && openError && (
        <div className="p-3">
          <ErrorBox>{errorText(openError)}</ErrorBox>
        </div>
      )}
      {!open && !openError && !isUnread && (
        <p role="status" className="px-3 py-10 text-center text-dim">
          {isGone && t('customers.list_not_found')}
          {!isGone && t(lists.lists?.length === 0 ? 'whatsapp.admin.bulk.lists.pick' : 'common.loading')}
        </p>
      )}
    </Card>
  );
}

/**
 * `list` is `lists.open` after the null check, so the code below needn't ask again whether one is
 * open.
 */
type MembersProps = { list: CustomerListDetail; lists: CustomerLists; readOnly: boolean };

// A question that is open here belongs to this list: another one brings its own.
function Members({ list, lists, readOnly }: MembersProps) {
  const { t } = useTranslation();
  // One value for all three, so two questions can't be open at once: asking another replaces the
  // first.
  const [asked, setAsked] = useState<'name' | 'delete' | 'picker' | null>(null);
  // Kept until the members change. The picker works out who can be ticked from this set and would
  // do so on each render if the set were new each time.
  const memberIds = useMemo(() => new Set(list.members.map(({ customerId }) => customerId)), [list.members]);
  const close = () => setAsked(null);

  return (
    <>
      <header className="flex min-h-13 shrink-0 flex-wrap items-center gap-2 px-3 py-1.5">
        {asked === 'name' ? (
          <NameInput
            label={t('whatsapp.admin.bulk.lists.rename')}
            value={list.name}
            savesOnLeave
            onName={(name) => lists.rename(list.id, name)}
            onClose={close}
          />
        ) : (
          <CardTitle className="truncate">{list.name}</CardTitle>
        )}
        <span className="text-sm text-dim">
          {t('whatsapp.admin.bulk.members.count', { count: list.members.length })}
        </span>
        {!readOnly && (
          <span className="ml-auto flex gap-1">
            <IconButton label={t('whatsapp.admin.bulk.lists.rename')} onClick={() => setAsked('name')}>
              <Pencil />
            </IconButton>
            <IconButton label={t('whatsapp.admin.bulk.lists.delete')} onClick={() => setAsked('delete')}>
              <Trash2 />
            </IconButton>
            <Button size="sm" variant="outline" onClick={() => setAsked('picker')}>
              <UserPlus />
              {t('whatsapp.admin.bulk.members.add')}
            </Button>
          </span>
        )}
      </header>
      {list.members.length === 0 ? (
        <p className="border-t py-10 text-center text-dim">{t('whatsapp.admin.bulk.members.empty')}</p>
      ) : (
        <Table className="[&_td]:h-12">
          <thead>
            <tr className="text-left">
              <th>{t('whatsapp.admin.bulk.members.col.customer')}</th>
              <th>{t('whatsapp.admin.bulk.members.col.lastOrder')}</th>
              <th className="text-right max-xl:hidden">{t('whatsapp.admin.bulk.members.col.orders')}</th>
              <th className="text-right max-xl:hidden">{t('whatsapp.admin.bulk.members.col.spend')}</th>
              <th>{t('whatsapp.admin.bulk.members.col.lastContact')}</th>
              <th />
            </tr>
          </thead>
          <tbody>
            {list.members.map((member) => (
              <MemberRow
                key={member.customerId}
                member={member}
                isBusy={lists.isBusy}
                onRemove={readOnly ? null : () => lists.removeMember(list.id, member.customerId)}
              />
            ))}
          </tbody>
        </Table>
      )}
      {asked === 'delete' && (
        <ConfirmModal
          title={t('common.confirm')}
          message={t('whatsapp.admin.bulk.lists.deleteConfirm', { name: list.name })}
          confirmLabel={t('common.confirm')}
          danger
          pending={lists.isBusy}
          onClose={close}
          onConfirm={async () => {
            // The answer isn't looked at: the question closes after a refused delete as well.
            // Until then `lists.isBusy` keeps it pending.
            await lists.remove(list.id);
            // Looks at the question open by now, not the one from the time of the click. If staff
            // opened the picker during the wait, a plain null would close it under their hands.
            setAsked((current) => (current === 'delete' ? null : current));
          }}
        />
      )}
      {asked === 'picker' && (
        <CustomerPickerModal
          memberIds={memberIds}
          isBusy={lists.isBusy}
          onClose={close}
          onAdd={(customerIds) => lists.addMembers(list.id, customerIds)}
        />
      )}
    </>
  );
}

/**
 * A null `onRemove` leaves the button out, which is how read-only staff see the row. `isBusy` is
 * shared by all rows, so while one removal runs no other can be started.
 */
type MemberRowProps = { member: CustomerListMember; isBusy: boolean; onRemove: (() => void) | null };

/**
 * Members who opted out stay in the table, dimmed and with a note beside the phone. A blank name
 * gives way to the phone, as in the picker.
 */
function MemberRow({ member, isBusy, onRemove }: MemberRowProps) {
  const { t } = useTranslation();
  const phone = displayPhone(member.phone);
  // `daysSince` is compared with null because 0 is a real value: a customer who ordered today must
  // not read as one without orders. A missing `lastContactAt` becomes a dash.
  const { daysSince, lastContactAt, optedOut } = member;
  return (
    <tr className={classes(optedOut && 'text-dim')}>
      <td className="w-full max-w-0">
        <strong className="block truncate text-base font-semibold">{member.name.trim() || phone}</strong>
        <span className="text-xs text-dim">
          {phone}
          {optedOut && ` · ${t('whatsapp.admin.bulk.members.optedOut')}`}
        </span>
      </td>
      <td className="whitespace-nowrap">
        {daysSince === null
          ? t('whatsapp.admin.bulk.members.noOrders')
          : t('whatsapp.admin.bulk.members.daysAgo', { count: daysSince })}
      </td>
      <td className="text-right max-xl:hidden">{member.orderCount}</td>
      <td className="text-right max-xl:hidden">{formatMoney(member.totalSpentKurus)}</td>
      <td>{lastContactAt ? formatDate(lastContactAt, 'tr') : '—'}</td>
      <td>
        {onRemove && (
          <IconButton
            label={t('whatsapp.admin.bulk.members.remove')}
            size="icon-xs"
            disabled={isBusy}
            onClick={onRemove}
          >
            <X />
          </IconButton>
        )}
      </td>
    </tr>
  );
}
