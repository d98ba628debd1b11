/*
 * Joins the session's role with the restaurant's staff access settings into one check, which
 * answers open while either is still unknown.
 */
import type { StaffScreen } from '@shared/records/settings-blocks/staff-access';
import { useRestaurantSettings } from '../restaurant-settings';
import { useSessionRole } from '../session';
import { canOpenScreen } from './staff-access';

export function useStaffAccess() {
  const role = useSessionRole();
  const access = useRestaurantSettings()?.staffAccess ?? null;
  const canOpen = (screen: StaffScreen) => canOpenScreen(role, access, screen);
  return { role, access, canOpen };
}
