/*
 * Draws the bar above the order, with the way back, a title for a new or an edited order, the
 * button to the parked orders and the confirm hint.
 */
import { Button } from '@screens/kit/button';
import { Hint } from '@screens/kit/hint';
import { Bar, BarTitle } from '@screens/kit/top-bar/bar';
import { SubBarStart } from '@screens/kit/top-bar/sub-bar-start';
import type { OrderDto } from '@shared/domain/orders/order';
import { Archive } from 'lucide-react';
import { useTranslation } from 'react-i18next';

type OrderBarProps = {
  /**
   * Null for a new order; otherwise its daily number goes into the title.
   */
  edited: OrderDto | null;
  /**
   * At 0 the button for parked orders is not shown.
   */
  parkedCount: number;
  onOpenParked: () => void;
  onBack: () => void;
};

export function OrderBar({ edited, parkedCount, onOpenParked, onBack }: OrderBarProps) {
  const { t } = useTranslation();
  return (
    <Bar>
      <SubBarStart onBack={onBack} />
      <BarTitle>{edited ? t('order.editTitle', { number: edited.dailyNumber }) : t('order.title')}</BarTitle>
      {parkedCount > 0 && (
        <Button variant="outline" size="sm" onClick={onOpenParked}>
          <Archive />
          {t('order.parked.button', { count: parkedCount })}
        </Button>
      )}
      <Hint className="shrink-0">{t('order.confirmHint')}</Hint>
    </Bar>
  );
}
