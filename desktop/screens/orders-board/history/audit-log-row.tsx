/*
 * Draws one entry of the audit log as a row: time, order, what happened, who did it and, where
 * there is one, the way to the order's history. An entry without a daily number is shown as not
 * sent, and the channel stands in for a missing table name.
 */
import { describeHistoryEvent, isRemovalEvent } from '@core/orders/history-sentences';
import { formatDayTime, formatMoney } from '@screens/base/format';
import { Chip } from '@screens/kit/chip';
import { classes } from '@screens/kit/classes';
import { IconButton } from '@screens/kit/icon-button';
import { Row } from '@screens/kit/rows';
import type { AuditLogEntryDto } from '@shared/domain/orders/order-history';
import { History } from 'lucide-react';
import { memo } from 'react';
import { useTranslation } from 'react-i18next';

type AuditLogRowProps = { entry: AuditLogEntryDto; onOpen: (entry: AuditLogEntryDto) => void };

/**
 * The memo helps only while entry and onOpen stay the same objects. AuditLog passes its state
 * setter, which React keeps stable; an inline function there would draw all rows again.
 */
export const AuditLogRow = memo(function AuditLogRow({ entry, onOpen }: AuditLogRowProps) {
  const { t, i18n } = useTranslation();
  const { at, orderId, dailyNumber, tableName, channel, actorName, actorKind } = entry;
  // The sentence is cut to two lines only in rows with a history button. Without that button
  // nothing else in the list would open the rest, so it is shown in full.
  const what = describeHistoryEvent(t, entry, formatMoney);
  // The history's title names the order by its number.
  const hasHistory = orderId !== null && dailyNumber !== null;
  return (
    <Row>
      <time dateTime={at} className="text-sm">
        {formatDayTime(at, i18n.language)}
      </time>
      <div>
        <p className="truncate text-lg font-semibold">
          {dailyNumber === null ? t('audit.notSent') : `#${dailyNumber}`}
        </p>
        <p className="truncate text-sm text-dim">{tableName ?? t(`channel.${channel}`)}</p>
      </div>
      {/* The history has the whole of it. */}
      <p title={what} className={classes(hasHistory && 'line-clamp-2', isRemovalEvent(entry) && 'text-err')}>
        {what}
      </p>
      <Chip title={actorName ?? undefined} className="max-w-full">
        <span className="truncate">{actorName ?? t(`audit.actor.${actorKind}`)}</span>
      </Chip>
      {hasHistory && (
        <IconButton label={t('audit.history')} className="ml-auto" onClick={() => onOpen(entry)}>
          <History />
        </IconButton>
      )}
    </Row>
  );
});
