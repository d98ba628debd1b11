/*
 * Stacks the cards for users, staff access and the manager PIN, giving each just the callbacks it
 * takes. Nothing here depends on ownerOnly.
 */
import { ManagerPinCard } from '../staff/manager-pin-card';
import { StaffAccessCard } from '../staff/staff-access-card';
import { UsersCard } from '../staff/users-card';
import type { SettingsTabProps } from './tab-props';

export function StaffTab({ showToast, showError }: SettingsTabProps) {
  return (
    <>
      <UsersCard onSaved={showToast} />
      <StaffAccessCard onError={showError} />
      <ManagerPinCard onError={showError} onSaved={showToast} />
    </>
  );
}
