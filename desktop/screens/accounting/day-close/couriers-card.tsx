/*
 * Shows for each courier what the day's sales expect in cash and by card, what has been handed
 * over or typed in, and the difference. The card holds no state: expected amounts come from the
 * day, counted amounts and differences from figures, and the typed terminal totals from cards,
 * matched by courier id. Changes leave through two callbacks, one for a terminal total and one
 * that asks to open the handover of a courier. The amounts are in kuruş.
 */
import type { DayFigures } from '@core/accounting/day-count';
import { firstLetter } from '@core/name-initials';
import { formatMoney } from '@screens/base/format';
import { Button } from '@screens/kit/button';
import { Card } from '@screens/kit/card';
import { OptionalMoneyInput } from '@screens/kit/money-input';
import type {
  DayCloseCourierInput,
  DayCloseDto,
  DayCloseExpected,
} from '@shared/records/accounting/day-close';
import { Plus } from 'lucide-react';
import { useTranslation } from 'react-i18next';
import { Mark } from '../mark';
import { DayTable, StepHead } from './day-table';
import { Difference } from './difference';

type CouriersCardProps = {
  day: DayCloseDto;
  /**
   * Worked out by the caller from the day and the counts. The differences are taken from here and
   * not calculated again, apart from adding up the two of one courier.
   */
  figures: DayFigures;
  /**
   * The typed total of each courier's card terminal. A missing entry and a null amount look the
   * same on screen: an empty field, which is not the same as a typed zero.
   */
  cards: readonly DayCloseCourierInput[];
  /**
   * Null when the field has been emptied.
   */
  onCard: (courierId: string, cardKurus: number | null) => void;
  onOpenHandover: (courierId: string) => void;
};

// The cash that couriers bring to the till during the day, and in the evening the total of their card terminals.
export function CouriersCard({ day, figures, cards, onCard, onOpenHandover }: CouriersCardProps) {
  const { t } = useTranslation();
  // These decide who gets rows. Handovers and typed totals are only looked up for them, so an
  // entry with another courier id shows nowhere in this card.
  const { couriers } = day.expected;
  return (
    <Card className="gap-0 py-0">
      <div className="p-3 pb-1 xl:px-4">
        <StepHead title={t('dayClose.couriers')} hint={t('dayClose.couriersHint')}>
          <span className="text-sm">
            <Difference kurus={figures.differences.couriersKurus} />
          </span>
        </StepHead>
        {couriers.length === 0 && <p className="pt-2 pb-2 text-sm text-dim">{t('dayClose.noCouriers')}</p>}
      </div>
      {couriers.length > 0 && (
        <DayTable>
          {couriers.map((courier) => (
            <CourierRows
              key={courier.courierId}
              courier={courier}
              figures={figures}
              handovers={day.handovers.filter(({ courierId }) => courierId === courier.courierId).length}
              cardKurus={cards.find(({ courierId }) => courierId === courier.courierId)?.cardKurus ?? null}
              onCard={onCard}
              onOpenHandover={onOpenHandover}
            />
          ))}
        </DayTable>
      )}
    </Card>
  );
}

type CourierRowsProps = Pick<CouriersCardProps, 'figures' | 'onCard' | 'onOpenHandover'> & {
  courier: DayCloseExpected['couriers'][number];
  /**
   * How many handovers there were, not their sum. The sum is the counted amount of the cash line
   * in figures.
   */
  handovers: number;
  cardKurus: number | null;
};

/**
 * The filled part of the bar, at most 1. With 30,000 expected, 20,000 handed over fills two thirds
 * and 35,000 fills it just to the end. Where no cash is expected, the early return avoids a
 * division by zero: the bar is full if anything was handed over and empty if not.
 */
function handedShare(cashKurus: number, handedKurus: number): number {
  if (cashKurus <= 0) return handedKurus > 0 ? 1 : 0;
  return Math.min(1, handedKurus / cashKurus);
}

// A hairline parts couriers, not their lines.
function CourierRows({ courier, figures, handovers, cardKurus, ...on }: CourierRowsProps) {
  const { t } = useTranslation();
  const { courierId, name } = courier;
  // Relies on figures having a cash and a card line for each expected courier. Without one the
  // result is undefined, and reading its amounts would throw during rendering.
  const lineOf = (kind: 'cash' | 'card') =>
    figures.lines.find((line) => line.courierId === courierId && line.kind === kind)!;
  const [cash, card] = [lineOf('cash'), lineOf('card')];
  // Null means that nothing is counted yet. The bar and the button show that as zero, while the
  // difference beside them comes from figures.
  const handedKurus = cash.countedKurus ?? 0;
  // What the courier sold, in cash and by card together, whether or not it was handed over: 30,000
  // and 12,000 show as ₺420,00.
  const revenue = t('dayClose.courierRevenue', {
    amount: formatMoney(courier.cashKurus + courier.cardKurus),
  });
  // Each courier is a table body of its own, which keeps the three rows together; the second and
  // third drop their top border. The first row adds both differences, so 5,000 too little in cash
  // and 5,000 too much by card show as none there, while the rows below still show each.
  return (
    <tbody>
      <tr className="[&_td]:h-12">
        <td colSpan={4}>
          <span className="flex items-center gap-3">
            <Mark>{firstLetter(name)}</Mark>
            <b className="truncate text-lg font-semibold">{name}</b>
            <span className="mr-auto whitespace-nowrap text-dim">
              {t('dayClose.orders', { count: courier.orderCount })} · {revenue}
            </span>
            <Difference kurus={cash.differenceKurus + card.differenceKurus} />
          </span>
        </td>
      </tr>
      <tr className="[&_td]:h-11 [&_td]:border-t-0">
        <td>
          <span className="flex flex-wrap items-center gap-x-3 gap-y-1 pl-11">
            {t('dayClose.courierCash')}
            <span className="h-1.5 w-24 overflow-clip rounded-full bg-wash-strong">
              <span
                className="block h-full bg-ok-fill"
                style={{ width: `${handedShare(courier.cashKurus, handedKurus) * 100}%` }}
              />
            </span>
          </span>
        </td>
        <td className="text-lg font-semibold">{formatMoney(courier.cashKurus)}</td>
        <td>
          <Button
            variant="outline"
            size="sm"
            aria-label={t('dayClose.handoverOpen', { name })}
            onClick={() => on.onOpenHandover(courierId)}
            className="w-full justify-end px-2.5 text-base"
          >
            {handovers > 0 && (
              <span className="mr-auto text-xs font-normal text-dim max-xl:hidden">
                {t('dayClose.handoverCount', { count: handovers })}
              </span>
            )}
            {formatMoney(handedKurus)}
            <Plus className="-mr-0.5 size-4.5 text-accent" />
          </Button>
        </td>
        <td>
          <Difference kurus={cash.differenceKurus} />
        </td>
      </tr>
      <tr className="[&_td]:h-12 [&_td]:border-t-0 [&_td]:pb-1">
        <td>
          <span className="pl-11">{t('dayClose.courierCard')}</span>
        </td>
        <td className="text-lg font-semibold">{formatMoney(courier.cardKurus)}</td>
        <td>
          <OptionalMoneyInput
            size="sm"
            aria-label={`${name} · ${t('dayClose.courierCard')}`}
            valueKurus={cardKurus}
            onChangeKurus={(kurus) => on.onCard(courierId, kurus)}
          />
        </td>
        <td>
          <Difference kurus={card.differenceKurus} />
        </td>
      </tr>
    </tbody>
  );
}
