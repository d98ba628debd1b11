/*
 * Holds what the tabs for shifts share: the list of members, the filter of days and staff, and the
 * count `revision`. Members are read here, at first and then each minute, while the report tab
 * reads its own range and does so again when `revision` rises. Tabs get `change` for their writes,
 * which does the work, starts the reading of the lists and then answers. The clock dialog stands
 * outside that path and has the lists read again when it is done.
 */
import { defaultShiftRange } from '@core/staff-shifts/shifts';
import { useCloudRead } from '@screens/base/cloud-read';
import { useErrorText } from '@screens/base/error-text';
import { useKeepReading } from '@screens/base/keep-reading';
import type { Refusable } from '@screens/base/refusable';
import type { ScreenProps } from '@screens/base/views/screen-props';
import { BarRefreshButton } from '@screens/kit/bar-refresh-button';
import { Button } from '@screens/kit/button';
import { ErrorBox } from '@screens/kit/error-box';
import { ListStates } from '@screens/kit/list-states';
import { ScrollingMain } from '@screens/kit/scrolling-main';
import { Toast } from '@screens/kit/toast';
import { BarTabs } from '@screens/kit/top-bar/bar-tabs';
import { TopBarPortal } from '@screens/kit/top-bar/top-bar-portal';
import { usePress } from '@screens/kit/use-press';
import type { StaffClockAction } from '@shared/records/shifts/staff-shifts';
import { Clock, Plus } from 'lucide-react';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { ClockDialog } from './clock/clock-dialog';
import { clockDoneText, type Punched } from './clock/clock-done-text';
import { EntriesTab } from './entries/entries-tab';
import type { ShiftFilter } from './entries/range-filter';
import { ReportTab } from './entries/report-tab';
import { MembersTab } from './members/members-tab';
import { NowTab } from './now-tab';
import { MEMBERS_PATH, shiftMembers } from './shift-members';

/**
 * The order here is the order in the bar, and each value is also the last part of a translation
 * key.
 */
const STAFF_SHIFTS_TABS = ['now', 'entries', 'report', 'staff'] as const;
const TICK_MS = 60_000;

// Who is at work, and what the hours add up to.
export default function StaffShifts({ onOpenAccounting }: ScreenProps['staffShifts']) {
  const { t } = useTranslation();
  const errorText = useErrorText();
  const [tab, setTab] = useState<(typeof STAFF_SHIFTS_TABS)[number]>('now');
  // Worked out once when the screen opens, so the days don't move by themselves past midnight. As
  // it lives here, entries and report share one filter, and it outlasts a switch of tabs.
  const [filter, setFilter] = useState<ShiftFilter>(() => ({
    ...defaultShiftRange(new Date()),
    staffUserId: '',
  }));
  const [isClocking, setIsClocking] = useState(false);
  // Kept here and not in EntriesTab because the button that sets it sits in the top bar.
  const [isAdding, setIsAdding] = useState(false);
  // Raised by each change and by the refresh button: the lists of a range read again.
  const [revision, setRevision] = useState(0);
  const presses = usePress();
  const { showToast, showError, send } = presses;
  const { data, errorKey, refresh } = useCloudRead(MEMBERS_PATH, shiftMembers);
  useKeepReading(refresh, { everyMs: TICK_MS });

  // The promise is that of the member list and gives its failure, if there is one. Lists of a
  // range start their reading by themselves, in an effect, once the raised count has reached them.
  async function readAgain() {
    setRevision((count) => count + 1);
    return refresh();
  }

  // One change at a time. A refusal, too, often means that the lists are outdated: they are read before the next press.
  const change = <Answer extends Refusable>(work: () => Promise<Answer>) =>
    send('shifts', async () => {
      const answer = await work();
      // Reading inside the work given to `send` keeps `isBusy` true until the members are back, so
      // the next press meets a fresh list. A failed read doesn't touch `answer`: a change that
      // worked is still reported as such.
      await readAgain();
      return answer;
    });

  const tellClock = (punched: Punched, action: StaffClockAction) =>
    showToast(clockDoneText(punched, action, t));

  // Without members the list is empty rather than null, so that entries and report can be used
  // even when the members couldn't be read.
  const shared = {
    members: data ?? [],
    isBusy: presses.isBusy('shifts'),
    change,
    showToast,
    filter,
    onFilter: setFilter,
    revision,
  };
  const error = errorKey && errorText(errorKey);
  const isEntries = tab === 'entries';
  // The tabs for now and staff need the member list and wait for it inside ListStates. Entries and
  // report are drawn outside of it and don't depend on that read. Adding an entry is disabled
  // until members are there.
  return (
    <>
      <BarTabs
        tabs={STAFF_SHIFTS_TABS.map((value) => ({ value, label: t(`staff_shifts.tab.${value}`) }))}
        value={tab}
        onChange={setTab}
      />
      <TopBarPortal slot="actions">
        {isEntries && (
          <Button size="sm" disabled={!data} onClick={() => setIsAdding(true)}>
            <Plus />
            {t('staff_shifts.addEntry')}
          </Button>
        )}
        <Button size="sm" variant={isEntries ? 'outline' : 'default'} onClick={() => setIsClocking(true)}>
          <Clock />
          {t('staff_shifts.clock.title')}
        </Button>
        <BarRefreshButton
          onRefresh={async () => {
            // Whoever pressed the button waits for a result, so a failure is told in a toast.
            // After a change the same failure is left to the error box.
            const failure = await readAgain();
            if (failure) showError(failure);
          }}
        />
      </TopBarPortal>
      {isEntries && <EntriesTab {...shared} isAdding={isAdding} onAdd={setIsAdding} />}
      {tab === 'report' && <ReportTab {...shared} />}
      {(tab === 'now' || tab === 'staff') && (
        <ScrollingMain>
          {/* Who is at work may be another by now. */}
          {data && <ErrorBox>{error}</ErrorBox>}
          <ListStates list={data} error={error} empty={t('staff_shifts.empty')}>
            {() =>
              tab === 'now' ? (
                <NowTab {...shared} onClocked={tellClock} />
              ) : (
                <MembersTab {...shared} onOpenAccounting={onOpenAccounting} />
              )
            }
          </ListStates>
        </ScrollingMain>
      )}
      {isClocking && (
        <ClockDialog
          onClose={() => setIsClocking(false)}
          onDone={(entry, action) => {
            // The dialog's clocking didn't go through `change`, so the lists have to be read again
            // from here. Nobody waits for that: the dialog is closed and the toast shown first.
            setIsClocking(false);
            tellClock(entry, action);
            readAgain();
          }}
        />
      )}
      <Toast toast={presses.toast} />
    </>
  );
}
