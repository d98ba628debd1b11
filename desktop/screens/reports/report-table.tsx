import { Card } from '@screens/kit/card';
import { classes } from '@screens/kit/classes';
import { Table, tableEdges } from '@screens/kit/table';
import type { ComponentProps } from 'react';

// Figures stand right, what they belong to left.
export const FIGURE_COLUMNS = 'text-right [&_th]:text-right [&_tr>:first-child]:text-left';

// A name that takes more than its share goes on below, so that the figures beside it stay in the window.
export const LONG_NAME = 'block w-max max-w-44 wrap-break-word whitespace-normal';

const HEIGHTS = {
  whole: '',
  // Leaves the title of the next section in sight.
  section: 'max-h-[max(280px,calc(100dvh-332px))]',
  // All there is on its tab.
  tab: '',
};

type ReportTableProps = ComponentProps<'table'> & { height?: keyof typeof HEIGHTS };

// A long table scrolls under its own head; on paper it is whole. In a low window its heads take two lines.
export const ReportTable = ({ height = 'whole', className, ...table }: ReportTableProps) => (
  <Card className={classes('gap-0 overflow-clip py-0', height === 'tab' && 'min-h-0')}>
    <div className={classes('overflow-auto *:overflow-visible', HEIGHTS[height])}>
      <Table
        className={classes(
          'max-xl:[&_td]:px-2 max-xl:[&_th]:px-2 max-xl:[&_th:not(:has(button))]:py-1 max-xl:[&_th]:whitespace-normal',
          '[&_thead]:sticky [&_thead]:top-0 [&_thead]:z-1 [&_thead]:bg-panel [&_thead]:shadow-[0_1px_var(--border)] [&_tbody_tr:first-child>td]:border-t-0',
          '[&_tfoot]:sticky [&_tfoot]:bottom-0 [&_tfoot]:bg-panel print:[&_tfoot]:table-row-group',
          tableEdges,
          className,
        )}
        {...table}
      />
    </div>
  </Card>
);
