/*
 * Lays out the pieces for bars and reports with sample data, so they can be seen and tried without
 * a cloud. The pieces that need a value keep it in local state, and actions only wait a second or
 * do nothing. Each period picker has a state of its own, so changing one leaves the other as it
 * is.
 */
import { rangeProblem } from '@core/clock-window';
import { type PeriodMode, type PeriodSelection, periodRange } from '@core/reports/periods';
import { BarRefreshButton } from '@screens/kit/bar-refresh-button';
import { BarSaveButton } from '@screens/kit/bar-save-button';
import { ChannelBadge } from '@screens/kit/channel-badge/channel-badge';
import { ReportExportMenu } from '@screens/kit/export/report-export-menu';
import { pageSlice } from '@screens/kit/page-slice';
import { PeriodPicker } from '@screens/kit/period/period-picker';
import { TimeSelect } from '@screens/kit/period/time-select';
import { QrImage } from '@screens/kit/qr-image';
import { Separator } from '@screens/kit/separator';
import { TablePager } from '@screens/kit/table-pager';
import { ToggleChip } from '@screens/kit/toggle-chip';
import { Toolbar } from '@screens/kit/toolbar';
import { ORDER_CHANNELS } from '@shared/domain/vocabulary/enumerations';
import { useState } from 'react';

/**
 * A fixed day, so the pickers start with the same period whenever this is opened.
 */
const TODAY = '2026-03-12';
/**
 * Only the number of entries matters to the pager; the entries themselves are undefined. With 10
 * to a page, 37 give three full pages and a last one of 7.
 */
const ORDERS = Array.from({ length: 37 });
/**
 * Takes long enough for a button to show that its work is still running.
 */
const oneSecond = () => new Promise((done) => setTimeout(done, 1000));

export function BarPieces() {
  const [time, setTime] = useState('09:30');
  // Pages count from 0.
  const [page, setPage] = useState(0);
  const [isPicked, setIsPicked] = useState(true);
  return (
    <>
      <Picker mode="week" />
      <Picker mode="custom" />
      <Toolbar>
        <TimeSelect label="Açılış" value={time} onChange={setTime} />
        <ReportExportMenu onPick={() => {}} />
        <BarRefreshButton onRefresh={oneSecond} />
        <BarSaveButton onSave={() => oneSecond().then(() => true)} />
      </Toolbar>
      <TablePager slice={pageSlice(ORDERS, page, 10)} onPage={setPage} />
      <Separator />
      <Toolbar>
        {ORDER_CHANNELS.map((channel) => (
          <ChannelBadge key={channel} channel={channel} />
        ))}
      </Toolbar>
      <Toolbar>
        <ToggleChip picked={isPicked} onClick={() => setIsPicked(!isPicked)}>
          Izgara
        </ToggleChip>
        <ToggleChip picked={false}>Tatlı</ToggleChip>
        <QrImage value="https://pos.example.com" size={64} />
      </Toolbar>
    </>
  );
}

function Picker({ mode }: { mode: PeriodMode }) {
  const [selection, setSelection] = useState<PeriodSelection>({ mode, anchor: TODAY });
  // Starts with an end but no beginning, so the picker is also seen with one time left empty.
  const [times, setTimes] = useState({ fromTime: '', toTime: '17:00' });
  // Worked out at each render from the period and the times together, because either of them can
  // change whether the range holds.
  const problem = rangeProblem(periodRange(selection), times);
  return (
    <PeriodPicker
      selection={selection}
      today={TODAY}
      onChange={setSelection}
      clock={{ times, onTimesChange: setTimes, problem }}
    />
  );
}
