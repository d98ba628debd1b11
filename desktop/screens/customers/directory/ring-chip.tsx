/*
 * Shows the ring time of a call as a chip whose title explains it, or a dash when ringCell finds
 * nothing to show.
 */
import { ringCell } from '@core/ring-duration';
import { Chip } from '@screens/kit/chip';
import type { CallLogRow } from '@shared/domain/calls/calls';
import { useTranslation } from 'react-i18next';

/**
 * Its keys are the kinds of ringCell other than none.
 */
const HINTS = { answered: 'customers.ring.answeredIn', rang: 'customers.ring.rang' } as const;

// How long a call rang.
export function RingChip(call: Pick<CallLogRow, 'outcome' | 'ringSeconds'>) {
  const { t } = useTranslation();
  const cell = ringCell(call);
  if (cell.kind === 'none') return <span className="text-dim">—</span>;
  return <Chip title={t(HINTS[cell.kind], { duration: cell.text })}>{cell.text}</Chip>;
}
