/*
 * Shows who is at work and who isn't, those inside first, with the time since each clocked in, and
 * lets them be clocked in or out by hand. The current time is read once in NowTab and handed to
 * the rows, so that the durations are counted up to the same moment. A press goes from the row to
 * `clock`, through the shared `change`, and after a success on to `onClocked`, which tells what
 * happened.
 */
import { splitMembers } from '@core/staff-shifts/shifts';
import { formatDayTime, formatShortTime } from '@screens/base/format';
import { useNow } from '@screens/base/use-now';
import { Card } from '@screens/kit/card';
import { Chip } from '@screens/kit/chip';
import { classes } from '@screens/kit/classes';
import { IconButton } from '@screens/kit/icon-button';
import { Table, tableEdges } from '@screens/kit/table';
import {
  formatShiftMinutes,
  type StaffClockAction,
  type StaffShiftMemberDto,
} from '@shared/records/shifts/staff-shifts';
import { LogIn, LogOut } from 'lucide-react';
import { useTranslation } from 'react-i18next';
import type { Punched } from './clock/clock-done-text';
import { sendClock } from './clock/clock-requests';
import type { ShiftTabProps } from './shared-props';

const MS_PER_MINUTE = 60_000;
const MS_PER_DAY = 86_400_000;

type NowTabProps = ShiftTabProps & {
  onClocked: (punched: Punched, action: StaffClockAction) => void;
};

export function NowTab({ members, isBusy, change, onClocked }: NowTabProps) {
  const { t } = useTranslation();
  const now = useNow();
  const { inside, outside } = splitMembers(members);

  // `change` settles after the members have been read again, so the row has usually switched sides
  // by the time `onClocked` is called. A refusal gives null, and then nothing is reported from
  // here. The id is encoded so that a slash in it can't split the path.
  async function clock(member: StaffShiftMemberDto, action: StaffClockAction) {
    const path = `/staff-shifts/members/${encodeURIComponent(member.id)}/clock`;
    const done = await change(() => sendClock(member, path, { action }));
    if (done) onClocked(done.data, action);
  }

  return (
    <>
      <h1 className="px-1 text-2xl font-semibold">{t('staff_shifts.now.count', { count: inside.length })}</h1>
      <Card className="gap-0 py-0 pt-1">
        <Table className={classes(tableEdges, 'table-fixed [&_td]:h-14')}>
          <thead>
            <tr className="text-left">
              <th>{t('staff_shifts.col.staff')}</th>
              <th className="w-[18%]">{t('staff_shifts.col.status')}</th>
              <th className="w-[16%]">{t('staff_shifts.col.in')}</th>
              <th className="w-[14%] text-right">{t('staff_shifts.col.duration')}</th>
              <th className="w-18 xl:w-[24%]" aria-label={t('staff_shifts.col.actions')} />
            </tr>
          </thead>
          <tbody>
            {[...inside, ...outside].map((member) => (
              <MemberRow key={member.id} member={member} now={now} isBusy={isBusy} onClock={clock} />
            ))}
          </tbody>
        </Table>
      </Card>
    </>
  );
}

type MemberRowProps = {
  member: StaffShiftMemberDto;
  now: number;
  isBusy: boolean;
  onClock: (member: StaffShiftMemberDto, action: StaffClockAction) => void;
};

/**
 * `member.open` decides the whole row: the chip, the times, the colours and which of the two
 * actions is offered. Somebody with an open shift can be clocked out, anybody else clocked in.
 */
function MemberRow({ member, now, isBusy, onClock }: MemberRowProps) {
  const { t } = useTranslation();
  const { name, open } = member;
  const action = open ? 'out' : 'in';
  const label = t(`staff_shifts.manual.${action}`);
  // A clock-in time that lies ahead of this device's clock counts as 0 and not as a negative
  // duration. From 06:00 to 15:00 it is 32_400_000 ms, which is shown as 540 minutes.
  const workedMs = open ? Math.max(0, now - Date.parse(open.clockInAt)) : 0;
  // Somebody has forgotten to clock out.
  const isOverADay = workedMs >= MS_PER_DAY;
  // An open shift of less than a day gives false here, which means no special colour.
  const tone = open ? isOverADay && 'text-warn' : 'text-dim';
  // From 24 hours on, the time of day alone wouldn't say which day is meant, so `formatDayTime`
  // takes over from `formatShortTime`. The duration is rounded down to whole minutes: 59 seconds
  // are still 0.
  return (
    <tr>
      <td className={classes('truncate text-lg font-semibold', !open && 'text-dim')}>{name}</td>
      <td>
        <Chip tone={open ? 'ok' : undefined}>{t(open ? 'staff_shifts.now.in' : 'staff_shifts.now.out')}</Chip>
      </td>
      <td className={classes('text-base', tone)}>
        {open ? (isOverADay ? formatDayTime : formatShortTime)(open.clockInAt, 'tr') : '—'}
      </td>
      <td className={classes('text-right', tone, open && 'text-lg font-semibold')}>
        {open ? formatShiftMinutes(Math.floor(workedMs / MS_PER_MINUTE)) : '—'}
      </td>
      <td className="text-right">
        <IconButton
          // A button of its own: a second press of the same key doesn't undo the first.
          key={action}
          label={label}
          aria-label={`${label} · ${name}`}
          withWord
          size="xs"
          disabled={isBusy}
          onClick={() => onClock(member, action)}
        >
          {open ? <LogOut /> : <LogIn />}
        </IconButton>
      </td>
    </tr>
  );
}
