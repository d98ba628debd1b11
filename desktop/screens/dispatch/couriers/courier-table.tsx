/*
 * Lists couriers with their shift, today's numbers and the switches and buttons that change them.
 * The list says who exists, and `onDuty` adds live figures for those at work. Switches and
 * restoring go straight to `change`, along with a check that recognises the wanted state in a
 * newer list. Moving, a new password and deleting need a dialog, so those buttons only report a
 * question through `onAsk`.
 */
import { formatDate, initialsOf } from '@screens/base/format';
import { Button } from '@screens/kit/button';
import { Chip } from '@screens/kit/chip';
import { classes } from '@screens/kit/classes';
import { IconButton } from '@screens/kit/icon-button';
import { Switch } from '@screens/kit/switch';
import { Table, tableEdges } from '@screens/kit/table';
import type { CourierListRow } from '@shared/records/dispatch/couriers';
import type { DispatchCourier } from '@shared/records/dispatch/dispatch-board';
import { ArrowRightLeft, KeyRound, Trash2, Undo2 } from 'lucide-react';
import { useTranslation } from 'react-i18next';
import { type CourierChange, hasLeft } from './use-courier-admin';

/**
 * With a fixed layout the header cells set the column widths, and the name column, which has none,
 * gets what remains.
 */
const LOOK = classes('table-fixed [&_td]:h-14 max-xl:[&_td,&_th]:px-2', tableEdges);

/**
 * Carries the id and not the row, so whoever asks looks the courier up in the newest list.
 */
export type CourierQuestion = { about: 'move' | 'password' | 'delete'; courierId: string };

type CourierTableProps = {
  couriers: readonly CourierListRow[];
  // Those at work, by id.
  onDuty: ReadonlyMap<string, DispatchCourier>;
  /**
   * The rows are then deleted couriers: a date and a restore button take the place of switches and
   * row actions.
   */
  showsDeleted: boolean;
  /**
   * Others see the same rows, but with locked switches and without the actions column.
   */
  isOwner: boolean;
  isBusy: boolean;
  /**
   * Without it the move button is not drawn at all, rather than disabled.
   */
  canMove: boolean;
  change: CourierChange;
  onAsk: (question: CourierQuestion) => void;
};

/**
 * What is neither the list nor the duty map goes on unchanged to each row through `table`.
 */
export function CourierTable({ couriers, onDuty, ...table }: CourierTableProps) {
  const { t } = useTranslation();
  const { showsDeleted, isOwner } = table;
  return (
    <Table className={LOOK}>
      <thead>
        <tr className="text-left">
          <th>{t('couriers.name')}</th>
          <th className="w-42 xl:w-64">{t('couriers.phone')}</th>
          <th className="w-29 xl:w-40">{t('couriers.shift')}</th>
          <th className="w-15 text-right xl:w-24">{t('couriers.today')}</th>
          <th className="w-18 text-right xl:w-28">{t('couriers.load')}</th>
          <th className="w-28 pl-4! xl:w-40 xl:pl-12!">
            {t(showsDeleted ? 'couriers.deletedAt' : 'couriers.active')}
          </th>
          <th className="w-22 xl:w-32">{t('couriers.tracking')}</th>
          {isOwner && <th className="w-31 text-right xl:w-40">{t('couriers.actions')}</th>}
        </tr>
      </thead>
      <tbody>
        {couriers.map((courier) => (
          <CourierRow key={courier.id} courier={courier} duty={onDuty.get(courier.id)} {...table} />
        ))}
      </tbody>
    </Table>
  );
}

type CourierRowProps = Omit<CourierTableProps, 'couriers' | 'onDuty'> & {
  courier: CourierListRow;
  /**
   * Undefined for whoever is not at work. The row then shows the off-duty chip and dashes, while a
   * courier at work with nothing delivered shows 0, since `??` replaces only null and undefined.
   */
  duty: DispatchCourier | undefined;
};

const NONE = <span className="text-dim">—</span>;

