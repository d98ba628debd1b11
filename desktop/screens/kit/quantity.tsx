/*
 * Shows a quantity between a minus and a plus button, and leaves the number itself to its parent.
 */
import { Minus, Plus } from 'lucide-react';
import { useTranslation } from 'react-i18next';
import { Button } from './button';
import { classes } from './classes';

/**
 * The parent must change qty in answer to the callbacks, or the shown number stays.
 */
type QuantityProps = { qty: number; onDecrease: () => void; onIncrease: () => void; className?: string };

// A finger needs more room than the eye.
const ROOM = 'relative after:absolute after:-inset-1.25';

/**
 * Minus rests at 1 and below, so this control can't lead from 1 to 0; taking a line away needs
 * another way. Plus has no upper limit here.
 */
export function Quantity({ qty, onDecrease, onIncrease, className }: QuantityProps) {
  const { t } = useTranslation();
  return (
    <div className={classes('flex w-fit shrink-0 items-center rounded-control border', className)}>
      <Button
        variant="ghost"
        size="icon-xs"
        aria-label={t('order.cart.decrease')}
        disabled={qty <= 1}
        onClick={onDecrease}
        className={ROOM}
      >
        <Minus />
      </Button>
      <output className="min-w-7 text-center text-lg font-semibold">{qty}</output>
      <Button
        variant="ghost"
        size="icon-xs"
        aria-label={t('order.cart.increase')}
        onClick={onIncrease}
        className={ROOM}
      >
        <Plus />
      </Button>
    </div>
  );
}
