/*
 * Lists guests' requests above the tables and leads to the answer for each. An order opens
 * ReviewRequest, where it is confirmed or rejected; other kinds are acknowledged straight from the
 * row. useRequestDesk holds which request is under review and which are busy, while the strip
 * passes the taps on to it. Rows keep the order of the `requests` array, as nothing is sorted
 * here.
 */
import { formatClock, formatMoney } from '@screens/base/format';
import { Button } from '@screens/kit/button';
import { Chip } from '@screens/kit/chip';
import type { TableRequestDto } from '@shared/records/table-qr/table-requests';
import { useTranslation } from 'react-i18next';
import { ReviewRequest } from './review-request';
import { type RequestDesk, useRequestDesk } from './use-request-desk';

/**
 * The RequestDesk part is not used here but handed whole to useRequestDesk.
 */
type RequestsStripProps = RequestDesk & { requests: readonly TableRequestDto[] };

// What guests ask for by the QR code of their table, the longest waiting first.
export function RequestsStrip({ requests, ...desk }: RequestsStripProps) {
  const { t } = useTranslation();
  // Has to stand above the early return, because React needs the same hooks to run on every
  // render, with or without requests.
  const { reviewed, isBusy, review, acknowledge, decide } = useRequestDesk(requests, desk);
  if (requests.length === 0) return null;
  return (
    <section
      aria-label={t('tableQr.stripTitle')}
      className="shrink-0 overflow-clip rounded-card border bg-panel shadow-card"
    >
      {/* Side by side where there is room, so that they push the tables down as little as possible. */}
      <ul className="grid grid-cols-[repeat(auto-fit,minmax(460px,1fr))] border-l-4 border-l-accent bg-accent-wash">
        {requests.map((request) => (
          <RequestRow
            key={request.id}
            request={request}
            isBusy={isBusy(request.id)}
            onAnswer={() => (request.kind === 'ORDER' ? review(request.id) : acknowledge(request))}
          />
        ))}
      </ul>
      {reviewed && (
        <ReviewRequest
          request={reviewed}
          isDeciding={isBusy(reviewed.id)}
          onDecide={(decision) => decide(reviewed, decision)}
          onClose={() => review(null)}
        />
      )}
    </section>
  );
}

type RequestRowProps = { request: TableRequestDto; isBusy: boolean; onAnswer: () => void };

/**
 * isBusy is asked per request id, so answering one row leaves the buttons of the others usable.
 */
function RequestRow({ request, isBusy, onAnswer }: RequestRowProps) {
  const { t, i18n } = useTranslation();
  const { tableName, kind, createdAt, totalKurus } = request;
  // Decides the chip's tone, the amount and the button. For other kinds the amount's cell stays in
  // place but empty, since React renders false as nothing; without the cell the button would slip
  // into the wrong grid column.
  const isOrder = kind === 'ORDER';
  return (
    <li className="-mr-px -mb-px grid min-h-12 grid-cols-[minmax(0,1fr)_100px_60px_78px_76px] items-center gap-2 border-r border-b pr-2 pl-3">
      <span className="line-clamp-2 text-lg leading-5 font-semibold wrap-anywhere">{tableName}</span>
      <Chip tone={isOrder ? 'warn' : undefined}>{t(`tableQr.kind.${kind}`)}</Chip>
      <span className="text-sm text-dim">{formatClock(createdAt, i18n.language)}</span>
      <span className="text-right font-semibold">{isOrder && formatMoney(totalKurus)}</span>
      <Button size="xs" variant={isOrder ? 'default' : 'outline'} disabled={isBusy} onClick={onAnswer}>
        {isOrder ? t('tableQr.review') : t('tableQr.ack')}
      </Button>
    </li>
  );
}