function CourierRow({ courier, duty, showsDeleted, isOwner, isBusy, change, ...actions }: CourierRowProps) {
  const { t } = useTranslation();
  const { id, name, phone, active, deletedAt } = courier;

  // `key` names the field that is read, sent and checked. Switching off `active` sends `{ active:
  // false }` to the courier's path, and the last argument finds that courier in a newer list with
  // `active` false. `checked` comes from the list, so the switch shows what the list says and not
  // the press itself.
  const courierSwitch = (key: 'active' | 'trackingEnabled', label: string) => (
    <Switch
      aria-label={label}
      checked={courier[key]}
      disabled={!isOwner || isBusy}
      onCheckedChange={(isOn) =>
        change('updated', 'PATCH', `/${id}`, { [key]: isOn }, (newest) =>
          newest.some((each) => each.id === id && each[key] === isOn),
        )
      }
    />
  );

  // The label gives the row its accessible name, by which the tests find it. Restoring turns
  // `hasLeft` around: it has worked when the newest list no longer lacks the courier.
  return (
    <tr aria-label={name} className={classes(!active && 'text-dim')}>
      <td>
        <span className="flex items-center gap-2 xl:gap-3">
          <span
            aria-hidden
            className="grid size-8 shrink-0 place-items-center rounded-full bg-wash-strong text-sm font-semibold xl:size-9.5"
          >
            {initialsOf(name)}
          </span>
          <b title={name} className="line-clamp-2 text-lg wrap-anywhere font-semibold">
            {name}
          </b>
        </span>
      </td>
      <td className="whitespace-nowrap">{phone}</td>
      <td>
        <Chip tone={duty ? 'ok' : 'neutral'}>{t(duty ? 'couriers.onDuty' : 'couriers.offDuty')}</Chip>
      </td>
      <td className="text-right text-lg font-semibold">{duty?.deliveredToday ?? NONE}</td>
      <td className="text-right text-lg font-semibold">{duty?.activeLoad ?? NONE}</td>
      <td className="pl-4! xl:pl-12!">
        {showsDeleted
          ? deletedAt
            ? formatDate(deletedAt, 'tr')
            : NONE
          : courierSwitch('active', t('couriers.active'))}
      </td>
      <td>{showsDeleted ? NONE : courierSwitch('trackingEnabled', t('couriers.tracking'))}</td>
      {isOwner && (
        <td>
          <span className="flex justify-end">
            {showsDeleted ? (
              <Button
                variant="outline"
                size="xs"
                disabled={isBusy}
                onClick={() =>
                  change('restored', 'POST', `/${id}/restore`, undefined, (newest) => !hasLeft(id)(newest))
                }
              >
                <Undo2 />
                {t('couriers.restore')}
              </Button>
            ) : (
              <RowActions courierId={id} isBusy={isBusy} {...actions} />
            )}
          </span>
        </td>
      )}
    </tr>
  );
}

type RowActionsProps = Pick<CourierTableProps, 'isBusy' | 'canMove' | 'onAsk'> & { courierId: string };

function RowActions({ courierId, isBusy, canMove, onAsk }: RowActionsProps) {
  const { t } = useTranslation();
  // What the row's buttons have in common. It is spread into each of them, so all are locked
  // together while a change is under way, and they differ only in what they ask about.
  const ask = (about: CourierQuestion['about']) => ({
    size: 'icon-xs' as const,
    disabled: isBusy,
    onClick: () => onAsk({ about, courierId }),
  });
  return (
    <>
      {canMove && (
        <IconButton label={t('couriers.move')} {...ask('move')}>
          <ArrowRightLeft />
        </IconButton>
      )}
      <IconButton label={t('couriers.resetPassword')} {...ask('password')}>
        <KeyRound />
      </IconButton>
      <IconButton label={t('couriers.delete')} className="hover:[&_.lucide]:text-err" {...ask('delete')}>
        <Trash2 />
      </IconButton>
    </>
  );
}
