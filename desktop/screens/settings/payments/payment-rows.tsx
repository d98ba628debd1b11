import { Button } from '@screens/kit/button';
import { classes } from '@screens/kit/classes';
import { IconButton } from '@screens/kit/icon-button';
import { Switch } from '@screens/kit/switch';
import { X } from 'lucide-react';
import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';

type PaymentRowProps = {
  name: string;
  note?: string | null;
  icon: ReactNode;
  isOn: boolean;
  isLocked: boolean;
  // Why this one can neither be turned off nor removed; null: it can.
  lockedHint: string | null;
  // Null: only the owner removes.
  onRemove: (() => void) | null;
  onTurn: (isOn: boolean) => void;
  // More tools.
  children?: ReactNode;
};

export function PaymentRow(row: PaymentRowProps) {
  const { t } = useTranslation();
  const { name, note, icon, isOn, isLocked, lockedHint, onRemove, onTurn, children } = row;
  const isFixed = isLocked || lockedHint !== null;
  return (
    <div className="flex min-h-13 items-center gap-2 border-t">
      <RowName name={name} note={note} icon={icon} isDim={!isOn} />
      {children}
      {onRemove && (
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

type RemovedRowsProps = {
  title: string;
  rows: readonly { key: string; name: string; icon: ReactNode; onRestore: () => void }[];
  isLocked: boolean;
  isOwner: boolean;
};

export function RemovedRows({ title, rows, isLocked, isOwner }: RemovedRowsProps) {
  const { t } = useTranslation();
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
