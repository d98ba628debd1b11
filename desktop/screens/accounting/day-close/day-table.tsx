/*
 * Draws the frame that rows of the day are put into, and the heading of a step. The table layout
 * is fixed, so widths come from COLUMNS, and the first column, with no width, takes what is left.
 * The widths also serve as React keys and must differ.
 */
import { classes } from '@screens/kit/classes';
import { Table, tableEdges } from '@screens/kit/table';
import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { Mark } from '../mark';

// All fields of the day stand in one column, so that Tab runs straight down.
export const COLUMNS = ['', 'w-34 xl:w-36', 'w-37 xl:w-52', 'w-43 xl:w-48'] as const;

/**
 * Children land beside the thead, so they bring their own tbody, with cells in the order of the
 * headings.
 */
export function DayTable({ children }: { children: ReactNode }) {
  const { t } = useTranslation();
  return (
    <Table
      className={classes(
        'table-fixed text-right [&_td]:h-13 [&_td:first-child]:text-left [&_th]:text-right [&_th:first-child]:text-left',
        'max-xl:[&_td,&_th]:px-2',
        tableEdges,
      )}
    >
      <colgroup>
        {COLUMNS.map((width) => (
          <col key={width} className={width} />
        ))}
      </colgroup>
      <thead>
        <tr>
          <th>{t('dayClose.item')}</th>
          <th>{t('dayClose.system')}</th>
          <th>{t('dayClose.counted')}</th>
          <th>{t('dayClose.difference')}</th>
        </tr>
      </thead>
      {children}
    </Table>
  );
}

type StepHeadProps = { step?: number; isDone?: boolean; title: string; hint: string; children?: ReactNode };

/**
 * Steps count from 1, and isDone merely colours the mark, so it shows nothing without a step.
 */
export const StepHead = ({ step, isDone, title, hint, children }: StepHeadProps) => (
  <header className="flex items-center gap-3">
    {step && <Mark className={isDone && 'bg-ok-wash text-ok'}>{step}</Mark>}
    <div className="min-w-0 flex-1">
      <h2 className="text-lg font-semibold text-ink">{title}</h2>
      <p className="text-xs text-dim xl:text-sm">{hint}</p>
    </div>
    {children}
  </header>
);
