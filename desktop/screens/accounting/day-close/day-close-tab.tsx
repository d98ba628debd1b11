/*
 * Shows one business day's till and lets staff count, save and correct it. useDayClose supplies
 * the chosen date, the day's record, what has been typed so far and the functions that write. On
 * each render the record and the typed part are combined into a count, and the figures are worked
 * out from that count, so the cards below get finished values and keep none of these sums
 * themselves. Edits travel back as changes to the typed count, and submitting the form saves it.
 * Dialogs for a courier's cash, a doubled handover and a late count lie on top of the day.
 */
import { cashLeftWith, dayCount, dayFigures, type TypedCount } from '@core/accounting/day-count';
import { periodLabel } from '@core/reports/period-titles';
import { useErrorText } from '@screens/base/error-text';
import { formatMoney } from '@screens/base/format';
import { BarRefreshButton } from '@screens/kit/bar-refresh-button';
import { Button } from '@screens/kit/button';
import { CancelButton } from '@screens/kit/cancel-button';
import { ConfirmModal } from '@screens/kit/confirm-modal';
import { ErrorBox } from '@screens/kit/error-box';
import { Form } from '@screens/kit/form';
import { ActionRow, Modal } from '@screens/kit/modal';
import { PeriodPicker } from '@screens/kit/period/period-picker';
import { TopBarPortal } from '@screens/kit/top-bar/top-bar-portal';
import type { usePress } from '@screens/kit/use-press';
import type { DayCloseDto } from '@shared/records/accounting/day-close';
import { dayCloseVerdict } from '@shared/records/accounting/day-close-lines';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { AuditPanel } from '../log/audit-panel';
import { CouriersCard } from './couriers-card';
import { savedBy } from './day-texts';
import { HandoverModal } from './handover-modal';
import { leaveToButton } from './leave-to-button';
import { OpeningCard } from './opening-card';
import { SidePanel } from './side-panel';
import { TillCard } from './till-card';
import { type OpenDay, useDayClose } from './use-day-close';
import { VerdictChip } from './verdict-chip';

export type DayCloseTabProps = {
  /**
   * Compared with the chosen date as text, so both must be written in the same form, year first
   * and zero-padded. With 2025-03-10 here, 2025-03-09 counts as past.
   */
  todayDate: string;
  /**
   * Lets past days be written too. Without it, writing ends as soon as the chosen date is before
   * todayDate.
   */
  isOwner: boolean;
  /**
   * Not read in this component: it goes on to useDayClose with the rest of the props.
   */
  presses: ReturnType<typeof usePress>;
};

// The till of one business day: the morning's count, what couriers hand in, and the count of the evening.
export function DayCloseTab(props: DayCloseTabProps) {
  const { t } = useTranslation();
  const errorText = useErrorText();
  const open = useDayClose(props);
  const { date, choose, day, typed, errorKey } = open;
  // One of three bodies appears: the day, an error, or the loading line. The error needs the day
  // to be absent, so a failure while a day is on screen does not replace it here. The key on Day
  // ties its state to the date: choosing another date mounts it afresh and drops the courier whose
  // dialog was open.
  return (
    <main
      {...open.hands}
      className="min-h-0 flex-1 overflow-y-auto p-2 pr-0 [scrollbar-gutter:stable] xl:p-4 xl:pr-1.5"
    >
      <TopBarPortal slot="actions">
        <BarRefreshButton onRefresh={open.reload} />
      </TopBarPortal>
      <header className="flex items-center gap-3 pb-2 xl:pb-3">
        {day && <DayState day={day} typed={typed} />}
        <div className="ml-auto">
          <PeriodPicker
            modes={['day']}
            selection={{ mode: 'day', anchor: date }}
            today={open.lastDate}
            onChange={({ anchor }) => choose(anchor)}
          />
        </div>
      </header>
      {day && <Day key={date} open={open} day={day} canWrite={props.isOwner || date >= props.todayDate} />}
      {!day && errorKey && <ErrorBox>{errorText(errorKey)}</ErrorBox>}
      {!day && !errorKey && (
        <p role="status" className="py-8 text-center text-sm text-dim">
          {t('common.loading')}
        </p>
      )}
    </main>
  );
}

/**
 * Works out the figures from the typed count as well, so the verdict in the header follows the
 * typing, while the text beside it tells only whether a close is saved.
 */
function DayState({ day, typed }: { day: DayCloseDto; typed: TypedCount }) {
  const { t, i18n } = useTranslation();
  return (
    <>
      <VerdictChip {...dayFigures(day, dayCount(day, typed))} />
      <span className="text-sm text-dim">
        {day.saved ? t('dayClose.savedAt', savedBy(day.saved, i18n.language)) : t('dayClose.notSaved')}
      </span>
    </>
  );
}

/**
 * The day comes beside open because the parent has already ruled out its absence, so nothing below
 * has to check for it again.
 */
type DayProps = { open: OpenDay; day: DayCloseDto; canWrite: boolean };

/**
 * Holds the form of the day and its dialogs. The dialogs stand outside the form: HandoverModal
 * brings a form of its own, and HTML allows no form inside another.
 */
