/*
 * Lists the outcome of a push, dish by dish, with the price, a coloured status and the reason if
 * there is one.
 */
import { formatMoney } from '@screens/base/format';
import { Chip } from '@screens/kit/chip';
import type { PlatformPricePushItem } from '@shared/records/integrations/platform-pricing';
import { useEffect, useRef } from 'react';
import { useTranslation } from 'react-i18next';

/**
 * The satisfies clause makes a status without a tone a type error, while as const keeps the exact
 * tone names.
 */
const TONE = {
  SENT: 'ok',
  QUEUED: 'warn',
  UNCHANGED: 'neutral',
  FAILED: 'err',
} as const satisfies Record<PlatformPricePushItem['status'], string>;

// What became of each price. It stands below a long table, so it comes into sight by itself.
export function PushResult({ items }: { items: readonly PlatformPricePushItem[] }) {
  const { t } = useTranslation();
  const list = useRef<HTMLUListElement>(null);
  // Depends on the array's identity, so a second push with the same outcome scrolls again. The
  // void keeps the effect from returning a value, which React would take for a cleanup.
  useEffect(() => void list.current?.scrollIntoView({ block: 'start' }), [items]);
  return (
    <ul ref={list} aria-label={t('integrations.pricing.push')}>
      {items.map(({ externalProductId, name, platformKurus, status, reason }) => (
        <li key={externalProductId} className="flex min-h-11 items-center gap-3 border-t">
          <span className="min-w-0 flex-1 truncate font-semibold">{name}</span>
          {reason && <span className="truncate text-sm text-dim">{reason}</span>}
          <span>{formatMoney(platformKurus)}</span>
          <Chip tone={TONE[status]}>{t(`integrations.pricing.status.${status}`)}</Chip>
        </li>
      ))}
    </ul>
  );
}
