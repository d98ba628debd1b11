/*
 * Lists logged calls one page at a time, each with a way to take an order from its caller. The
 * search runs over the calls first, PagedTable then cuts out the page, and only the rows on it are
 * matched with a customer. That match is known, pending or unknown, and it decides the name, the
 * button and the prefilled order of the row.
 */
import { type CallCustomer, callRowCustomer } from '@core/customers/call-customers';
import { callResultText, callTone } from '@core/customers/call-result';
import { findCalls } from '@core/customers/customer-search';
import type { CloudRead } from '@screens/base/cloud-read';
import { formatDateTime } from '@screens/base/format';
import type { OrderPrefill } from '@screens/base/views/order-prefill';
import { Button } from '@screens/kit/button';
import { IconButton } from '@screens/kit/icon-button';
import { InfoMark } from '@screens/kit/info-mark';
import type { CallLogRow } from '@shared/domain/calls/calls';
import type { CustomerDto } from '@shared/domain/customers/customer';
import { Eye, PhoneIncoming, PhoneMissed, UserPlus } from 'lucide-react';
import { useMemo } from 'react';
import { useTranslation } from 'react-i18next';
import { prefillFor } from './order-prefill';
import { PagedTable } from './paged-table';
import { RingChip } from './ring-chip';

type Actions = {
  onOpen: (customer: CustomerDto) => void;
  onAddContact: (phone: string) => void;
  onTakeOrder: (prefill: OrderPrefill) => void;
};

type CallTableProps = Actions & {
  label: string;
  calls: CloudRead<readonly CallLogRow[]>;
  customersById: ReadonlyMap<string, CustomerDto>;
  query: string;
  page: number;
  onPage: (page: number) => void;
};

export function CallTable({
  label,
  calls: { data, errorKey },
  customersById,
  query,
  page,
  onPage,
  ...actions
}: CallTableProps) {
  const { t } = useTranslation();
  // Null while the calls are unread, which PagedTable shows as loading or as an error. An empty
  // array is truthy, so it still goes through the search.
  const found = useMemo(() => data && findCalls(data, query), [data, query]);
  return (
    <PagedTable
      label={label}
      rows={found}
      errorKey={errorKey}
      empty={t('customers.noCallsRange')}
      page={page}
      onPage={onPage}
      columns={7}
      head={
        <>
          <th>{t('customers.cols.name')}</th>
          <th className="w-33 xl:w-44">{t('customers.cols.phone')}</th>
          <th className="w-12 xl:w-20">{t('customers.cols.info')}</th>
          <th className="w-53 xl:w-68">{t('customers.cols.callStatus')}</th>
          <th className="w-18 xl:w-28">
            {t('customers.cols.ring')}
            <InfoMark text={t('customers.ring.hint')} />
          </th>
          <th className="w-38 xl:w-48">{t('customers.cols.callTime')}</th>
          <th className="w-28 xl:w-36">{t('customers.takeOrder')}</th>
        </>
      }
    >
      {(call) => (
        <CallRow key={call.id} call={call} caller={callRowCustomer(call, customersById)} {...actions} />
      )}
    </PagedTable>
  );
}

type CallRowProps = Actions & { call: CallLogRow; caller: CallCustomer<CustomerDto> };

function CallRow({ call, caller, onTakeOrder, ...actions }: CallRowProps) {
  const { t } = useTranslation();
  const { id, phone, calledAt } = call;
  const name = nameOf(caller);

  // A known caller brings the stored customer with id and addresses. Otherwise name and phone
  // travel inline: for an unknown caller name is null, so call c1 gives { inlineCustomer: { name:
  // '', phone }, callLogId: 'c1' }. Both branches carry the call's id, which ties the order to the
  // call it answers.
  const takeOrder = () =>
    onTakeOrder(
      caller.kind === 'known'
        ? prefillFor(caller.customer, id)
        : { inlineCustomer: { name: name ?? '', phone }, callLogId: id },
    );

  return (
    <tr>
      <td className="truncate text-lg">
        {caller.kind === 'unknown' ? (
          <i className="text-base text-dim">{t('customers.unknown')}</i>
        ) : (
          <b className="font-semibold">{name}</b>
        )}
      </td>
      <td className="truncate">{phone}</td>
      <td>
        <CallerButton caller={caller} phone={phone} {...actions} />
      </td>
      <td>
        <CallResult call={call} />
      </td>
      <td>
        <RingChip {...call} />
      </td>
      <td className="text-xs whitespace-nowrap text-dim xl:text-sm">
        {formatDateTime(calledAt, { second: '2-digit' })}
      </td>
      <td>
        <Button variant="outline" size="xs" className="w-full" onClick={takeOrder}>
          {t('customers.takeOrder')}
        </Button>
      </td>
    </tr>
  );
}

/**
 * A pending caller has no customer record here, so the name comes from the caller itself. An
 * unknown caller gets null, and its cell shows a translated word instead.
 */
function nameOf(caller: CallCustomer<CustomerDto>): string | null {
  if (caller.kind === 'known') return caller.customer.name;
  return caller.kind === 'pending' ? caller.name : null;
}

type CallerButtonProps = Omit<Actions, 'onTakeOrder'> & Pick<CallRowProps, 'caller'> & { phone: string };

function CallerButton({ caller, phone, onOpen, onAddContact }: CallerButtonProps) {
  const { t } = useTranslation();
  const look = { size: 'icon-xs', className: '-ml-2' } as const;
  if (caller.kind === 'unknown') {
    return (
      <IconButton label={t('customers.addContact')} onClick={() => onAddContact(phone)} {...look}>
        <UserPlus />
      </IconButton>
    );
  }
  // Known and pending callers share this button, disabled while pending because there is no record
  // to open. The kind check in onClick also narrows the type, without which caller.customer would
  // not compile.
  return (
    <IconButton
      label={t('customers.cols.info')}
      disabled={caller.kind === 'pending'}
      onClick={() => caller.kind === 'known' && onOpen(caller.customer)}
      {...look}
    >
      <Eye />
    </IconButton>
  );
}

/**
 * Whole class names, since Tailwind finds classes by scanning the source text and would miss names
 * put together at run time. The keys have to cover what callTone returns.
 */
const TONES = { warn: 'text-warn', ok: 'text-ok', neutral: 'text-dim' };

// The icon carries the tone, the words stay in ink.
function CallResult({ call }: { call: CallLogRow }) {
  const { t } = useTranslation();
  // Only MISSED gets the missed icon; every other outcome shows as an incoming call.
  const Icon = call.outcome === 'MISSED' ? PhoneMissed : PhoneIncoming;
  return (
    <span className="flex items-center gap-2 whitespace-nowrap">
      <Icon aria-hidden className={`size-4.5 ${TONES[callTone(call)]}`} />
      {callResultText(call, t)}
    </span>
  );
}