function Day({ open, day, canWrite }: DayProps) {
  const { t, i18n } = useTranslation();
  const { date, typed, isWriting, history, handovers, late } = open;
  const { doubled } = handovers;
  // Cards hand over a function of the count so far, not a finished count. Each spreads that count
  // and replaces its own fields, so typing a note leaves the opening cash and the couriers' card
  // amounts as they were.
  const type = (change: (count: TypedCount) => TypedCount) => open.type(day, change);
  // Just the id is kept. The courier is looked up in the day on every render, so an open dialog
  // shows the amounts of the newest day, and it disappears if that day no longer lists the
  // courier.
  const [courierId, setCourierId] = useState<string | null>(null);
  const courier = day.expected.couriers.find((each) => each.courierId === courierId);
  // For display and sums. Saving the whole day sends typed instead, the part that staff have
  // entered, and leaves the combining to open.save.
  const count = dayCount(day, typed);
  const figures = dayFigures(day, count);
  // Spaces inside a part become non-breaking before the parts are joined with plain ones. The
  // other way round, the joints would be non-breaking too and the line could not wrap at all.
  const formula = [
    t('dayClose.formula.opening', { amount: formatMoney(count.openingCashKurus) }),
    t('dayClose.formula.sales', { amount: formatMoney(day.expected.shop.cashKurus) }),
    t('dayClose.formula.couriers', { amount: formatMoney(figures.handedKurus) }),
    t('dayClose.formula.expense', { amount: formatMoney(day.expected.cashExpenseKurus) }),
  ]
    // A line ends between two amounts, not between a sign and its own.
    .map((part) => part.replaceAll(' ', '\u00a0'))
    .join(' ');

  // The dialog opens at once with the amounts at hand. When the refresh brings newer ones, they
  // reach it as props, and its offered amount follows as long as nobody has typed.
  function openHandover(id: string) {
    setCourierId(id);
    // Another till may have taken in cash of this courier.
    open.refresh();
  }

  return (
    <>
      <Form
        onSubmit={() => open.save(day, typed)}
        onKeyDown={leaveToButton}
        className="grid grid-cols-[minmax(0,1fr)_272px] items-start gap-2 xl:grid-cols-[minmax(0,1fr)_380px] xl:gap-3"
      >
        <div className="flex flex-col gap-2 xl:gap-3">
          <OpeningCard
            day={day}
            countedKurus={count.openingCashKurus}
            onCount={(openingCashKurus) => type((now) => ({ ...now, openingCashKurus }))}
            differenceKurus={figures.differences.openingKurus}
            isLocked={!canWrite || day.saved !== null}
            isWriting={isWriting}
            onSave={() => open.saveOpening(day, count.openingCashKurus)}
          />
          <TillCard
            count={count}
            onCount={(counted) => type((now) => ({ ...now, ...counted }))}
            figures={figures}
            formula={formula}
            isClosed={day.saved !== null}
            canWrite={canWrite}
          />
          <CouriersCard
            day={day}
            figures={figures}
            cards={count.courierCards}
            onCard={(id, cardKurus) =>
              type((now) => ({ ...now, courierCards: { ...now.courierCards, [id]: cardKurus } }))
            }
            onOpenHandover={openHandover}
          />
        </div>
        <SidePanel
          day={day}
          count={count}
          figures={figures}
          formula={formula}
          canWrite={canWrite}
          isWriting={isWriting}
          onNote={(note) => type((now) => ({ ...now, note }))}
          history={history}
          date={date}
          onPickDate={open.choose}
        />
      </Form>
      <div className="pt-2 xl:pt-3">
        <AuditPanel
          rows={day.log}
          monthLabel={periodLabel({ mode: 'day', anchor: date }, i18n.language)}
          expenses={[]}
        />
      </div>
      {courier && (
        <HandoverModal
          courier={courier}
          leftKurus={cashLeftWith(day, courier.courierId)}
          handovers={day.handovers.filter((each) => each.courierId === courierId)}
          canWrite={canWrite}
          isWriting={isWriting}
          // Another courier may stand there by the time that this one's money is booked.
          onClose={() => {
            // Here courierId is the one from the render that this close belongs to, and now is the
            // current one. If the cash of courier "a" is still being booked when "b" is opened,
            // "b" differs from "a" and stays open.
            setCourierId((now) => (now === courierId ? null : now));
            handovers.settle();
          }}
          onReceive={(amountKurus) => handovers.receive(day, courier.courierId, amountKurus)}
          onUndo={handovers.undo}
        />
      )}
      {doubled && (
        <ConfirmModal
          opensByItself
          danger
          title={t('dayClose.received', { amount: formatMoney(doubled.later.amountKurus) })}
          message={t('dayClose.handoverDoubled', {
            amount: formatMoney(doubled.earlier.amountKurus),
            name: doubled.earlier.receivedByName ?? '—',
          })}
          confirmLabel={t('dayClose.removeHandover')}
          pending={isWriting}
          onClose={handovers.dismissDoubled}
          onConfirm={async () => {
            // The question goes away only after the later handover was really removed. If that
            // fails, it stays, so staff can try again or dismiss it.
            if (await handovers.undo(doubled.later)) handovers.dismissDoubled();
          }}
        />
      )}
      {late && day.saved && (
        <Modal
          opensByItself
          title={t('dayClose.savedAt', savedBy(day.saved, i18n.language))}
          onClose={open.dismissLate}
        >
          <VerdictChip
            verdict={dayCloseVerdict(day.saved.differenceKurus)}
            differenceKurus={day.saved.differenceKurus}
          />
          <ActionRow>
            <CancelButton disabled={isWriting} onClick={open.dismissLate} />
            <Button disabled={isWriting} onClick={() => open.save(day, late)}>
              {t('dayClose.update')}
            </Button>
          </ActionRow>
        </Modal>
      )}
    </>
  );
}
