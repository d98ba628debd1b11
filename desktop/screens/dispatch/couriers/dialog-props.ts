/*
 * The props shared by the dialogs about one listed courier, so the screen can render whichever is
 * asked for.
 */
import type { CourierListRow } from '@shared/records/dispatch/couriers';
import type { CourierChange } from './use-courier-admin';

export type CourierDialogProps = {
  courier: CourierListRow;
  // The owner's other restaurants.
  targets: readonly { id: string; name: string }[];
  isBusy: boolean;
  change: CourierChange;
  onClose: () => void;
};
