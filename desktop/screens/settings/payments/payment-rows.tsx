/*
 * Holds what the payment cards have in common: the shape of a change, the row with its switch and
 * remove button, and the fold of removed entries. The rows keep no settings of their own; they
 * report a press through callbacks, and the card turns it into a change. The rule that one way to
 * pay has to stay on is applied to both controls of a row.
 */
import { Button } from '@screens/kit/button';
import { classes } from '@screens/kit/classes';
import { IconButton } from '@screens/kit/icon-button';
import { Switch } from '@screens/kit/switch';
import type {
  RestaurantSettingsDto,
  RestaurantSettingsPatch,
} from '@shared/domain/settings/restaurant-settings';
import { X } from 'lucide-react';
import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';

/**
 * Has to build its patch from the argument and not from the settings on the screen, which may be
 * older. Null means that there is nothing to store, as when a name is already taken.
 */
export type PaymentChange = (newest: RestaurantSettingsDto) => RestaurantSettingsPatch | null;

// What is asked before one goes, and then changed.
export type Removal = { message: string; change: PaymentChange };

// What every card of payments is given.
export type PaymentCardProps = {
  /**
   * For drawing only; a change is given its own, newest settings.
   */
  settings: RestaurantSettingsDto;
  /**
   * Locks the controls of all rows together, not just those of the row that was pressed.
   */
  isLocked: boolean;
  // Only the owner adds and removes.
  isOwner: boolean;
  // Tells whether it is stored.
  change: (change: PaymentChange) => Promise<boolean>;
  /**
   * Asks for a removal; the change inside runs only after a yes.
   */
  onRemove: (removal: Removal) => void;
};

type PaymentRowProps = {
  name: string;
  note?: string | null;
  icon: ReactNode;
  /**
   * Also decides how the name looks: a row that is off is dimmed.
   */
  isOn: boolean;
  isLocked: boolean;
  isOwner: boolean;
  // Why the one that is still on can neither be turned off nor removed; null: there are others.
  lastHint: string | null;
  /**
   * Gets the wanted new state, not the old one.
   */
  onTurn: (isOn: boolean) => void;
  onRemove: () => void;
  // More tools.
  children?: ReactNode;
};

/**
 * The tools given as children stand before the remove button and follow their own rules: a row
 * that is fixed as the last one can still be edited.
 */
export function PaymentRow(row: PaymentRowProps) {
  const { t } = useTranslation();
  const { name, note, icon, isOn, isLocked, isOwner, lastHint, onTurn, onRemove, children } = row;
  // The card gives the same hint to all its rows. With one method on and three off, only the one
  // that is on is held; the other three can still be turned on or removed.
  const lockedHint = isOn ? lastHint : null;
  // Locked for a moment and held as the last one have the same effect, but only the second
  // explains itself in the title.
  const isFixed = isLocked || lockedHint !== null;
  return (
    <div className="flex min-h-13 items-center gap-2 border-t">
      <RowName name={name} note={note} icon={icon} isDim={!isOn} />
      {children}
      {isOwner && (
        <IconButton
          label={t('settings.payments.removeCustom')}
          aria-label={t('settings.payments.removeCustomAria', { name })}
          title={lockedHint ?? t('settings.payments.removeCustom')}
          disabled={isFixed}
          onClick={onRemove}
        >
          <X />
        </IconButton>
      )}
      <Switch
        aria-label={name}
        title={lockedHint ?? undefined}
        checked={isOn}
        disabled={isFixed}
        onCheckedChange={onTurn}
      />
    </div>
  );
}

/**
 * Shared by both kinds of rows, so that removed entries look like those above them, only dimmed.
 */
type RowNameProps = Pick<PaymentRowProps, 'name' | 'note' | 'icon'> & { isDim: boolean };

const RowName = ({ name, note, icon, isDim }: RowNameProps) => (
  <>
    <span className="grid size-9 shrink-0 place-items-center rounded-control bg-wash text-dim">{icon}</span>
    <span className={classes('min-w-0 flex-1', isDim && 'text-dim')}>
      <span className="block truncate text-base font-semibold">{name}</span>
      {note && <span className="block text-sm text-dim">{note}</span>}
    </span>
  </>
);

/**
 * Each row brings its own way back, which lets one fold serve both methods and brands.
 */
type RemovedRowsProps = {
  title: string;
  rows: readonly { key: string; name: string; icon: ReactNode; onRestore: () => void }[];
  isLocked: boolean;
  isOwner: boolean;
};

/**
 * Everybody can open the fold and see what was removed; only the owner gets the buttons.
 */
export function RemovedRows({ title, rows, isLocked, isOwner }: RemovedRowsProps) {
  const { t } = useTranslation();
  // Without removed entries there is no fold at all, not an empty one. The hook above has to run
  // before this return, since hooks must be called at every render.
  if (rows.length === 0) return null;
  return (
    <details className="border-t">
      <summary className="cursor-pointer py-3 text-sm font-medium text-dim">{title}</summary>
      {rows.map(({ key, name, icon, onRestore }) => (
        <div key={key} className="flex min-h-12 items-center gap-2 border-t">
          <RowName name={name} icon={icon} isDim />
          {isOwner && (
            <Button
              variant="outline"
              size="xs"
              aria-label={t('settings.payments.restoreAria', { name })}
              disabled={isLocked}
              onClick={onRestore}
            >
              {t('settings.payments.restore')}
            </Button>
          )}
        </div>
      ))}
    </details>
  );
}
