/*
 * Draws one payment method with its initials and the control that fits its state. A method whose
 * state is null gets an add button, or a note where adding isn't possible; a known state gets a
 * switch. Presses go to the parent, which sends them.
 */
import { Button } from '@screens/kit/button';
import { classes } from '@screens/kit/classes';
import { Switch } from '@screens/kit/switch';
import type { PlatformPaymentMethod } from '@shared/records/integrations/store-details';
import { useTranslation } from 'react-i18next';

type PaymentMethodRowProps = {
  method: PlatformPaymentMethod;
  /**
   * Matters only while the state is null; a method that is on or off can't be added.
   */
  canAdd: boolean;
  /**
   * A write is under way. This passes, unlike the locked field of the method, which comes with the
   * data and also shows a note beside the switch.
   */
  isLocked: boolean;
  onAdd: () => void;
  onTurn: (isOn: boolean) => void;
};

export function PaymentMethodRow({ method, canAdd, isLocked, onAdd, onTurn }: PaymentMethodRowProps) {
  const { t } = useTranslation();
  const { name, active, locked = false } = method;
  // The initials use Turkish capitals, in which a small i keeps its dot: "iyi" gives "İY", not
  // "IY". The name is dimmed for null as well as for false, so only a method that is on stands
  // out.
  return (
    <li className="flex min-h-14 items-center gap-3 border-t first:border-t-0">
      <span
        aria-hidden
        className="grid size-9 shrink-0 place-items-center rounded-control bg-wash-strong text-xs font-semibold"
      >
        {name.slice(0, 2).toLocaleUpperCase('tr')}
      </span>
      <span className={classes('min-w-0 flex-1 truncate font-semibold', !active && 'opacity-60')}>
        {name}
      </span>
      {active === null && !canAdd && (
        <span className="text-sm text-dim">{t('integrations.store.paymentUnknown')}</span>
      )}
      {active === null && canAdd && (
        <Button
          variant="outline"
          size="xs"
          aria-label={t('integrations.store.paymentAddAria', { name })}
          disabled={isLocked}
          onClick={onAdd}
        >
          {t('integrations.store.paymentAdd')}
        </Button>
      )}
      {active !== null && (
        <>
          {locked && <span className="text-sm text-dim">{t('integrations.store.paymentLocked')}</span>}
          <Switch aria-label={name} checked={active} disabled={isLocked || locked} onCheckedChange={onTurn} />
        </>
      )}
    </li>
  );
}
