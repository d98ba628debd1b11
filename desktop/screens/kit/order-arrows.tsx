/*
 * Two icon buttons that report a direction, up or down, and leave the moving itself to the caller.
 * One flag disables both.
 */
import { ChevronDown, ChevronUp } from 'lucide-react';
import type { MouseEvent } from 'react';
import { useTranslation } from 'react-i18next';
import { IconButton } from './icon-button';

type OrderArrowsProps = { disabled?: boolean; onMove: (direction: 'up' | 'down') => void };

// Moves the row that holds them. A press on them doesn't choose that row.
export function OrderArrows({ disabled, onMove }: OrderArrowsProps) {
  const { t } = useTranslation();
  // Builds the click handler for one direction. The event is stopped first, or it would bubble to
  // a click handler on the row around it.
  const move = (direction: 'up' | 'down') => (event: MouseEvent) => {
    event.stopPropagation();
    onMove(direction);
  };
  return (
    <span className="flex">
      <IconButton label={t('common.moveUp')} size="icon-xs" disabled={disabled} onClick={move('up')}>
        <ChevronUp />
      </IconButton>
      <IconButton label={t('common.moveDown')} size="icon-xs" disabled={disabled} onClick={move('down')}>
        <ChevronDown />
      </IconButton>
    </span>
  );
}
